import { newcomerCoupon } from '../../catalogue/prices/coupons.ts'
import { freeShippingFrom } from '../../catalogue/prices/fees.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { font, image } from './logos.ts'

interface Banner {
  title: string
  line: string
  colours: [from: string, to: string, ink: string]
  /** The names of things or the codes of emojis: the first is the largest. */
  things: [string, string, string]
  weather?: 'petals' | 'rays'
}

const banners: Record<string, Banner> = {
  newyear: {
    title: '日本新年福袋',
    line: '百家店铺 限量抢先订',
    colours: ['#e2322e', '#ff7a45', '#fff'],
    things: ['1f9e7', '1f38d', '1fa99'],
    weather: 'rays',
  },
  tea: {
    title: '一盏日本茶',
    line: '宇治抹茶 手作茶器',
    colours: ['#dfeacb', '#b5cf92', '#2f4a24'],
    things: ['tetsubin', 'matchatin', 'teabowl'],
  },
  anime: {
    title: '动漫周边周',
    line: '手办 吧唧 复制原画',
    colours: ['#6a3df0', '#f277c6', '#fff'],
    things: ['tinrobot', 'badges', 'joypad_red'],
    weather: 'rays',
  },
  camera: {
    title: '胶片时光',
    line: '老相机 8毫米摄影机',
    colours: ['#2a2622', '#8a6a4a', '#fff3df'],
    things: ['cam_silver', 'cam_once', 'cine8'],
  },
  auction: {
    title: '今晚截拍',
    line: '1日元起拍 手快有手慢无',
    colours: ['#191b24', '#42338a', '#fff'],
    things: ['kutani', 'w_seiko', 'pocketwatch'],
    weather: 'rays',
  },
  spring: {
    title: '樱花季限定',
    line: '只在这个春天',
    colours: ['#ffe3ea', '#ffb4c8', '#8c2747'],
    things: ['kimono', '1f338', 'sensu'],
    weather: 'petals',
  },
  summer: {
    title: '夏日祭',
    line: '浴衣 风铃 灯笼',
    colours: ['#1d2a6b', '#7b5be0', '#fff'],
    things: ['furin', 'chochin', 'yukata'],
    weather: 'rays',
  },
  autumn: {
    title: '秋日读书',
    line: '漫画 画集 一杯热茶',
    colours: ['#fbe3bd', '#e79c5c', '#5b2a10'],
    things: ['manga_cat', 'book_rain', 'mingeimug'],
    weather: 'petals',
  },
  vinyl: {
    title: '昭和旋律',
    line: 'City Pop 黑胶与老音响',
    colours: ['#ff8f6b', '#7b3fa0', '#fff'],
    things: ['lp_city', 'boombox', 'cassettes'],
  },
  outdoor: {
    title: '去山里过周末',
    line: '帐篷 营灯 保温杯',
    colours: ['#cfe9d8', '#5fa883', '#143d2a'],
    things: ['tipi', 'campinglamp', 'thermos'],
  },
  beauty: {
    title: '药妆囤货清单',
    line: `满${inYen(freeShippingFrom)}免日本运费`,
    colours: ['#fff0ec', '#ffc9bf', '#8a3324'],
    things: ['lotion', 'lip_red', 'handmirror'],
  },
  shipping: {
    title: '合单一起寄',
    line: '首重只付一次',
    colours: ['#e6ddfb', '#d6c7f8', '#191919'],
    things: ['1f4e6', '2708', '1f381'],
  },
  newcomer: {
    title: '新人见面礼',
    line: `先领${newcomerCoupon.value}日元 再下第一单`,
    colours: ['#ffef9f', '#ffc83a', '#6b3d00'],
    things: ['1f381', '1f389', '1f380'],
    weather: 'rays',
  },
}

/** The texts on a banner, such as `hero-tea` or `banner-tea-slim`. */
export function bannerWords(drawing: string) {
  const { title, line } = banners[drawing.split('-')[1] ?? ''] ?? {}
  return title && `${title}，${line}`
}

/** `below` is the distance from the middle of the banner down to the text's baseline. */
interface TextLayout {
  size: number
  below: number
}

/** Banners are 750 wide. */
interface Layout {
  height: number
  title: TextLayout
  line?: TextLayout
}

const usualLayout: Layout = { height: 320, title: { size: 58, below: -8 }, line: { size: 28, below: 44 } }
const layouts: Record<string, Layout> = {
  slim: { height: 200, title: { size: 46, below: -4 }, line: { size: 24, below: 36 } },
  strip: { height: 139, title: { size: 46, below: -4 }, line: { size: 24, below: 36 } },
  // Shown so small that it has only a headline.
  line: { height: 262, title: { size: 66, below: 24 } },
}

export function drawBanner(name: string, shape = ''): string | undefined {
  const banner = banners[name]
  if (!banner) return undefined
  return shape === 'tall' ? drawTall(banner) : drawWide(banner, layouts[shape] ?? usualLayout)
}

function drawWide(banner: Banner, { height, title, line }: Layout) {
  const [from, to, ink] = banner.colours
  const [large, left, right] = banner.things
  const middle = height / 2
  const side = height * 0.72
  const write = (text: string, { size, below }: TextLayout, weight: number) =>
    `<text x="48" y="${middle + below}" ${font} font-weight="${weight}" font-size="${size}" fill="${ink}">${text}</text>`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 ${height}" width="750" height="${height}" preserveAspectRatio="xMidYMid slice">
    <linearGradient id="g"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <rect width="750" height="${height}" fill="url(#g)"/>
    <circle cx="560" cy="${middle}" r="${height * 0.56}" fill="#fff" opacity=".16"/><circle cx="560" cy="${middle}" r="${height * 0.4}" fill="#fff" opacity=".16"/>
    ${banner.weather ? weather(banner.weather, height) : ''}
    ${image(large, 560 - side / 2, middle - side / 2 - 6, side)}${image(left, 408, middle, side * 0.52, -12)}${image(right, 630, middle - side * 0.1, side * 0.46, 14)}
    ${write(banner.title, title, 800)}${line ? write(banner.line, line, 500) : ''}</svg>`
}

/** Draws a banner for a list of items, marked as an advert. Its edges may be cut off, since the cards there differ in height. */
function drawTall({ title, line, colours: [from, to, ink], things }: Banner) {
  const [large, left, right] = things
  const write = (text: string, y: number, size: number, weight: number) =>
    `<text x="300" y="${y}" text-anchor="middle" ${font} font-weight="${weight}" font-size="${size}" fill="${ink}">${text}</text>`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 900" width="600" height="900" preserveAspectRatio="xMidYMid slice">
    <linearGradient id="g" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <path d="M0 0h600v900H0z" fill="url(#g)"/>
    <circle cx="300" cy="530" r="260" fill="#fff" opacity=".16"/><circle cx="300" cy="530" r="190" fill="#fff" opacity=".16"/>
    ${write(title, 160, 66, 800)}${write(line, 222, 34, 500)}
    ${image(large, 150, 350, 300)}${image(left, 85, 615, 150)}${image(right, 385, 615, 130)}
    ${write('广告', 840, 30, 500)}</svg>`
}

function weather(kind: NonNullable<Banner['weather']>, height: number) {
  if (kind === 'rays') {
    const rays = Array.from({ length: 12 }, (_, index) => `<path d="M0 0L900-48V48z" transform="rotate(${index * 30})"/>`)
    return `<g transform="translate(560 ${height / 2})" fill="#fff" opacity=".09">${rays.join('')}</g>`
  }
  const spots = Array.from({ length: 34 }, (_, index) => {
    const [x, y, size] = [330 + ((index * 137) % 420), (index * 89) % height, 3 + (index % 4) * 2]
    return `<ellipse cx="${x}" cy="${y}" rx="${size * 1.5}" ry="${size * 0.8}" transform="rotate(${index * 40} ${x} ${y})"/>`
  })
  return `<g fill="#fff" opacity=".6">${spots.join('')}</g>`
}
