import { drawBanner } from './banners.ts'
import { asset, font, image } from './logos.ts'

interface Tile {
  title: string
  line: string
  /** The name of a thing, or the code of an emoji. */
  thing: string
}

export const tiles: Record<string, Tile> = {
  newyear: { title: '新年特辑', line: '福袋 年货 灯笼', thing: '1f9e7' },
  spring: { title: '樱花季', line: '和服 浴衣 和伞', thing: 'kimono' },
  summer: { title: '夏日祭', line: '浴衣 风铃 灯笼', thing: 'furin' },
  autumn: { title: '秋日读书', line: '漫画 画集 文库本', thing: 'manga_cat' },
  camera: { title: '胶片时光', line: '老相机 镜头 放映机', thing: 'cam_silver' },
  vinyl: { title: '昭和旋律', line: '黑胶 磁带 老音响', thing: 'boombox' },
  outdoor: { title: '去山里过周末', line: '帐篷 营灯 咖啡', thing: 'tipi' },
  toys: { title: '毛绒收容所', line: '小熊 海豹 刺猬', thing: 'bear' },
  watch: { title: '拨慢一点', line: '机械表 怀表 座钟', thing: 'w_seiko' },
}

const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice">${body}</svg>`

export function drawTile(name: string) {
  const tile = tiles[name]
  if (!tile) return undefined
  return svg(
    337,
    132,
    `<rect width="337" height="132" fill="#f7f7f9"/>
    <text x="24" y="60" ${font} font-weight="500" font-size="28" fill="#191919">${tile.title}</text>
    <text x="24" y="96" ${font} font-size="24" fill="#6e6e6e">${tile.line}</text>
    ${image(tile.thing, 236, 24, 84)}`,
  )
}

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

const steps = ['1f4f1', '1f4e6', '1f69a']

export function drawStep(number: string | undefined) {
  const index = Number(number) - 1
  const thing = steps[index]
  if (!thing) return undefined
  const line = (from: number, to: number) => `<path d="M${from} 58H${to}" stroke="#ccc" stroke-width="4" stroke-dasharray="4 6"/>`
  return svg(
    230,
    116,
    `${index ? line(0, 43) : ''}${steps[index + 1] ? line(187, 230) : ''}
    <circle cx="115" cy="58" r="56" fill="#f7f7f9"/><image href="${asset(thing)}" x="77" y="20" width="76" height="76"/>`,
  )
}
