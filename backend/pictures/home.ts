import { drawBanner } from './banners.ts'
import { asset, font } from './logos.ts'

interface Tile {
  title: string
  line: string
  /** Of the ground, from the upper left, and of the writing. */
  colours: [from: string, to: string, ink: string]
  /** Code of an emoji. */
  thing: string
}

export const tiles: Record<string, Tile> = {
  newyear: { title: '新年特辑', line: '福袋 年货 灯笼', colours: ['#ffe6e0', '#ffbdb0', '#8f1f1f'], thing: '1f9e7' },
  spring: { title: '樱花季', line: '和服 浴衣 花见', colours: ['#fff0f4', '#ffc6d6', '#8c2747'], thing: '1f338' },
  summer: { title: '夏日祭', line: '浴衣 风铃 团扇', colours: ['#e4ecff', '#b9c6ff', '#27307a'], thing: '1f390' },
  autumn: { title: '秋日读书', line: '漫画 画集 文库本', colours: ['#fdf0d8', '#f3c58c', '#6b3411'], thing: '1f341' },
  camera: { title: '胶片时光', line: '每台都试过快门', colours: ['#f6ecdf', '#e3cba9', '#4d3118'], thing: '1f4f7' },
  vinyl: { title: '昭和旋律', line: '黑胶 磁带 老音响', colours: ['#ffe9e0', '#ffc3ad', '#7a2f1c'], thing: '1f4fb' },
  outdoor: { title: '去山里过周末', line: '帐篷 营灯 咖啡', colours: ['#e2f3ea', '#b5dcc7', '#143d2a'], thing: '1f3d5' },
  toys: { title: '毛绒收容所', line: '软软的 都带走', colours: ['#fdeef3', '#f8c9d8', '#7c2745'], thing: '1f9f8' },
  watch: { title: '拨慢一点', line: '机械表 怀表 座钟', colours: ['#e9eefc', '#bfcdf3', '#1d2e63'], thing: '231a' },
}

const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice">${body}</svg>`

const ground = ([from, to]: string[], turn = 'x2="1" y2="1"') =>
  `<linearGradient id="ground" ${turn}><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/** The way to a theme: half as wide as the page. */
export function drawTile(name: string) {
  const tile = tiles[name]
  if (!tile) return undefined
  const [, , ink] = tile.colours
  return svg(
    344,
    200,
    `${ground(tile.colours)}<rect width="344" height="200" fill="url(#ground)"/>
    <circle cx="270" cy="136" r="92" fill="#fff" opacity=".32"/>
    <ellipse cx="272" cy="182" rx="46" ry="7" fill="#000" opacity=".12"/><image href="${asset(tile.thing)}" x="208" y="60" width="126" height="126"/>
    <text x="24" y="54" ${font} font-weight="700" font-size="31" fill="${ink}">${tile.title}</text>
    <text x="24" y="88" ${font} font-weight="500" font-size="22" fill="${ink}" opacity=".7">${tile.line}</text>`,
  )
}

/** A banner as a card: with round corners, and room beside it. */
export function drawHero(name: string) {
  const banner = drawBanner(name)
  return (
    banner &&
    svg(
      750,
      294,
      `<clipPath id="card"><rect x="30" width="690" height="294" rx="24"/></clipPath><g clip-path="url(#card)"><g transform="translate(30 0) scale(.92)">${banner}</g></g>`,
    )
  )
}

const steps = [
  { colours: ['#eee6ff', '#d3bffa'], things: ['1f4f1', '1f45f'] },
  { colours: ['#e3f0ff', '#b9d6f7'], things: ['1f4e6', '1f50d'] },
  { colours: ['#fff0d9', '#ffd69c'], things: ['1f69a', '1f381'] },
]

/** One of the three steps from a marketplace in Japan to the buyer's home. */
export function drawStep(number: string | undefined) {
  const step = steps[Number(number) - 1]
  if (!step) return undefined
  const [large = '', small = ''] = step.things.map(asset)
  return svg(
    218,
    176,
    `${ground(step.colours)}<rect width="218" height="176" fill="url(#ground)"/>
    <text x="16" y="52" ${font} font-weight="800" font-size="46" fill="#fff" opacity=".95">${number}</text>
    <ellipse cx="112" cy="150" rx="56" ry="7" fill="#000" opacity=".1"/>
    <image href="${large}" x="54" y="36" width="116" height="116"/><image href="${small}" x="140" y="84" width="62" height="62"/>`,
  )
}

/** What stands behind the countdown of a sale. */
export const drawSaleHeading = () =>
  svg(
    750,
    104,
    `${ground(['#ffddd3', '#fff4ef'], 'x2="0" y2="1"')}<rect width="750" height="104" fill="url(#ground)"/>
    <image href="${asset('26a1')}" x="26" y="30" width="46" height="46"/>
    <text x="78" y="67" ${font} font-weight="800" font-size="36" fill="#c22a20">限时抢购</text>`,
  )
