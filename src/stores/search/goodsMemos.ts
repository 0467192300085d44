import { runSql } from '~/device/database'

/** What the user noted for a goods, such as the chosen options of a seller. One memo a goods; the last one counts. */
export const goodsMemos = {
  async read(pid: string): Promise<Record<string, unknown> | undefined> {
    const [row] = await runSql('SELECT memo FROM goods_detail_rakuten_memo WHERE pid = ? LIMIT 1', [pid])
    return row && JSON.parse(String(row.memo))
  },
  async write(pid: string, memo: Record<string, unknown>) {
    await runSql('INSERT OR REPLACE INTO goods_detail_rakuten_memo(pid, memo) VALUES(?, ?)', [pid, JSON.stringify(memo)])
  },
}
