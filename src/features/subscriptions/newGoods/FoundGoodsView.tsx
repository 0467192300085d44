import { ArrowDown, ArrowUp, ChevronsUpDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { FoundOrdering, SubscribedGoods } from '~/api/lists/subscriptions'
import { siteIds } from '~/api/sellers/siteIds'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { GoodsPhoto } from '~/ui/goods/GoodsPhoto'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { Scroller } from '~/ui/list/Scroller'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { PriceText } from '~/ui/text/price/PriceText'
import type { GoodsByDay } from './NewGoods'

const grid = 'grid grid-cols-3 @max-[19em]:grid-cols-2 gap-8 px-15'
const sample = {
  id: '',
  pid: '',
  pname: '两行文字那么长的商品名称',
  pimg: blankPicture,
  price_jp: 12800,
  site_id: siteIds.mercari,
  distribute_at: '',
}

export const FoundGoodsView = observer(function FoundGoodsView({
  goodsByDay,
  empty,
}: {
  goodsByDay: GoodsByDay
  empty: ReactNode
}) {
  return (
    <Scroller list={goodsByDay} onRefresh={goodsByDay.days.refresh}>
      <QueryView
        query={goodsByDay.days}
        skeleton={
          <>
            <SortBar goodsByDay={goodsByDay} />
            <div className="@container">
              <Skeleton count={12} className={grid}>
                <Tile goods={sample} />
              </Skeleton>
            </div>
          </>
        }
      >
        {(days) =>
          days.length ? (
            <>
              <SortBar goodsByDay={goodsByDay} />
              {days.map(({ day, goods }) => (
                <section key={day} className="@container pb-15">
                  {day && <h2 className="px-15 pb-8 font-semibold text-16 tabular-nums">{day}</h2>}
                  <ul className={grid}>
                    {goods.map((one) => (
                      <li key={one.id || one.pid} className="grid grid-cols-1">
                        <Tile goods={one} isNew={!goodsByDay.areSeen} onClick={() => goodsByDay.open(one)} />
                      </li>
                    ))}
                  </ul>
                </section>
              ))}
              <p className="pb-15 text-center text-12 text-slate">- 仅显示最近30天内检查到的商品 -</p>
            </>
          ) : (
            empty
          )
        }
      </QueryView>
    </Scroller>
  )
})

const keys: [FoundOrdering, string][] = [
  ['distribute_at', '检查日期'],
  ['create_at', '检查发布日期'],
  ['price_jp', '价格排序'],
]

const SortBar = observer(function SortBar({ goodsByDay: { sort, isDown, sortBy } }: { goodsByDay: GoodsByDay }) {
  const Arrow = isDown ? ArrowDown : ArrowUp
  return (
    <div className="flex min-h-44 shrink-0 gap-12 sideways fades-at-start whitespace-nowrap px-15 text-13">
      {keys.map(([key, label]) => (
        <button
          key={key}
          aria-pressed={key === sort}
          className="flex flex-1 items-center justify-center gap-3 text-slate first:justify-start last:justify-end aria-pressed:font-medium aria-pressed:text-ink"
          onClick={() => sortBy(key)}
        >
          {label}
          {key === sort ? (
            <Arrow size={14} aria-label={isDown ? '降序' : '升序'} />
          ) : (
            <ChevronsUpDown size={13} className="text-ash" aria-hidden />
          )}
        </button>
      ))}
    </div>
  )
})

interface TileProps {
  goods: SubscribedGoods
  isNew?: boolean
  onClick?: () => unknown
}

const Tile = observer(({ goods: { pid, pname, pimg, price_jp, site_id }, isNew, onClick }: TileProps) => (
  <Tappable className="flex flex-col overflow-clip rounded-12 bg-white shadow-soft tapped:opacity-80" onClick={onClick}>
    <div className="px-8 pt-6 pb-8 text-12 leading-16">
      <h3 className="min-h-[2lh] break-words">
        <TappableLabel isTappable={!!onClick} className="block">
          <span className="line-clamp-2">{pname}</span>
        </TappableLabel>
      </h3>
      <p className="mt-4 leading-20">
        <PriceText amount={String(price_jp)} size={15} unitSize={12} />
      </p>
      <p className="truncate text-slate">{remoteConfig.siteDetail(site_id)?.cnName}</p>
    </div>
    {/* The picture comes after the name in the code, so that screen readers read the name before the labels on the picture. */}
    <div className="relative -order-1 aspect-square w-full overflow-hidden bg-mist">
      <GoodsPhoto goods={{ pid, pimg, site_id }} />
      {isNew && (
        <b className="absolute top-6 left-6 rounded-6 bg-grape px-6 py-2 font-semibold text-10 text-white leading-14">NEW</b>
      )}
    </div>
  </Tappable>
))
