import type { ReactNode } from 'react'
import { hasAnyService, photoCodes } from '~/api/checkout/serviceKinds'
import { parseTime } from '~/api/client/chinaTime'
import { checkStatus, type EntryCheck, goodsWithTags, type OrderGoods } from '~/api/orders/orderGoods'
import { type OrderStatus, orderSteps } from '~/api/orders/status'
import { openUnboxingPhotosPage } from '~/features/aftersales/openers'
import { explainGoods } from '~/features/customs/explainGoods'
import { openActionLink } from '~/navigation/links'
import type { GoodsRowProps } from '~/ui/goods/GoodsRow'
import { insuranceTag } from '~/ui/goods/insuranceTag'
import { OrderGoodsLineCard, type WarehouseNote } from '~/ui/goods/OrderGoodsLineCard'
import { Notice } from '~/ui/layout/Notice'
import { Skeleton } from '~/ui/state/skeletons'
import { ExpandableText } from '~/ui/text/ExpandableText'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { DiscardRecordTag } from './DiscardRecordTag'
import { canEstimateFreight, freightEstimateLink } from './freightEstimate'
import { hasReached } from './statusInfo'

interface OrderGoodsCardProps extends Pick<GoodsRowProps, 'start' | 'onClick'> {
  line: OrderGoods
  order_sn: string
  /** While the item is being bought, the card offers an estimate of its freight. */
  status?: OrderStatus
  /** Shows skeletons for the warehouse's notes, which are still loading. */
  isLoading?: boolean
  /** Shows what was sold out or discarded. */
  showsLosses?: boolean
  /** Shows the item's price in this order, instead of its price in the shop. */
  showsGoodsPrice?: boolean
  /** Left out if no services can be added. */
  onServices?: () => unknown
  children?: ReactNode
}

export const OrderGoodsCard = (props: OrderGoodsCardProps) => {
  const { line, order_sn, start, onClick, showsLosses, showsGoodsPrice, children } = props
  return (
    <article>
      <OrderGoodsLineCard
        goods={goodsWithTags(line)}
        start={start}
        onClick={onClick}
        scene={{ kind: 'orderDetail' }}
        firstTag={insuranceTag(line)}
        onTagButton={({ type }) => type === 'edit' && explainGoods(line, order_sn)}
        price={showsGoodsPrice ? line.goods_price_jp : line.price_jp}
        count={line.buy_count}
        presale={line.presale_time}
        losses={
          showsLosses &&
          line.discard_history.map((discard, index) => <DiscardRecordTag key={index} discard={discard} line={line} />)
        }
        notice={
          showsLosses &&
          line.stockout_info && (
            <Notice tone="warning">
              <ExpandableText lines={1} text={line.stockout_info} />
            </Notice>
          )
        }
        notes={notesOf(props)}
      >
        {children}
      </OrderGoodsLineCard>
    </article>
  )
}

function notesOf({ line, order_sn, status, isLoading, onServices }: OrderGoodsCardProps): WarehouseNote[] {
  const { pic_info, entry_check_status_list, order_goods_id } = line
  const openPhotos = (service_type?: number) => () => openUnboxingPhotosPage({ order_sn, order_goods_id, service_type })
  const notes: WarehouseNote[] = []
  if (isLoading && hasReached({ order_status: status }, orderSteps.warehouse)) notes.push(unknownNote)
  if (pic_info?.pic_count) {
    notes.push({
      text: photosText(pic_info, pic_info.status_desc),
      end: photoCheckDeadline(pic_info),
      onClick: openPhotos(pic_info.service_type),
    })
  }
  for (const { service_type, check_status, check_status_desc, pic_info, end_time, action } of entry_check_status_list) {
    notes.push({
      text: service_type === photoCodes.wrongGoods ? photosText(pic_info, check_status_desc) : check_status_desc,
      isBad: check_status === checkStatus.waits,
      end: end_time,
      onClick: action ? () => openActionLink(action) : openPhotos(service_type),
    })
  }
  const services = servicesNote(line, onServices)
  if (services) notes.push(services)
  else if (isLoading && onServices) notes.push(unknownNote)
  if (!line.stockout_info && canEstimateFreight(status, line)) {
    notes.push({ text: '运费预估', onClick: () => openActionLink(freightEstimateLink(line)) })
  }
  return notes
}

function servicesNote(line: OrderGoods, onServices: OrderGoodsCardProps['onServices']): WarehouseNote | undefined {
  const html = line.value_add_service?.value_add_text
  // Without services, this text invites the user to add some, so it only shows if they can.
  if (!html || !(onServices || hasAnyService(line))) return undefined
  const text = (
    <>
      {hasAnyService(line) && '已选服务：'}
      <HtmlContentView html={html} className="inline" />
    </>
  )
  return { text, onClick: onServices }
}

const unknownNote = { text: <Skeleton>开箱照片</Skeleton> }

type Photos = EntryCheck['pic_info']
const photosText = (photos: Photos, state = '') =>
  `开箱照片 ${photos?.upload_pic_count ?? ''}/${photos?.pic_count ?? ''} ${state}`

const twelveHours = 43_200

/** In seconds since 1970. The 12 hours begin once all photos are there. */
function photoCheckDeadline(photos: Photos) {
  const photographedAt = parseTime(photos?.img_updated_at)
  const needsCheck = photos && !photos.confirm && photos.pic_count === photos.upload_pic_count
  return needsCheck && photographedAt ? photographedAt / 1000 + twelveHours : undefined
}
