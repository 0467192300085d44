import type { Order } from '~/api/orders/order'
import { orderSteps } from '~/api/orders/status'
import { isNonZeroNumber } from '~/ui/text/format'
import { yenText } from '~/ui/text/price/amounts'
import { openFreightDifferencePage } from '../openers'
import { FigureWithPhotos, type OrderFact } from '../parts/OrderFacts'
import { hasReached } from '../statusInfo'

/** The additional freight within Japan, paid together with the international freight. */
export function freightDifference(order: Order): OrderFact | false {
  const { order_sn, express_diff_price_jp, parcel_info, express_diff_price_info } = order
  const yen = isNonZeroNumber(express_diff_price_jp) ? express_diff_price_jp : parcel_info?.express_diff_price_jp
  const images = express_diff_price_info?.list.flatMap(({ cod_waybill_images }) => cod_waybill_images) ?? []
  if (!hasReached(order, orderSteps.seller) || !(isNonZeroNumber(yen) || images.length)) return false
  return {
    label: '运费补差(日元)',
    help: () => openFreightDifferencePage({ order_sn }),
    value: (
      <FigureWithPhotos images={images} word="查看到付面单">
        {yenText(yen || '0')}
      </FigureWithPhotos>
    ),
  }
}
