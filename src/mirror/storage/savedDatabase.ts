import type { BlockStore } from './blockStore'
import type { Database } from './database'
import { runInChunks, whenIdle, type PausableWork } from '../runInChunks'
import { definitions, SCHEMA, tableNames, type RecordIn, type TableName } from '../schema'

/** A block is written and parsed in one go, which must not hold up a list that is being scrolled. */
const BLOCK_SIZE = 125
const READ_AHEAD = 16
/** The device takes about as long for a write of several blocks as for one. */
const WRITTEN_TOGETHER = 8
const HEADER = 'header'

interface Block {
  readonly key: string
  readonly records: readonly Record<string, unknown>[]
}

/** Names the blocks that make up the stored database; all others are left over from a write that was cut. */
interface Header {
  readonly schema: string
  readonly owner: string | null
  readonly blocks: readonly (readonly [TableName, readonly string[]])[]
}

const newKey = () => Math.random().toString(36).slice(2)

/** Distributes the records over blocks again, and keeps every block in which nothing changed. */
const regroup = (
  type: TableName,
  blocks: readonly Block[],
  records: readonly Record<string, unknown>[],
): readonly Block[] => {
  const keyOf = definitions[type].key
  let position = 0
  const kept: Block[] = []
  for (const block of blocks) {
    const start = position
    let isSame = true
    for (const old of block.records) {
      const record = records[position]
      isSame &&= record === old
      if (record && (record === old || keyOf(record) === keyOf(old))) position += 1
    }
    if (isSame) kept.push(block)
    else if (position > start) kept.push({ key: newKey(), records: records.slice(start, position) })
  }

  if (position < records.length) {
    const last = kept.at(-1)
    if (last && last.records.length < BLOCK_SIZE) position -= kept.pop()!.records.length
    for (; position < records.length; position += BLOCK_SIZE)
      kept.push({ key: newKey(), records: records.slice(position, position + BLOCK_SIZE) })
  }
  return kept
}

function* textsOf(blocks: readonly Block[]): PausableWork<ReadonlyMap<string, string>> {
  const texts = new Map<string, string>()
  for (const { key, records } of blocks) {
    yield
    texts.set(key, JSON.stringify(records))
  }
  return texts
}

const without = (keys: readonly string[]) => new Map<string, string | null>(keys.map((key) => [key, null]))

/**
 * Keeps a database on the device, in blocks of records. New blocks are written beside the old ones, and then
 * one write of the header puts them in their place, so that a crash or a full disk leaves the last saved state.
 */
export class SavedDatabase {
  private blocks: Map<TableName, readonly Block[]> = new Map()
  private opening: Promise<void> | null = null
  private saving: Promise<void> | null = null
  private isSaved = true
  private isLoading = false

  constructor(
    private readonly database: Database,
    private readonly store: BlockStore,
    /** Whose records the database holds. Nobody else gets to see them. */
    private readonly owner: () => string | null,
    private readonly onFailure: (error: unknown) => void,
  ) {}

  /** Brings back what was saved, unless it has another schema or belongs to somebody else. */
  async open() {
    for (const type of tableNames)
      this.database.addListener(type, () => {
        if (!this.isLoading) void this.save()
      })
    const opening = this.store.withLock(async () => this.removeLeftOvers(await this.load()))
    // What can't be read now may be readable at the next start, so it stays until something else is saved.
    this.opening = opening.catch(this.onFailure)
    await this.opening
  }

  /** Saves what has changed; settles when everything is on the device, or the device refused it. */
  save(): Promise<void> {
    this.isSaved = false
    this.saving ??= this.saveChanges()
    return this.saving
  }

  /** Returns the keys that are still in use. */
  private async load(): Promise<ReadonlySet<string>> {
    const header = await this.readHeader()
    if (header?.schema !== SCHEMA || header.owner !== this.owner()) return new Set()
    // Each list is available as soon as it is read, so that a short one need not wait for a long one. The facts about
    // the last downloads are stored after the lists, but must be loaded before them.
    const tables = header.blocks.toReversed().sort(([, one], [, other]) => one.length - other.length)
    for (const [type, keys] of tables) await this.loadTable(type, keys, header.owner)
    return new Set([HEADER, ...tables.flatMap(([, keys]) => keys)])
  }

  private async readHeader(): Promise<Header | null> {
    const text = await this.store.read(HEADER)
    return text === undefined ? null : JSON.parse(text)
  }

  /** The keys of the blocks on the device. Another window may have replaced some of them. */
  private async storedKeys() {
    const header = await this.readHeader().catch(() => null)
    return new Set(header?.blocks.flatMap(([, keys]) => keys))
  }

  private async loadTable<N extends TableName>(type: N, keys: readonly string[], owner: string | null) {
    const blocks: Block[] = []
    const list = this.database.newList(type)
    // The next blocks are on their way while one is parsed.
    const read = (key: string) => {
      const text = this.store.read(key)
      text.catch(() => {}) // Handled when its turn comes.
      return text
    }
    const ahead = keys.slice(0, READ_AHEAD).map(read)
    for (const [index, key] of keys.entries()) {
      const text = await ahead.shift()
      const later = keys[index + READ_AHEAD]
      if (later) ahead.push(read(later))
      if (text === undefined) throw new Error(`The block ${key} of the local database is missing.`)
      // Rendering comes first while the app starts.
      await whenIdle()
      const records: RecordIn<N>[] = JSON.parse(text)
      for (const record of records) list.addSaved(record)
      blocks.push({ key, records })
    }

    // What happened meanwhile is newer, above all a logout.
    if (owner !== this.owner() || this.database.objects(type).length > 0) return
    this.blocks.set(type, blocks)
    this.isLoading = true
    try {
      this.database.write(() => this.database.replaceAll(type, list))
    } finally {
      this.isLoading = false
    }
  }

  private async removeLeftOvers(used: ReadonlySet<string>) {
    const leftOver = (await this.store.keys()).filter((key) => !used.has(key))
    if (leftOver.length) await this.store.write(without(leftOver))
  }

  private async saveChanges() {
    await this.opening
    // Let the change be rendered before it is saved.
    await new Promise((resolve) => setTimeout(resolve))
    while (!this.isSaved) {
      this.isSaved = true
      await this.store.withLock(() => this.saveOnce()).catch(this.onFailure)
    }
    this.saving = null
  }

  private async saveOnce() {
    const stored = await this.storedKeys()
    const owner = this.owner()
    const next = new Map(
      tableNames.map((type) => {
        const blocks = (this.blocks.get(type) ?? []).filter(({ key }) => stored.has(key))
        // The user may have signed out in another window, while this one still shows the lists.
        const records = owner === null ? [] : this.database.objects(type)
        return [type, regroup(type, blocks, records)]
      }),
    )
    const blocks = [...next.values()].flat()
    const kept = new Set(blocks.map(({ key }) => key))
    const added = blocks.filter(({ key }) => !stored.has(key))
    const removed = [...stored].filter((key) => !kept.has(key))
    if (!added.length && !removed.length) return
    if (!blocks.length) {
      // No new header: a logout has to work on a full disk, too.
      await this.store.write(without([HEADER, ...removed]))
      this.blocks = next
      return
    }

    const header: Header = {
      schema: SCHEMA,
      owner,
      blocks: [...next].map(([type, blocks]) => [type, blocks.map(({ key }) => key)]),
    }
    try {
      for (let start = 0; start < added.length; start += WRITTEN_TOGETHER) {
        const blocks = added.slice(start, start + WRITTEN_TOGETHER)
        await this.store.write(await runInChunks(textsOf(blocks)))
      }
      await this.store.write(new Map([[HEADER, JSON.stringify(header)], ...without(removed)]))
      this.blocks = next
    } catch (error) {
      // Free the space again, since the disk may be full.
      await this.store.write(without(added.map(({ key }) => key))).catch(() => {})
      throw error
    }
  }
}
