import { pointsFor } from '../../catalogue/activities/pointsFor.ts'
import { welcomeBack } from '../../catalogue/prices/coupons.ts'
import { asset, font } from './logos.ts'

interface Poster {
  title: string
  line: string
  button: string
  worth: [figure: string, unit: string, purpose: string]
  /** The code of the emoji at the edge. */
  thing: string
}

const posters: Record<string, Poster> = {
  welcome: {
    title: '见面有礼',
    line: '送您一张国际运费券',
    button: '立即领取',
    worth: [`${welcomeBack.value}`, '日元', '国际运费可用'],
    thing: '1f381',
  },
  given: {
    title: '领取成功',
    line: '已放进「我的优惠券」',
    button: '去看看',
    worth: [`${welcomeBack.value}`, '日元', '30天内有效'],
    thing: '1f389',
  },
  share: {
    title: '晒单得积分',
    line: '说说您收到的好物',
    button: '去晒单',
    worth: [`${pointsFor.post}`, '积分', '审核后到账'],
    thing: '1f4f8',
  },
}

export function drawPoster(name: string): string | undefined {
  const poster = posters[name]
  if (!poster) return undefined
  const { title, line, button, worth, thing } = poster
  const text = (words: string, x: number, y: number, size: number, fill: string, weight: number, more = 'text-anchor="middle"') =>
    `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${fill}" ${font} ${more}>${words}</text>`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 620 760" width="620" height="760">
    <linearGradient id="card" x2=".4" y2="1"><stop stop-color="#9a4df2"/><stop offset="1" stop-color="#5f0fc9"/></linearGradient>
    <linearGradient id="pill" y2="1" x2="0"><stop stop-color="#fff27a"/><stop offset="1" stop-color="#ffdf00"/></linearGradient>
    <clipPath id="edge"><rect y="110" width="620" height="650" rx="40"/></clipPath>
    <g clip-path="url(#edge)"><path d="M0 0h620v760H0z" fill="url(#card)"/>
    <circle cx="520" cy="200" r="170" fill="#fff" opacity=".07"/><circle cx="90" cy="690" r="130" fill="#fff" opacity=".06"/></g>
    ${text(title, 56, 236, 60, '#fff', 800, '')}
    ${text(line, 58, 290, 28, '#eadbff', 500, '')}
    <image href="${asset(thing)}" x="380" y="10" width="220" height="220" transform="rotate(8 490 120)"/>
    <path d="M76 340h468a20 20 0 0 1 20 20v62a24 24 0 0 0 0 48v62a20 20 0 0 1-20 20H76a20 20 0 0 1-20-20v-62a24 24 0 0 0 0-48v-62a20 20 0 0 1 20-20z" fill="#fffdf4"/>
    <path d="M372 366v162" stroke="#d9c6f5" stroke-width="3" stroke-dasharray="8 9"/>
    ${text(`${worth[0]}<tspan font-size="30" dx="8">${worth[1]}</tspan>`, 218, 478, 96, '#7700d9', 800)}
    ${text(worth[2], 456, 455, 23, '#6e6e6e', 500)}
    <rect x="110" y="610" width="400" height="88" rx="44" fill="url(#pill)"/>
    ${text(button, 310, 666, 34, '#4b0a8c', 700)}
  </svg>`
}
