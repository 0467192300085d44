import type { ReactNode } from 'react'
import { goodsAuctionInfo } from '~/api/lists/goodsListItem'
import { displayCurrency } from '~/stores/appearance/displayCurrency'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { Stepper } from '~/ui/input/Stepper'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'
import { GoodsCard } from './GoodsCard'
import { GoodsPhotoStrip } from './GoodsPhotoStrip'
import { GoodsPrices } from './GoodsPrices'
import { GoodsRow } from './GoodsRow'
import type { ShownGoods } from './goodsMarks'
import { OrderGoodsLineCard } from './OrderGoodsLineCard'

const camera: ShownGoods = {
  pid: 'm1',
  site_id: '3',
  pname: '【美品】Nikon FM2 一眼レフ フィルムカメラ 50mm F1.4 レンズセット 動作確認済み',
  pimg: '/picture/cam_silver.svg',
  price_jp: '48000',
  price_rmb: '2314',
  old_price_jp: '32000',
  old_price_rmb: '1542',
}
const showTap = () => showToastMessage('点击')
const bear = { ...camera, pname: '泰迪熊', pimg: '/picture/bear.svg', price_jp: '1280', price_rmb: '62' }
const auction = goodsAuctionInfo({
  current_price_jp: '12500',
  current_price_rmb: '603',
  buy_now_price_jp: '30000',
  buy_now_price_rmb: '1446',
  auction_count: 18,
  auction_end_time: Math.floor(Date.now() / 1000) + 4000,
  is_shipping_free: 1,
})

const Two = ({ children }: { children: ReactNode }) => (
  <div className="-mx-15 -mb-15 grid grid-cols-2 gap-10 bg-mist p-15">{children}</div>
)
const Strip = ({ children }: { children: ReactNode }) => <div className="flex gap-9 overflow-x-auto">{children}</div>

export default {
  GoodsCard: (
    <Two>
      <GoodsCard goods={{ ...camera, discount: '8.5' }} />
      <GoodsCard goods={{ ...bear, super_deal: 1 }} />
      <GoodsCard goods={{ ...camera, site_id: '1', super_deal: 1 }} />
      <GoodsCard goods={{ ...bear, site_id: '1', is_pre_sale: true }} />
    </Two>
  ),
  displayCurrency: (
    <button className="h-40 rounded-full bg-mist px-15" onClick={displayCurrency.toggle}>
      日元 / 人民币
    </button>
  ),
  'GoodsCard: auctions, sold out, risky': (
    <Two>
      <GoodsCard goods={{ ...camera, auction }} lines="auction" />
      <GoodsCard goods={{ ...bear, auction: { ...auction, is_day_end: true, current_price_jp: '0' } }} lines="auctionInOne" />
      <GoodsCard goods={{ ...camera, have_stock: 0, quality: 'A' }} />
      <GoodsCard goods={{ ...bear, has_risk: true }} isSold />
    </Two>
  ),
  'GoodsCard: hardly any data': (
    <Two>
      <GoodsCard goods={{}} />
      <GoodsCard goods={{ pname: 'Averyveryveryverylongnamewithoutanyspaceinit', pimg: '/none.png', price_jp: '120000000000' }} />
      <GoodsCard goods={{ site_id: '1', pname: '没有价格' }} />
      <GoodsCard goods={{ pname: '没有拍卖信息' }} lines="auction" />
    </Two>
  ),
  'GoodsCard: small, in a strip': (
    <Strip>
      <GoodsCard goods={{ ...camera, discount: '7' }} size="small" dealsAt="picture" className="w-110 shrink-0" />
      <GoodsCard goods={{ ...bear, site_id: '1' }} size="small" className="w-110 shrink-0" />
      <GoodsCard goods={{ ...camera, auction }} lines="auctionInOne" size="small" className="w-110 shrink-0" />
      <GoodsCard goods={bear} size="small" className="w-110 shrink-0">
        <TagChip tag="全新" />
      </GoodsCard>
    </Strip>
  ),
  GoodsRow: (
    <div className="-mx-15">
      <GoodsRow goods={camera} onClick={() => showToastMessage('打开')}>
        <GoodsPrices goods={camera} />
      </GoodsRow>
      <GoodsRow goods={bear} start={<CheckBox ariaLabel="泰迪熊" checked />} onClick={() => showToastMessage('打开')}>
        <div className="flex flex-wrap items-center justify-between gap-6">
          <GoodsPrices goods={bear} />
          <Button size="small" variant="secondary" onClick={() => showToastMessage('删除')}>
            删除
          </Button>
          <Stepper value={2} onChange={() => showToastMessage('加减')} />
        </div>
      </GoodsRow>
      <GoodsRow goods={{ have_stock: 0 }} name="只有名字" />
    </div>
  ),
  OrderGoodsLineCard: (
    <div className="-mx-15">
      <OrderGoodsLineCard
        goods={{ ...camera, spu_str: '银色/机身＋50mm镜头', discount: '8.5', tags: ['有使用感'] }}
        price="48000"
        count={1}
      />
      <OrderGoodsLineCard
        goods={{ ...bear, spu_str: '颜色：蜂蜜棕，尺寸：坐高30厘米，配件：红色领结和编号证书，包装：原装礼盒（外盒有轻微压痕）' }}
        price="1280"
        yuan="62"
        count={<Stepper value={2} onChange={() => showToastMessage('加减')} />}
      >
        <Tag tone="good" className="self-start">
          稳途护PLUS
        </Tag>
      </OrderGoodsLineCard>
      <OrderGoodsLineCard name="只有名字" count={3} />
    </div>
  ),
  'OrderGoodsLineCard: in the warehouse, with more tags than fit': (
    <div className="-mx-15">
      <OrderGoodsLineCard
        goods={{
          ...camera,
          spu_str: '银色',
          discount: '8.6',
          tags: ['免日本运费', '无明显伤痕污渍', '专业卖家', '24小时内发货'],
        }}
        firstTag={<Tag tone="good">稳途护PLUS</Tag>}
        price="48000"
        count={1}
        losses={<Tag className="self-start">已弃件</Tag>}
        notes={[
          { text: '开箱照片 3/3 待确认', end: Date.now() / 1000 + 36_000, onClick: showTap },
          { text: '尺码与描述不符，请确认', isBad: true, end: Date.now() / 1000 + 93_600, onClick: showTap },
          { text: '添加增值服务', onClick: showTap },
        ]}
      />
    </div>
  ),
  GoodsPhotoStrip: <GoodsPhotoStrip goods={[camera, bear, camera, bear, camera, bear]} count={6} />,
}
