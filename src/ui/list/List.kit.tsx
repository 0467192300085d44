import { CircleCheck, Trash2 } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { delay } from '~/device/clock'
import { UserFacingError } from '~/device/UserFacingError'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Row } from '~/ui/layout/rows/Rows'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { blankPicture } from '~/ui/state/samples'
import { MonthList } from './paging/MonthList'
import { PagedItems } from './paging/PagedItems'
import { PagedList } from './paging/PagedList'
import { byPageNumber, PagedQuery } from './paging/PagedQuery'
import { RemovableRow } from './RemovableRow'
import type { ItemsHandle } from './rows/items'
import { Scroller } from './Scroller'
import { SwipeRow } from './SwipeRow'
import { TransactionRow } from './TransactionRow'

const pictures = ['1f4f7', '1f9f8', '1f45f', '231a', '1f3a7', '1f3b8', '1f4da', '1f484']

interface Thing {
  id: number
  picture: string
  height: number
}

const things = (count: number, size = 20) =>
  new PagedQuery(
    byPageNumber(size, async (page) => {
      await delay(300)
      const first = (page - 1) * size
      return Array.from({ length: Math.min(size, count - first) }, (_, index): Thing => {
        const id = first + index
        return { id, picture: `/picture/${pictures[id % pictures.length]}.svg`, height: 0.7 + ((id * 7) % 10) / 10 }
      })
    }),
  )

const Frame = ({ children }: { children: ReactNode }) => <div className="-mx-15 flex h-500 flex-col">{children}</div>
const useThings = (...args: Parameters<typeof things>) => useState(() => things(...args))[0]

const row = ({ id, picture }: Thing) => (
  <div className="flex items-center gap-12 border-line border-b px-15 py-9">
    <RetryNetworkImage imageUrl={picture} className="size-60 rounded-6" />第 {id + 1} 件
  </div>
)

const card = ({ id, picture }: Thing) => (
  <div className="rounded-9 bg-mist pb-9 text-center">
    <RetryNetworkImage imageUrl={picture} className="mb-9 aspect-square w-full rounded-9" />第 {id + 1} 件
  </div>
)

const tile = ({ id, picture, height }: Thing) => (
  <div className="rounded-9 bg-mist pb-9 text-center">
    <RetryNetworkImage imageUrl={picture} className="mb-9 w-full rounded-9" ratio={1 / height} />第 {id + 1} 件
  </div>
)
const heightOf = ({ height }: Thing) => height + 0.2

function Behind() {
  const [lists] = useState(() => [things(500), things(300)])
  const [tab, setTab] = useState(0)
  const list = lists[tab]
  return (
    <Frame>
      <Tabs
        fullWidth
        options={[
          { value: 0, label: '收藏的商品' },
          { value: 1, label: '收藏的店铺' },
        ]}
        value={tab}
        onChange={setTab}
      />
      {list && (
        <PagedList key={tab} list={list}>
          {row}
        </PagedList>
      )}
    </Frame>
  )
}

function Records() {
  const scroller = useRef<HTMLDivElement>(null)
  const [list] = useState(
    () =>
      new PagedQuery(
        byPageNumber(20, async (page) =>
          Array.from({ length: 20 }, (_, index) => ({
            day: new Date(2025, 11, 28 - page * 20 - index).toLocaleDateString('sv'),
          })),
        ),
      ),
  )
  return (
    <Frame>
      <Scroller ref={scroller}>
        <MonthList list={list} timeOf={({ day }) => day} scroller={scroller}>
          {({ day }) => <TransactionRow reason="订单支付" time={day} note="订单号：CX8402725336" amount={-1780} unit="日元" />}
        </MonthList>
      </Scroller>
    </Frame>
  )
}

function Items() {
  const scroller = useRef<HTMLDivElement>(null)
  const list = useThings(60)
  return (
    <Frame>
      <Scroller ref={scroller} onRefresh={list.refresh}>
        <p className="p-15 text-slate">下拉刷新</p>
        <PagedItems list={list} scroller={scroller} sample={{ id: 0, picture: blankPicture, height: 1 }}>
          {row}
        </PagedItems>
      </Scroller>
    </Frame>
  )
}

export default {
  'PagedItems: with a sample': <Items />,
  'MonthList, TransactionRow': <Records />,
  'PagedList: behind tabs, each in its place': <Behind />,
  'RemovableRow: swipe left, or press long': (
    <RemovableRow className="-mx-15" onRemove={() => showToastMessage('删除')}>
      <Row label="康泰时 T2 钛银色" />
    </RemovableRow>
  ),
  'SwipeRow: swipe left': (
    <div className="-mx-15">
      {['林晓岚', '林建国'].map((name) => (
        <SwipeRow
          key={name}
          actions={[
            { label: '设为默认', Icon: CircleCheck, onClick: () => showToastMessage('设为默认') },
            { label: '删除', Icon: Trash2, danger: true, onClick: () => showToastMessage('删除') },
          ]}
        >
          <Row label={name} hint="浙江省杭州市西湖区文三路478号" onClick={() => showToastMessage('打开')} />
        </SwipeRow>
      ))}
    </div>
  ),
  'PagedList: 500 items, and a sticky bar': () => {
    const list = useThings(500)
    const place = useRef<ItemsHandle>(null)
    return (
      <Frame>
        <PagedList
          list={list}
          ref={place}
          header={
            <>
              <p className="bg-mist p-30 text-center">Scrolls away</p>
              <div className="sticky top-0 z-1 flex h-45 items-center gap-15 bg-white px-15">
                Stays
                <button onClick={() => place.current?.scrollToItem(15, 45)}>No. 16</button>
                <button onClick={() => list.remove(({ id }) => id === 2)}>Remove no. 3</button>
              </div>
            </>
          }
        >
          {row}
        </PagedList>
      </Frame>
    )
  },
  'PagedList: columns': () => (
    <Frame>
      <PagedList list={useThings(500)} columns={2} end="到底了">
        {card}
      </PagedList>
    </Frame>
  ),
  'PagedList: cards of unequal heights': () => (
    <Frame>
      <PagedList list={useThings(200)} heightOf={heightOf} gap={9}>
        {tile}
      </PagedList>
    </Frame>
  ),
  'PagedList: pages shorter than the screen': () => (
    <Frame>
      <PagedList list={useThings(30, 2)}>{row}</PagedList>
    </Frame>
  ),
  'PagedList: empty': () => (
    <Frame>
      <PagedList list={useThings(0)}>{row}</PagedList>
    </Frame>
  ),
  'PagedList: every second request fails': () => {
    const [list] = useState(() => {
      let requestCount = 0
      return new PagedQuery(async (page: number = 1) => {
        await delay(300)
        if (requestCount++ % 2 === 0) throw new UserFacingError('网络请求失败')
        return {
          items: Array.from({ length: 10 }, (_, id) => ({ id: page * 10 + id, picture: '/picture/w_seiko.svg', height: 1 })),
          next: page + 1,
        }
      })
    })
    return (
      <Frame>
        <PagedList list={list}>{row}</PagedList>
      </Frame>
    )
  },
  'Scroller: own texts for pulling': () => (
    <Frame>
      <Scroller
        onRefresh={() => delay(1500)}
        refreshTexts={{ idle: '下拉抓取购物车商品', beginRefresh: '松手抓取购物车商品', loading: '正在抓取', done: '请稍后查看' }}
      >
        <p className="p-60 text-center">Pull me</p>
      </Scroller>
    </Frame>
  ),
}
