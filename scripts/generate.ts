// Writes the typed code of the GraphQL schema and of the app's documents: `npx node scripts/generate.ts`.
// With --check it writes nothing and fails when that code is out of date.
import { mkdir, readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { basename, join } from 'node:path'
import {
  buildSchema,
  getNamedType,
  getNullableType,
  isAbstractType,
  isCompositeType,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
  Kind,
  OperationTypeNode,
  parse,
  stripIgnoredCharacters,
  typeFromAST,
  validate,
} from 'graphql'
import type {
  GraphQLCompositeType,
  GraphQLNamedType,
  GraphQLObjectType,
  GraphQLType,
  SelectionSetNode,
} from 'graphql'
import * as prettier from 'prettier'

const checkOnly = process.argv.includes('--check')
const root = join(import.meta.dirname, '..')
const documentsFolder = join(root, 'src/core/graphql/documents')
const generatedFolder = join(root, 'src/core/graphql/generated')
const heading = '// Written by scripts/generate.ts from schema.graphql and the documents. Do not edit.'
const scalars = new Map([
  ['ID', 'string'],
  ['String', 'string'],
  ['Int', 'number'],
  ['Float', 'number'],
  ['Boolean', 'boolean'],
])

const schema = buildSchema(await readFile(join(root, 'schema.graphql'), 'utf8'))
const wanted = new Map([['schema', schemaModule()]])
for (const file of (await readdir(documentsFolder)).sort()) {
  const name = basename(file, '.graphql')
  wanted.set(name, documentModule(name, await readFile(join(documentsFolder, file), 'utf8')))
}
wanted.set('index', [...wanted.keys()].map((name) => `export * from './${name}'`).join('\n'))

await mkdir(generatedFolder, { recursive: true })
const style = await prettier.resolveConfig(documentsFolder)
const outdated = new Set(await readdir(generatedFolder))
for (const [name, code] of wanted) {
  const path = join(generatedFolder, `${name}.ts`)
  const text = await prettier.format(`${heading}\n${code}`, { ...style, parser: 'typescript' })
  const upToDate = outdated.has(`${name}.ts`) && (await readFile(path, 'utf8')) === text
  if (upToDate) outdated.delete(`${name}.ts`)
  else outdated.add(`${name}.ts`)
  if (!upToDate && !checkOnly) await writeFile(path, text)
}
if (checkOnly && outdated.size) {
  console.error(`Out of date, run "npx node scripts/generate.ts": ${[...outdated].join(', ')}`)
  process.exitCode = 1
}
if (!checkOnly) {
  const left = [...outdated].filter((file) => !wanted.has(basename(file, '.ts')))
  await Promise.all(left.map((file) => rm(join(generatedFolder, file))))
}

/** The enums as tables from member name to wire value, and the input records. */
function schemaModule() {
  const types = Object.values(schema.getTypeMap()).filter((type) => !type.name.startsWith('__'))
  const enums = types.filter(isEnumType).map((type) => {
    const members = type.getValues().map(({ name }) => `${memberName(name)}: '${name}'`)
    return `export const ${type.name} = { ${members.join(', ')} } as const
export type ${type.name} = (typeof ${type.name})[keyof typeof ${type.name}]`
  })
  const inputs = types.filter(isInputObjectType).map((type) => {
    const fields = Object.values(type.getFields()).map((field) => inputField(field.name, field.type))
    return `export type ${type.name} = { ${fields.join('; ')} }`
  })
  return [...enums, ...inputs].join('\n\n')
}

/** "DJ_MIXES" becomes "DjMixes". */
function memberName(wireValue: string) {
  return wireValue
    .split('_')
    .map((word) => word.slice(0, 1) + word.slice(1).toLowerCase())
    .join('')
}

/** One document with the types of its variables and its reply and with its hooks, all named after its file. */
function documentModule(name: string, source: string) {
  const document = parse(source)
  const errors = validate(schema, document)
  if (errors.length) throw new Error(`${name}.graphql: ${errors.join('\n')}`)
  const operation = document.definitions.find((node) => node.kind === Kind.OPERATION_DEFINITION)
  const rootType = operation && schema.getRootType(operation.operation)
  if (!operation || !rootType) throw new Error(`${name}.graphql holds no operation`)

  const variables = operation.variableDefinitions?.map((node) => {
    const type = typeFromAST(schema, node.type)
    if (!type) throw new Error(`${name}.graphql: no type for $${node.variable.name.value}`)
    return inputField(node.variable.name.value, type)
  })
  const types = `export type ${name}Variables = ${variables?.length ? `{ ${variables.join('; ')} }` : 'Record<string, never>'}
export type ${name}Data = ${recordType(rootType, operation.selectionSet)}`
  const typeImports = Object.values(schema.getTypeMap())
    .filter((type) => isEnumType(type) || isInputObjectType(type))
    .filter((type) => new RegExp(`\\b${type.name}\\b`).test(types))
    .map((type) => type.name)

  const isMutation = operation.operation === OperationTypeNode.MUTATION
  const kind = isMutation ? 'Mutation' : 'Query'
  const hook = `use${name}${name.endsWith(kind) ? '' : kind}`
  return `
import { ${isMutation ? 'mutationHook' : 'queryHooks'} } from '../documentHooks'
import { graphqlDocument } from '../graphqlDocument'
${typeImports.length ? `import type { ${typeImports.join(', ')} } from './schema'` : ''}

${types}

export const ${name}Document = graphqlDocument<${name}Data, ${name}Variables>(
  ${JSON.stringify(stripIgnoredCharacters(source))},
)

export const ${
    isMutation
      ? `${hook} = mutationHook(${name}Document)`
      : `{ useWatched: ${hook}, useDeferred: use${name}LazyQuery } = queryHooks(${name}Document)`
  }`
}

/** What a selection gives: one record type for each type that the object may have. */
function recordType(type: GraphQLCompositeType, selection: SelectionSetNode) {
  const types = isAbstractType(type) ? schema.getPossibleTypes(type) : [type]
  return types
    .map((each) => `{ __typename?: '${each.name}'; ${selectedFields(each, selection).join('; ')} }`)
    .join(' | ')
}

function selectedFields(type: GraphQLObjectType, selection: SelectionSetNode): string[] {
  return selection.selections.flatMap((node) => {
    if (node.kind === Kind.FRAGMENT_SPREAD) throw new Error('Named fragments are not supported')
    if (node.kind === Kind.INLINE_FRAGMENT) {
      const applies = !node.typeCondition || node.typeCondition.name.value === type.name
      return applies ? selectedFields(type, node.selectionSet) : []
    }
    const field = type.getFields()[node.name.value]
    if (!field) return []
    const named = getNamedType(field.type)
    const text =
      isCompositeType(named) && node.selectionSet ? recordType(named, node.selectionSet) : leaf(named)
    return `${node.alias?.value ?? node.name.value}: ${wrap(field.type, text)}`
  })
}

function inputField(name: string, type: GraphQLType) {
  return `${name}${isNonNullType(type) ? '' : '?'}: ${wrap(type, leaf(getNamedType(type)))}`
}

function leaf(type: GraphQLNamedType) {
  return scalars.get(type.name) ?? type.name
}

/** Lists and nulls around the named type. */
function wrap(type: GraphQLType, named: string): string {
  const bare = getNullableType(type)
  const text = isListType(bare) ? `Array<${wrap(bare.ofType, named)}>` : named
  return isNonNullType(type) ? text : `${text} | null`
}
