import { rushed } from '../../catalogue/prices/coupons.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { font } from './logos.ts'

const width = 730
const height = 150

/** With space for a button on the right. */
export function drawTicket(place: string): string | undefined {
  const coupon = rushed[Number(place)]
  if (!coupon) return undefined
  const tear = 236
  const counts = coupon.goesFor === 'shipping' ? '运费' : '商品'
  const condition = coupon.minimum ? `${counts}满${inYen(coupon.minimum)}可用` : '没有门槛，直接抵扣'
  const edge = `M20 0H${tear - 13}a13 13 0 0 0 26 0H${width - 20}a20 20 0 0 1 20 20V${height - 20}a20 20 0 0 1-20 20H${tear + 13}a13 13 0 0 0-26 0H20a20 20 0 0 1-20-20V20A20 20 0 0 1 20 0z`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
    <path d="${edge}" fill="#f7f7f9"/>
    <path d="M${tear} 22v${height - 44}" stroke="#d9d9de" stroke-width="3" stroke-dasharray="7 8"/>
    <text x="${tear / 2}" y="96" text-anchor="middle" ${font} font-weight="800" font-size="62" fill="#137c4a">${coupon.value}<tspan font-size="26" font-weight="600" dx="5">日元</tspan></text>
    <text x="${tear + 36}" y="70" ${font} font-weight="700" font-size="34" fill="#191919">${coupon.name}</text>
    <text x="${tear + 36}" y="108" ${font} font-size="24" fill="#6e6e6e">${condition}</text></svg>`
}
