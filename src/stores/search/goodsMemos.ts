import { jsonToObject } from '~/api/client/read'
import { runSql } from '~/device/database'
import { writeUserLog } from '~/device/userLog'
import { StoredUserValue } from '../storage/StoredUserValue'
import { userStore } from '../user/user'

type Memos = Record<string, Record<string, unknown>>

const readMemos = (json: unknown): Memos =>
  Object.fromEntries(Object.entries(jsonToObject(json) ?? {}).map(([pid, memo]) => [pid, jsonToObject(memo) ?? {}]))

/** Holds the memos of a browser that gives the database no file, as private windows do. */
const memosWithoutDatabase = new StoredUserValue('goods_memos', readMemos)

/**
 * The user's notes on goods, such as the options that they have chosen for a seller. Each item has one note, which a newer one
 * replaces. Other users don't see it.
 */
export const goodsMemos = {
  async read(pid: string) {
    const own = memosWithoutDatabase.value[pid]
    if (own) return own
    const [row] = await runSql('SELECT memo FROM goods_detail_rakuten_memo WHERE user_id = ? AND pid = ? LIMIT 1', [
      userStore.currentUserId,
      pid,
    ])
    return row && jsonToObject(JSON.parse(String(row.memo)))
  },
  async write(pid: string, memo: Record<string, unknown>) {
    const { [pid]: before, ...others } = memosWithoutDatabase.value
    try {
      const result = await runSql('INSERT OR REPLACE INTO goods_detail_rakuten_memo(user_id, pid, memo) VALUES(?, ?, ?)', [
        userStore.currentUserId,
        pid,
        JSON.stringify(memo),
      ])
      console.debug(`[DB] Updated '${Object.keys(memo).length}' entries for pid '${pid}' result:`, result)
      if (before) memosWithoutDatabase.set(others)
    } catch (error) {
      writeUserLog('[DB]', error)
      memosWithoutDatabase.set({ ...others, [pid]: memo })
    }
  },
  /** Deletes all notes that a user has in the database. */
  forget: (user: string) => runSql('DELETE FROM goods_detail_rakuten_memo WHERE user_id = ?', [user]),
}
