import { observer } from 'mobx-react-lite'
import type { ShopTopGoods } from '~/api/sellers/shops'
import type { UserActionScene } from '~/stores/statistics'
import { GoodsPrices } from '~/ui/goods/GoodsPrices'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { useNameInChinese } from '~/ui/goods/useNameInChinese'
import { Section } from '~/ui/layout/Section'
import { Stars } from '~/ui/text/tags/Stars'

interface TopGoodsProps {
  list: ShopTopGoods[]
  scene: UserActionScene
}

export const TopGoods = ({ list, scene }: TopGoodsProps) => (
  <Section className="py-4">
    {list.map((goods, index) => (
      <Entry key={goods.action} goods={goods} rank={index + 1} scene={scene} />
    ))}
  </Section>
)

const Entry = observer(function Entry({ goods, rank, scene }: { goods: ShopTopGoods; rank: number; scene: UserActionScene }) {
  const name = useNameInChinese(goods.pname)
  return (
    <GoodsRow
      goods={goods}
      name={name}
      scene={scene}
      start={
        <b className={`w-24 shrink-0 whitespace-nowrap text-center font-digit text-18 ${rank <= 3 ? 'text-ink' : 'text-slate'}`}>
          {rank}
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
  )
})
