import { observer } from 'mobx-react-lite'
import { cardPages } from '~/api/content/cardPages'
import { openCardPage } from '~/features/cards/openers'
import { Switch } from '~/ui/input/Switch'
import { HelpButton } from '~/ui/layout/facts/Fact'
import { Row } from '~/ui/layout/rows/Rows'
import { Panel } from '~/ui/layout/Section'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { type AuctionBid, bundleByDefault } from './AuctionBid'

interface BidProps {
  bid: AuctionBid
}

export const BundleOptions = observer(function BundleOptions({ bid }: BidProps) {
  return (
    <Panel className="">
      <Row
        label={
          <>
            申请和该卖家其他商品同捆发货
            <HelpButton label="同捆" help={() => openCardPage({ page_id: cardPages.bundlingGuide })} />
          </>
        }
        control={<Switch checked={bid.isBundled} onChange={bid.changeBundled} />}
      />
      {bid.isBundled && (
        <>
          <BundleNotes />
          <Row label="是否默认打开申请同捆" control={<Switch checked={bundleByDefault.value} onChange={bundleByDefault.set} />} />
        </>
      )}
    </Panel>
  )
})

const BundleNotes = () => (
  <div className="flex flex-col gap-6 px-15 pb-10 text-12 text-slate leading-18">
    <p className="whitespace-pre-line">
      {`1. 得标后进入48小时等待申请同捆时间。
2. 通过已得标列表向卖家发起同捆交易。
3.卖家通过申请后，所有可同捆商品将合并为一个订单，卖家将根据新的包裹重新设置日本国内运费。`}
    </p>
    <p className="text-amber">注意：得标商品发起同捆后无法撤销，不能保证新日本运费比同捆前合计运费更低。</p>
  </div>
)

const lateBidNote =
  '一般在结束前出价得标率较高，但卖家会设置竞拍结束前5分钟有新出价时自动延长竞拍时间，开启定时出价后将在7分钟前自动出价'

export const BidOptions = observer(function BidOptions({ bid }: BidProps) {
  const { services, isBidding, auction } = bid
  return (
    <Panel className="">
      {bid.canInsure && (
        <Row
          label="日本物流保障"
          hint={bid.isInsured ? '选择支持轨迹追踪的物流方式，可能产生额外费用。' : '尝试选择无轨迹追踪物流，丢件损毁时无赔付'}
          control={<Switch checked={bid.isInsured} onChange={bid.changeInsured} />}
        />
      )}
      {isBidding && auction?.allow_future_bid && (
        <Row
          label={
            <>
              预约出价
              <HelpButton label="预约出价" help={lateBidNote} />
            </>
          }
          hint={auction.bid_time_tips || '将在竞拍结束前7分钟出价'}
          control={<Switch checked={bid.isLate} onChange={bid.changeLate} />}
        />
      )}
      <Row
        label="可选服务"
        value={services?.text && <HtmlContentView html={services.text} />}
        onClick={() => void bid.chooseServices()}
      />
    </Panel>
  )
})
