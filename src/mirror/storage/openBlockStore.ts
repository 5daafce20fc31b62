import { openDatabaseAsync } from 'expo-sqlite'
import { sqliteBlocks } from './sqliteBlocks'

export const openBlockStore = async () => sqliteBlocks(await openDatabaseAsync('mirror.db'))
