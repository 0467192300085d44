import { goodsListItemFields } from '~/api/lists/goodsListItem'
import { GoodsPicture } from '~/ui/goods/GoodsPicture'
import { GoodsPrices } from '~/ui/goods/GoodsPrices'
import { priceOf } from '~/ui/goods/goodsMarks'
import { isPrice, PriceText } from '~/ui/text/price/PriceText'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'
import { cardKind } from '../card'
import { itemRecord, strictColor, strictConf, strictList, strictText } from '../parts/readers'
import { tapCard } from '../parts/tap'

export default cardKind(
  strictConf(itemRecord({ version: strictText, bg_color: strictColor, bg_main_color: strictColor, border_color: strictColor })),
  strictList(itemRecord({ ...goodsListItemFields, action: strictText })),
  function GoodsRow(props) {
    const { conf, list } = props.card
    const [goods] = list
    const { jpy, rmb } = priceOf(goods ?? {})
    return (
      goods && (
        <div className="bg-white px-15" style={{ backgroundColor: conf.bg_color }}>
          <button
            className="tappable relative flex w-full items-center gap-12 overflow-hidden rounded-9 border bg-white pr-12 text-left after:rounded-9 active:opacity-80"
            style={{ backgroundColor: conf.bg_main_color, borderColor: conf.border_color ?? 'transparent' }}
            onClick={() => tapCard(props, { item: goods, value: goods.pid })}
          >
            <div className="w-120 shrink-0">
              <GoodsPicture goods={goods} showsSuperDeals />
            </div>
            <div className="min-w-0 flex-1 py-8">
              <h3 className="mb-7 line-clamp-2 break-words text-14 leading-20">{goods.pname}</h3>
              {conf.version === 'v1' && !goods.auction ? (
                <>
                  <PriceText amount={jpy} />
                  <YuanEstimate className="block text-13 text-slate" amount={isPrice(rmb) ? rmb : '-'} />
                </>
              ) : (
                <GoodsPrices goods={goods} lines="newAndUsed" />
              )}
            </div>
          </button>
        </div>
      )
    )
  },
)
