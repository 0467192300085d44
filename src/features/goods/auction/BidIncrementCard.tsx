import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { PopupCard } from '~/ui/feedback/popups/PopupCard'
import { GridTable } from '~/ui/text/GridTable'

const increments = [
  ['当前出价', '加价单位'],
  ['1円~1,000円未满', '10円'],
  ['1,000円~5,000円未满', '100円'],
  ['5,000円~1万円未满', '250円'],
  ['1万円~5万円未满', '500円'],
  ['5万円~', '1,000円'],
]

export default observer(function BidIncrementCard({ close }: LayerProps) {
  return (
    <PopupCard onClose={close} className="px-15 pt-15 pb-18 text-13 leading-20">
      <GridTable rows={increments} />
      <p className="mt-15">
        雅虎拍卖方式为设置您可接受的最高价位，提出后，当前价格不会直接提升至您的最高价位，而是按照当前价格+最小加价单位出价，直到超过其他竞拍者的最高出价。提出最高价位必须≥当前价格+最小加价单位。
      </p>
      <p className="mt-12 text-slate">
        tips：出价时尽量不按整数出价，你的最高出价比其他竞拍者的最高出价超出不到1个加价单位时，只会按您的最高出价计算。例如您出价到10001并成为最高价后，其他竞拍者至少要出价到10500才能超过您的价格，此时1日元起到了500日元的效果。
      </p>
    </PopupCard>
  )
})
