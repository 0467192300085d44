import type { GoodsBundleItem } from '~/api/goods/description'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Section } from '~/ui/layout/Section'
import { PriceText } from '~/ui/text/price/PriceText'
import { Tag } from '~/ui/text/tags/Tag'
import { openGoodsDetailPage } from '../../openers'
import type { SectionProps } from '../SectionProps'

const isUsed = ({ is_old }: GoodsBundleItem) => is_old
const isInStock = ({ checked }: GoodsBundleItem) => checked

/** The items of a set, and how many of them are in stock. */
export default function Bundle({ goods, page }: SectionProps) {
  const items = goods.ext_info?.others?.suit_goods_list ?? []
  if (!items.length) return null
  const inStock = items.filter(isInStock)
  const usedCount = inStock.filter(isUsed).length
  return (
    <Section className="pt-15 pb-4">
      <h2 className="px-15 pb-3 font-semibold text-16">
        本套装共{items.length}件商品，{inStock.length}件有货
        <span className="inline-block font-normal text-12 text-slate">
          （二手{usedCount}件 | 新品{inStock.length - usedCount}件）
        </span>
      </h2>
      <Collapsible items={items} visibleCount={3} openText="查看全部">
        {(item, index) => (
          <BundleItem
            key={index}
            item={item}
            number={index + 1}
            onClick={() =>
              openGoodsDetailPage({ pid: item.pid, site_id: item.site_id, scene: page.scene, preview: previewOf(item) })
            }
          />
        )}
      </Collapsible>
    </Section>
  )
}

const previewOf = ({ pname, img, site_id, price_jp }: GoodsBundleItem) => ({
  pname,
  pimg: img,
  site_id,
  price_jp: String(price_jp),
})

interface BundleItemProps {
  item: GoodsBundleItem
  number: number
  onClick: () => unknown
}

const BundleItem = ({ item, number, onClick }: BundleItemProps) => (
  <GoodsRow
    goods={previewOf(item)}
    onClick={onClick}
    className={`px-15 py-9 ${isInStock(item) ? '' : 'text-slate [&_img]:opacity-50'}`}
  >
    <span className="flex flex-wrap gap-6">
      <Tag>{number}</Tag>
      <Tag>{isUsed(item) ? '二手' : '新品'}</Tag>
      <Tag tone={isInStock(item) ? 'good' : 'plain'}>{isInStock(item) ? '有货' : '缺货'}</Tag>
      <span className="ml-auto">
        <PriceText amount={String(item.price_jp)} size={16} tone={isInStock(item) ? 'red' : 'grey'} />
      </span>
    </span>
  </GoodsRow>
)
