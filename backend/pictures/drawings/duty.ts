import { font } from './logos.ts'

const ink = '#33424f'

const row = (label: string, value: string, y: number) =>
  `<text x="90" y="${y}" ${font} font-size="30" fill="#6b7c8a">${label}</text>
  <text x="710" y="${y}" text-anchor="end" ${font} font-size="32" font-weight="600" fill="${ink}">${value}</text>
  <path d="M90 ${y + 28}H710" stroke="#dfe6ea" stroke-width="2"/>`

/** Amounts are in yen. */
export function drawDutyPaper(parcel: string, paid = '0', real = '0') {
  const yen = (amount: string) => `${Number(amount).toLocaleString('en')}日元`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 1000" width="800" height="1000">
    <rect width="800" height="1000" fill="#fbfaf4"/>
    <rect x="36" y="36" width="728" height="928" fill="none" stroke="#b9c6cd" stroke-width="3"/>
    <text x="400" y="150" text-anchor="middle" ${font} font-weight="700" font-size="46" letter-spacing="4" fill="${ink}">进境物品缴税凭证</text>
    ${row('包裹编号', parcel, 270)}${row('预缴税金', yen(paid), 360)}${row('实际税金', yen(real), 450)}${row('差额', yen(String(Number(real) - Number(paid))), 540)}
    <g transform="rotate(-12 590 790)" fill="none" stroke="#d8463c" opacity=".8">
      <circle cx="590" cy="790" r="110" stroke-width="7"/>
      <path fill="#d8463c" stroke="none" d="m590 744 11 27 29 2-22 19 7 28-25-15-25 15 7-28-22-19 29-2z"/>
      <text x="590" y="862" text-anchor="middle" ${font} font-size="26" font-weight="700" fill="#d8463c" stroke="none">海关征税专用</text>
    </g></svg>`
}
