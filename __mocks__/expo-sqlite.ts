import type { SqlDatabase } from '@/mirror/storage/sqliteBlocks'

// The test runner can't import this module of Node.js by its name.
const { DatabaseSync } = process.getBuiltinModule('node:sqlite')

/** The same SQL on the SQLite that Node.js brings; every opening gives an empty database. */
export const openDatabaseAsync = async (): Promise<SqlDatabase> => {
  const database = new DatabaseSync(':memory:')
  return {
    execAsync: async (sql) => database.exec(sql),
    runAsync: async (sql, values) => database.prepare(sql).run(...values),
    getAllAsync: async <T>(sql: string, values: string[]) => database.prepare(sql).all(...values) as T[],
  }
}
