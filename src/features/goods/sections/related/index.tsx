import { useEffect } from 'react'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import type { SectionProps } from '../SectionProps'
import { relatedLists } from './relatedLists'

const scene = { kind: 'goodsDetailRelationGoods' } as const
const strip = 'mt-6 flex gap-10 sideways px-15 py-6'
const card = 'w-128 shrink-0'
const sample = { pname: '两行文字那么长的商品名称', pimg: blankPicture, price_jp: '12800', price_rmb: '617' }

export default function Related({ goods, page }: SectionProps) {
  const { hide } = page.moreGoods
  useEffect(() => watchBlocks(hide), [hide])
  return relatedLists(goods, page.moreGoods.related).map(({ title, goods: list }) => (
    <Section key={title} className="py-15">
      <SectionHeader title={title} className="px-15" />
      {list ? (
        <ul className={strip}>
          {list.map((item) => (
            <li key={item.pid} className="flex shrink-0">
              <GoodsCard goods={item} size="small" dealsAt="picture" showsSuperDeals scene={scene} className={card} />
            </li>
          ))}
        </ul>
      ) : (
        <Skeleton count={4} className={strip}>
          <GoodsCard goods={sample} size="small" className={card} />
        </Skeleton>
      )}
    </Section>
  ))
}
