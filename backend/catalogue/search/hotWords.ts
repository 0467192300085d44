import { goodsOfSite } from '../goods.ts'

export const hotWords = '胶片相机 手办 机械表 毛绒玩偶 黑胶 抹茶 钢笔 真皮 和服 CCD 游戏机 吉他 口红 帐篷 铁壶'.split(' ')

export function hotWordsOf(siteId: string) {
  const counts = new Map<string, number>()
  for (const { kind } of goodsOfSite(siteId)) counts.set(kind.nameZh, (counts.get(kind.nameZh) ?? 0) + 1)
  const words = [...counts].sort(([, a], [, b]) => b - a).slice(0, 12)
  return words.map(([word], index) => ({ word, isHot: index < 3 }))
}
