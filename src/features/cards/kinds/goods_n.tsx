import { jsonToInt, jsonToIntOrNone, withDefault } from '~/api/client/read'
import { goodsListItemFields } from '~/api/lists/goodsListItem'
import { pageSettled } from '~/device/idle'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { GoodsTags } from '~/ui/goods/GoodsTags'
import { useFirstPaint } from '~/ui/state/hooks/useFirstPaint'
import { cardKind } from '../card'
import { isWhite, itemRecord, strictColor, strictConf, strictList, strictVersion } from '../parts/readers'
import { tapCard } from '../parts/tap'
import { textSize } from '../parts/units'

const conf = itemRecord({
  version: strictVersion,
  bg_color: strictColor,
  border_color: strictColor,
  /** 1: the goods are numbered, beginning after `rank_start`. */
  rank: withDefault(jsonToIntOrNone, 1),
  rank_start: jsonToInt,
})

const inView = 4

/** Three goods fit, and a part of the fourth shows that there are more. */
export default cardKind(strictConf(conf), strictList(itemRecord(goodsListItemFields)), function GoodsStrip(props) {
  const { conf, list } = props.card
  // Only the first four items are drawn at once. The others are beyond the right edge, and follow once the page has settled.
  const isFirstDrawn = useFirstPaint(pageSettled)
  return (
    list.length > 0 && (
      <ul
        className="grid snap-x grid-flow-col justify-start gap-8 sideways scroll-px-15 bg-white px-15 *:snap-start"
        style={{
          backgroundColor: conf.bg_color,
          gridAutoColumns: `max(${textSize(108)}, (100% - 16px) / ${list.length > 3 ? 3.1 : 3})`,
        }}
      >
        {list.slice(0, isFirstDrawn ? undefined : inView).map((goods, index) => (
          <li key={`${index} ${goods.pid}`} className="grid grid-cols-1">
            <GoodsCard
              goods={goods}
              lines={conf.version === 'v2' ? 'newAndUsed' : 'one'}
              size="small"
              dealsAt="picture"
              showsSuperDeals
              corner={conf.rank === 1 && <RankBadge rank={index + conf.rank_start + 1} />}
              borderColor={conf.border_color}
              isBare={isWhite(conf)}
              onClick={() => tapCard(props, { item: goods, value: goods.pid })}
            >
              {conf.version === 'v3' && !goods.auction && <GoodsTags wraps goods={{ tags: [...new Set(goods.tags)] }} />}
            </GoodsCard>
          </li>
        ))}
      </ul>
    )
  )
})

const medals = ['bg-[#EEC760] text-[#713C00]', 'bg-[#C6C6C6]', 'bg-[#EBBF96] text-[#773A01]']

const RankBadge = ({ rank }: { rank: number }) => (
  <b className={`m-2 grid size-16 rotate-45 place-items-center rounded-3 text-[12px] ${medals[rank - 1] ?? 'bg-ink text-white'}`}>
    <span className="-rotate-45 font-digit leading-none">{rank}</span>
  </b>
)
