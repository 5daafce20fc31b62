import type { BlockStore } from './blockStore'

/** What the blocks need of a database; the one of `expo-sqlite` has it. */
export interface SqlDatabase {
  execAsync(sql: string): Promise<unknown>
  runAsync(sql: string, values: string[]): Promise<unknown>
  getAllAsync<T>(sql: string, values: string[]): Promise<T[]>
}

export const sqliteBlocks = async (sql: SqlDatabase): Promise<BlockStore> => {
  await sql.execAsync(
    'PRAGMA journal_mode = WAL; CREATE TABLE IF NOT EXISTS blocks (key TEXT PRIMARY KEY, text TEXT)',
  )

  return {
    async keys() {
      const rows = await sql.getAllAsync<{ key: string }>('SELECT key FROM blocks', [])
      return rows.map(({ key }) => key)
    },
    async read(key) {
      const find = () => sql.getAllAsync<{ text: string }>('SELECT text FROM blocks WHERE key = ?', [key])
      // Of many reads at once, Android loses one now and then.
      const rows = await find().catch(find)
      return rows[0]?.text
    },
    async write(texts) {
      await sql.execAsync('BEGIN')
      try {
        for (const [key, text] of texts) {
          if (text === null) await sql.runAsync('DELETE FROM blocks WHERE key = ?', [key])
          else await sql.runAsync('INSERT OR REPLACE INTO blocks (key, text) VALUES (?, ?)', [key, text])
        }
        await sql.execAsync('COMMIT')
      } catch (error) {
        // A full disk may have ended the transaction already.
        await sql.execAsync('ROLLBACK').catch(() => {})
        throw error
      }
    },
    // A phone has one window.
    withLock: (work) => work(),
  }
}
