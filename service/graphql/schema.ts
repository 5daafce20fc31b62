import { readFileSync } from 'node:fs'
import { buildSchema, isObjectType } from 'graphql'
import { artistFields, artistReleasesFields, labelFields } from './artists.ts'
import { collectionItemFields, userFields, wantlistItemFields } from './collections.ts'
import { markupTextFields, reviewFields, reviewReplyFields, userListFields } from './community.ts'
import { mutationFields, queryFields } from './operations.ts'
import {
  genreFields,
  imageFields,
  masterReleaseFields,
  moneyFields,
  releaseArtistFields,
  releaseFields,
  releaseFormatFields,
  releaseLabelFields,
  styleFields,
} from './releases.ts'
import type { Resolvers } from './resolvers.ts'

/** The schema of the app, answered from the world. */
export const schema = buildSchema(readFileSync(new URL('../../schema.graphql', import.meta.url), 'utf8'))

answer('Query', queryFields)
answer('Mutation', mutationFields)
answer('User', userFields)
answer('CollectionItem', collectionItemFields)
answer('WantlistItem', wantlistItemFields)
answer('Release', releaseFields)
answer('ReleaseArtist', releaseArtistFields)
answer('ReleaseFormat', releaseFormatFields)
answer('ReleaseLabel', releaseLabelFields)
answer('MasterRelease', masterReleaseFields)
answer('Image', imageFields)
answer('Money', moneyFields)
answer('Genre', genreFields)
answer('Style', styleFields)
answer('Artist', artistFields)
answer('ArtistReleases', artistReleasesFields)
answer('Label', labelFields)
answer('MarkupText', markupTextFields)
answer('Review', reviewFields)
answer('ReviewReply', reviewReplyFields)
answer('UserList', userListFields)

function answer<Source>(typeName: string, resolvers: Resolvers<Source>) {
  const type = schema.getType(typeName)
  for (const [name, resolve] of Object.entries(resolvers)) {
    const field = isObjectType(type) && type.getFields()[name]
    if (!field) throw new Error(`schema.graphql has no ${typeName}.${name}`)
    field.resolve = resolve
  }
}
