import { type OrderHold, orderHolds } from '../../../src/api/orders/status.ts'
import { day } from '../../catalogue/time.ts'
import { type OrderStage, type StageMessage, stages } from './stages.ts'

interface HoldRule {
  status: OrderHold
  title: string
  tip: string
  /** Replaces `tip` once the shopper has done their part. */
  tipToWait?: string
  /**
   * How long the hold lasts: `days` of the order's own time, or `after` milliseconds. Without either, it lasts until something
   * happens.
   */
  days?: number
  after?: number
  startMessage?: StageMessage
  endMessage?: StageMessage
}

export type HoldKind = 'prepack' | 'split' | 'discard' | 'measure' | 'reweigh' | 'large' | 'delay' | 'inspection'

export const holds: Record<HoldKind, HoldRule> = {
  prepack: {
    status: orderHolds.packing,
    title: '打包中',
    tip: '仓库正在打包，完成后按实际重量支付国际运费',
    days: 2,
    endMessage: ['包裹已打包，请支付国际运费', '按实际重量计算，付款后马上寄出。'],
  },
  split: {
    status: orderHolds.splitting,
    title: '拆单中',
    tip: '仓库正在拆单，完成后可以分别发货',
    days: 2,
    endMessage: ['拆单完成', '拆出的订单可以分别发货了。'],
  },
  discard: {
    status: orderHolds.discarding,
    title: '弃件中',
    tip: '仓库正在处理不需要的商品',
    days: 2,
    endMessage: ['弃件完成', '不需要的商品已经处理。'],
  },
  measure: {
    status: orderHolds.measuring,
    title: '测量中',
    tip: '仓库正在测量包裹，完成后可以选择航空物流',
    days: 2,
    endMessage: ['测量完成，可以选择物流', '航空线路已经可以选择。'],
  },
  reweigh: {
    status: orderHolds.reweighing,
    title: '称重中',
    tip: '仓库正在重新称重',
    days: 2,
  },
  large: {
    status: orderHolds.nothing,
    title: '待确认',
    tip: '商品体积较大，请在24小时内确认，逾期自动退款',
    after: day,
    startMessage: ['大件商品需要您确认', '国际运费较高，请在24小时内确认是否继续下单。'],
  },
  delay: { status: orderHolds.nothing, title: '等待报关', tip: '该收件人有包裹正在清关，更换收件人可尽快寄出' },
  inspection: {
    status: orderHolds.inspection,
    title: '海关查验',
    tip: '海关需要核对包裹，请尽快提交查验信息',
    tipToWait: '查验信息已提交，海关正在核对',
    startMessage: ['请提交查验信息', '海关需要核对包裹。请在订单里上传身份证照片和付款截图，核对通过后继续清关。'],
    endMessage: ['查验通过', '包裹继续清关。'],
  },
}

export const isStage = (to: OrderStage | HoldKind): to is OrderStage => to in stages

export const stepTitle = ({ to, outcome }: { to: OrderStage | HoldKind; outcome?: string }) =>
  outcome ?? (isStage(to) ? stages[to] : holds[to]).title
