import { goodsListItemFields } from '~/api/lists/goodsListItem'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { cardKind } from '../card'
import { isWhite, itemRecord, strictColor, strictConf, strictList, strictVersion } from '../parts/readers'
import { tapCard } from '../parts/tap'

const priceLines = { v1: 'one', v2: 'newAndUsed', v3: 'auction', v4: 'auctionInOne' } as const

export default cardKind(
  strictConf(itemRecord({ version: strictVersion, bg_color: strictColor, border_color: strictColor })),
  strictList(itemRecord(goodsListItemFields)),
  function GoodsPair(props) {
    const { conf, list } = props.card
    return (
      <div className="grid grid-cols-2 gap-8 bg-white px-15 pb-8" style={{ backgroundColor: conf.bg_color }}>
        {list.slice(0, 2).map((goods, index) => (
          <GoodsCard
            key={`${index} ${goods.pid}`}
            goods={goods}
            lines={priceLines[conf.version ?? 'v1']}
            showsSuperDeals
            borderColor={conf.border_color}
            isBare={isWhite(conf)}
            onClick={() => tapCard(props, { item: goods, index, value: goods.pid })}
          />
        ))}
      </div>
    )
  },
)
