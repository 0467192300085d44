import type { ReactNode } from 'react'

export interface Note {
  text: ReactNode | ReactNode[]
  side: 'above' | 'below' | 'left'
  /** Where the note's arrow points, from 0 (the left edge of the lit area) to 1 (the right edge). */
  at?: number
}

export interface Guide {
  /** The key under which the phone stores that the guide was shown. */
  key: string
  notes: Note[]
  /** How far the lit area extends beyond the target, in pixels. */
  grow?: [left: number, top: number, right: number, bottom: number]
  /** Gives each target its own lit circle and note. Otherwise one lit area spans all targets. */
  apart?: boolean
  /** Small hints need none, since a tap anywhere closes a guide. */
  hasButton?: boolean
}

const RedText = ({ children }: { children: string }) => <em className="text-red not-italic">{children}</em>

const around: Guide['grow'] = [8, 6, 8, 6]
const inside: Guide['grow'] = [-10, -7, -10, -7]

export const guides = {
  goodsDetailShippingFee: {
    key: 'goods_detail_shipping_fee',
    grow: around,
    notes: [
      {
        side: 'above',
        at: 0.2,
        text: [
          '这里列出商品的各项费用：商品总价、手续费和日本国内运费在下单时支付。',
          '国际运费和关税在商品入库后支付。预估价格仅作为参考，请以申报后所产生的实际费用为准。',
        ],
      },
    ],
  },
  goodsDetailCustomer: {
    key: 'goods_detail_customer',
    apart: true,
    notes: [
      { side: 'left', text: '有疑问？点这里问客服~' },
      { side: 'left', text: '点这里切换日文和译文~' },
    ],
  },
  goodsDetailShare: {
    key: 'goods_detail_share',
    grow: around,
    hasButton: false,
    notes: [{ side: 'below', at: 0.5, text: '发现好物，分享给朋友看看~' }],
  },
  goodsDetailCheaper: {
    key: 'goods-detail_cheaper',
    grow: around,
    hasButton: false,
    notes: [{ side: 'above', at: 0.5, text: '点这里可以向卖家还价哦~' }],
  },
  checkoutRobot: {
    key: 'checkout_robot',
    grow: around,
    notes: [
      { side: 'above', at: 0.2, text: ['开启机器人代购可以快速向卖家下单', '*注意：包含书籍或增加备注的订单将转至人工代购'] },
    ],
  },
  checkoutAgreement: {
    key: 'checkout_agreement',
    grow: around,
    notes: [
      {
        side: 'above',
        at: 0.2,
        text: [
          <>
            请注意查看并勾选下单须知，提交订单就<RedText>完成第一笔的商品费用</RedText>啦~
          </>,
          '接下来，就是等待代购完成，卖家发货至日本仓库~',
        ],
      },
    ],
  },
  mineOrderTip: {
    key: 'mine_order_tip',
    grow: inside,
    notes: [
      { side: 'above', at: 0.1, text: '这里可以查看到已购买\n的商品详情。' },
      { side: 'below', at: 0.3, text: '这里可以查看到达日本仓库的\n商品，选择合适的国际物流进\n行发货。' },
    ],
  },
  mineFreebuyTip: {
    key: 'mine_freebuy_tip',
    grow: inside,
    notes: [
      { side: 'above', at: 0.9, text: '这里可以查看悦拾购订\n单情况。' },
      { side: 'below', at: 0.5, text: '这里可以查看已经付完国际运\n费的包裹物流详情~' },
    ],
  },
  mergeOrderTip: {
    key: 'merge_order_tip',
    grow: [-9, -7, -9, -7],
    notes: [
      {
        side: 'below',
        at: 0.5,
        text: '商品【已入库】后，可以选择多个订单申请合单在一个包裹内发出，或直接选择邮寄方式单独发出~',
      },
    ],
  },
  expressSelectTip: {
    key: 'express_select_tip',
    grow: [-9, 0, -9, 0],
    notes: [
      {
        side: 'below',
        at: 0.2,
        text: (
          <>
            可以选择一种合适的物流方式并支付，这样，<RedText>第二笔物流费用支付完成啦！</RedText>最后，美美的等待收货就可以啦~
          </>
        ),
      },
    ],
  },
  expressInsurceTip: {
    key: 'express_insurce_tip',
    grow: [9, 0, 9, 0],
    notes: [
      { side: 'above', at: 0.3, text: '选择顺丰保价为国内段物流由顺丰承运派送。' },
      { side: 'below', at: 0.3, text: '点击这里可更换包裹加固方式。' },
    ],
  },
  bufferMaterialTip: {
    key: 'buffer_material_tip',
    grow: around,
    notes: [{ side: 'above', at: 0.7, text: '点击这里，可以选择额外增加包裹填充材料。' }],
  },
} satisfies Record<string, Guide>

export type UserGuideKind = keyof typeof guides
