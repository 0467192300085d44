import { asset, font, svg } from './logos.ts'

const ink = '#191919'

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
    `<rect width="732" height="400" fill="#fff7cf"/><g fill="#fff" opacity=".4"><circle cx="690" cy="20" r="150"/><circle cx="690" cy="20" r="90"/></g>`,
  )

function drawToken(name: string, isDone: boolean) {
  const isCoupon = name === 'coupon'
  const tick = `<circle cx="52" cy="48" r="25" fill="#137c4a"/><path d="M41 49l8 8 15-17" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>`
  const thing = `<image href="${asset(isCoupon ? '1f381' : '1fa99')}" x="21" y="14" width="62" height="62"/>`
  return svg(
    104,
    128,
    `<rect width="104" height="128" rx="20" fill="#fff" opacity="${isDone ? 0.5 : 1}"/>${isDone ? tick : thing}
    <text x="52" y="109" text-anchor="middle" ${font} font-weight="800" font-size="26" fill="${isDone ? '#6e6e6e' : ink}">${isDone ? '已领' : isCoupon ? '礼券' : name === 'any' ? '奖励' : `+${name}`}</text>`,
  )
}
