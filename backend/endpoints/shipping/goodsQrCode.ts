import { renderSVG } from 'uqr'
import type { expressGetGoodsQrCode } from '../../../src/api/shipping/goodsQrCode.ts'
import { findGoods } from '../../catalogue/goods.ts'
import { type Endpoints, type FieldsOf, refuse } from '../../endpoint.ts'

export const goodsQrCode: Endpoints = {
  '/Express/getGoodsQrCode': ({ pid }: FieldsOf<typeof expressGetGoodsQrCode>) => {
    const goods = findGoods(pid) ?? refuse(1, '商品不存在')
    const page = `https://m.${import.meta.env.VITE_ALTERNATE_DOMAIN}/goods/${encodeURIComponent(goods.pid)}.html`
    return new Response(renderSVG(page, { border: 4 }), { headers: { 'content-type': 'image/svg+xml' } })
  },
}
