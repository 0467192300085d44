import { jsonToObject } from '~/api/road/read'
import { runSql } from '~/device/database'
import { userStore } from '../user/user'

/** What the user noted for a goods, such as the chosen options of a seller. One memo a goods; the last one counts, for that user alone. */
export const goodsMemos = {
  async read(pid: string) {
    const [row] = await runSql('SELECT memo FROM goods_detail_rakuten_memo WHERE user_id = ? AND pid = ? LIMIT 1', [
      userStore.currentUserId,
      pid,
    ])
    return row && jsonToObject(JSON.parse(String(row.memo)))
  },
  async write(pid: string, memo: Record<string, unknown>) {
    await runSql('INSERT OR REPLACE INTO goods_detail_rakuten_memo(user_id, pid, memo) VALUES(?, ?, ?)', [
      userStore.currentUserId,
      pid,
      JSON.stringify(memo),
    ])
  },
}
