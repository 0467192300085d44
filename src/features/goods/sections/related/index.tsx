import { GoodsCard } from '~/ui/goods/GoodsCard'
import { Head, Sheet } from '~/ui/layout/Sheet'
import type { SectionProps } from '../sections'
import { relatedLists } from './relatedLists'

const scene = { kind: 'goodsDetailRelationGoods' } as const

/** What others looked at or bought along with the goods. */
export default function Related({ goods, page }: SectionProps) {
  return relatedLists(goods, page.more.related).map(({ title, goods: list }) => (
    <Sheet key={title} className="py-15">
      <Head title={title} className="px-15" />
      <div className="mt-6 flex gap-10 overflow-x-auto px-15 py-6 [scrollbar-width:none]">
        {list.map((item) => (
          <GoodsCard key={item.pid} goods={item} size="small" scene={scene} className="w-112 shrink-0" />
        ))}
      </div>
    </Sheet>
  ))
}
