import type { ShopTopGoods } from '~/api/sellers/shops'
import type { UserActionScene } from '~/stores/statistics'
import { GoodsPrices } from '~/ui/goods/GoodsPrices'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Section } from '~/ui/layout/Section'
import { Stars } from '~/ui/text/tags/Stars'

/** What a shop sells best, the best first. */
export const TopGoods = ({ list, scene }: { list: ShopTopGoods[]; scene: UserActionScene }) => (
  <Section className="py-4">
    {list.map((goods, place) => (
      <GoodsRow
        key={goods.action}
        goods={goods}
        scene={scene}
        start={
          <b
            className={`w-24 shrink-0 whitespace-nowrap text-center font-digit text-18 ${place < 3 ? 'text-ink' : 'text-slate'}`}
          >
            {place + 1}
          </b>
        }
      >
        {goods.review_num > 0 && (
          <p className="flex items-center gap-5 text-12 text-slate">
            <Stars score={Number(goods.review_ave) || 0} exact />({goods.review_num})
          </p>
        )}
        <GoodsPrices goods={goods} />
      </GoodsRow>
    ))}
  </Section>
)
