import { jsonToObject } from '~/api/client/read'
import { writeUserLog } from '~/device/userLog'
import { StoredUserValue } from '../storage/StoredUserValue'
import { offByDefault, StoredValue } from '../storage/StoredValue'
import { userStore } from '../user/user'

type Memos = Record<string, Record<string, unknown>>

const readMemos = (json: unknown): Memos =>
  Object.fromEntries(Object.entries(jsonToObject(json) ?? {}).map(([pid, memo]) => [pid, jsonToObject(memo) ?? {}]))

/** For browsers that give the database no file, as in private windows. */
const memosWithoutDatabase = new StoredUserValue('goods_memos', readMemos)

/** Whether the database has ever stored a memo. Until then, its megabyte of code isn't loaded to look for one. */
const hasMemos = new StoredValue('has_goods_memos', offByDefault)

const runSql: typeof import('~/device/database').runSql = async (...statement) =>
  (await import('~/device/database')).runSql(...statement)

/**
 * The user's notes on items, such as the options that they have chosen for a seller. A new note on an item replaces the old one.
 * Other users don't see them.
 */
export const goodsMemos = {
  async read(pid: string) {
    const memo = memosWithoutDatabase.value[pid]
    if (memo || !hasMemos.value) return memo
    const [row] = await runSql('SELECT memo FROM goods_detail_rakuten_memo WHERE user_id = ? AND pid = ? LIMIT 1', [
      userStore.currentUserId,
      pid,
    ])
    return row && jsonToObject(JSON.parse(String(row.memo)))
  },
  async write(pid: string, memo: Record<string, unknown>) {
    const { [pid]: oldMemo, ...others } = memosWithoutDatabase.value
    try {
      const result = await runSql('INSERT OR REPLACE INTO goods_detail_rakuten_memo(user_id, pid, memo) VALUES(?, ?, ?)', [
        userStore.currentUserId,
        pid,
        JSON.stringify(memo),
      ])
      console.debug(`[DB] Updated '${Object.keys(memo).length}' entries for pid '${pid}' result:`, result)
      hasMemos.set(true)
      if (oldMemo) memosWithoutDatabase.set(others)
    } catch (error) {
      writeUserLog('[DB]', error)
      memosWithoutDatabase.set({ ...others, [pid]: memo })
    }
  },
  forget: (user: string) => runSql('DELETE FROM goods_detail_rakuten_memo WHERE user_id = ?', [user]),
}
