import { asset, font } from './logos.ts'

const ink = '#7c1111'

const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${body}</svg>`

/** What the daily check-in is made of: its `ground` and `title`, and the token of a day, named after its points, `coupon` or `any`. */
export function drawDay(name: string, state: string | undefined): string | undefined {
  if (name === 'ground') return drawGround()
  if (name === 'title') return drawTitle()
  return drawToken(name, state === 'done')
}

const drawTitle = () =>
  svg(208, 50, `<text x="0" y="41" textLength="204" ${font} font-weight="900" font-size="48" fill="${ink}">每日签到</text>`)

const drawGround = () =>
  svg(
    732,
    400,
    `<linearGradient id="g" x2=".6" y2="1"><stop stop-color="#ffd9c2"/><stop offset="1" stop-color="#fff3e6"/></linearGradient>
    <rect width="732" height="400" fill="url(#g)"/><g fill="#fff" opacity=".35"><circle cx="690" cy="20" r="150"/><circle cx="690" cy="20" r="90"/><circle cx="20" cy="400" r="120"/></g>`,
  )

function drawToken(name: string, isDone: boolean) {
  const isCoupon = name === 'coupon'
  const [above, below] = isDone ? ['#ffe6d2', '#ffe6d2'] : isCoupon ? ['#ff7a5c', '#f2453d'] : ['#fffdf6', '#ffedc4']
  const writing = isDone ? '#d08d69' : isCoupon ? '#fff' : '#a8590c'
  const tick = `<circle cx="52" cy="48" r="25" fill="#f79a66"/><path d="M41 49l8 8 15-17" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>`
  const thing = `<image href="${asset(isCoupon ? '1f381' : '1fa99')}" x="21" y="14" width="62" height="62"/>`
  return svg(
    104,
    128,
    `<linearGradient id="g" x2="0" y2="1"><stop stop-color="${above}"/><stop offset="1" stop-color="${below}"/></linearGradient>
    <rect x="1" y="1" width="102" height="126" rx="20" fill="url(#g)" stroke="#fff" stroke-opacity=".7" stroke-width="2"/>${isDone ? tick : thing}
    <text x="52" y="109" text-anchor="middle" ${font} font-weight="800" font-size="26" fill="${writing}">${isDone ? '已领' : isCoupon ? '礼券' : name === 'any' ? '奖励' : `+${name}`}</text>`,
  )
}
