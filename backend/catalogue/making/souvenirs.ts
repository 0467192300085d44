import { type Goods, remember } from '../goods.ts'
import { departments, type Item, type Kind } from '../kinds/index.ts'
import { listing } from './listing.ts'

/** Articles that exist about any subject, each made after one that is on sale. */
const souvenirs: [kind: string, like: string, name: string, nameZh: string][] = [
  ['吧唧立牌', '吧唧福袋', '缶バッジ', '徽章'],
  ['吧唧立牌', '月影侦探团', 'アクリルスタンド', '立牌'],
  ['复制原画海报', 'B2海报', 'ポスター', '海报'],
  ['画集写真集', '铁道写真集', '写真集', '写真集'],
  ['T恤衬衫', '90年代风', 'Tシャツ', 'T恤'],
  ['餐具便当盒', '益子烧', 'マグカップ', '马克杯'],
  ['本子手帐', '线圈本', 'ノート', '笔记本'],
]
const offersEach = 14

const models = souvenirs.map(([kindName, like, name, nameZh]) => {
  const kind = departments.flatMap(({ kinds }) => kinds).find((known) => known.nameZh === kindName) as Kind
  return { kind, item: kind.items.find((item) => item.nameZh.startsWith(like)) as Item, name, nameZh }
})

const known = new Map<string, Goods[]>()

/** Makes souvenirs of a word that no goods on the marketplace has in its name, so that a search for it finds something. */
export function souvenirsOf(word: string): Goods[] {
  const made = known.get(word)
  if (made) return made
  const all = Array.from({ length: offersEach }, (_, number) =>
    models.map(({ kind, item, name, nameZh }) =>
      listing(kind, { ...item, name: `${word} ${name}`, nameZh: `${word} ${nameZh}` }, number),
    ),
  ).flat()
  remember(all)
  known.set(word, all)
  return all
}
