import { type Goods, remember } from '../goods.ts'
import { departments, type Kind, type Product } from '../kinds/index.ts'
import { listing } from './listing.ts'

/** Products that exist about any subject, each made after one that is on sale, whose photo shows no other subject. */
const souvenirs: [kind: string, like: string, name: string, nameZh: string][] = [
  ['T恤衬衫', '重磅纯色T恤', 'コラボTシャツ', '联名T恤'],
  ['餐具便当盒', '益子烧', 'コラボマグカップ', '联名马克杯'],
  ['手提包', '帆布托特包', 'コラボトートバッグ', '联名托特包'],
  ['本子手帐', '线圈本', 'コラボノート', '联名笔记本'],
  ['T恤衬衫', '重磅连帽卫衣', 'コラボパーカー', '联名卫衣'],
  ['钢笔圆珠笔', '四色圆珠笔', 'コラボボールペン', '联名圆珠笔'],
  ['餐具便当盒', '保温杯', 'コラボボトル', '联名保温杯'],
]
const offersEach = 14

const models = souvenirs.map(([kindName, like, name, nameZh]) => {
  const kind = departments.flatMap(({ kinds }) => kinds).find((known) => known.nameZh === kindName) as Kind
  return { kind, product: kind.products.find((product) => product.nameZh.startsWith(like)) as Product, name, nameZh }
})

const known = new Map<string, Goods[]>()

/** Makes souvenirs of a word that no goods on the marketplace has in its name, so that a search for it finds something. */
export function souvenirsOf(word: string): Goods[] {
  const made = known.get(word)
  if (made) return made
  const all = Array.from({ length: offersEach }, (_, number) =>
    models.map(({ kind, product, name, nameZh }) =>
      listing(kind, { ...product, name: `${word} ${name}`, nameZh: `${word} ${nameZh}` }, number),
    ),
  ).flat()
  remember(all)
  known.set(word, all)
  return all
}
