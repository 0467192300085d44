import { readdirSync } from 'node:fs'
import { type Colour, colours, dyed } from './colours.ts'
import { flatGrounds, type Ground, grounds } from './grounds.ts'

/** What is on a picture, as its address says it: `1f45c-red-window-2` is a red handbag in the light of a window, its second view. */
export interface Subject {
  /** Emojis: the product, and what stands beside it. Each may have a colour of its own. */
  things: { code: string; colour?: Colour }[]
  ground: Ground
  view: number
  /** Width to height. */
  ratio: number
  /** As in an avatar: the thing fills the picture. */
  isFace: boolean
}

interface Cutout {
  href: string
  width: number
  height: number
}

/** Clothes, cards and the like lie or hang: they throw no shadow on a floor. */
const neverStand =
  /^(1f454|1f455|1f456|1f457|1f458|1f45a|1f9e[2-6]|1f452|1f0cf|1f3b4|1f4d[3-9]|1f4[db]a|1f58|1f5bc|270f|2702|1f484-|1f4c0|1f4bf|1f4dc|1f962|1f944|1f576|1f453|1f4ff|1f3ab|1f39f|1faa|2328|1f3a8)/

/** The ways in which one thing is photographed again: size, turn, place and side. */
const views = [
  { size: 0.64, turn: 0, x: 0, flip: false },
  { size: 0.92, turn: -6, x: 0.06, flip: false },
  { size: 0.6, turn: 5, x: -0.02, flip: true },
  { size: 1.25, turn: 8, x: -0.16, flip: true },
]

const face = { size: 0.86, turn: 0, x: 0, flip: false }

/** Loaded with the first photo, so that it costs nothing at the start. */
const library = async () => (await import('sharp')).default

const assets = 'node_modules/@lobehub/fluent-emoji-3d/assets'
const files = new Set(readdirSync(assets))

/** People are made of several codes, which addresses join with a lower line. */
function emojiFile(code: string) {
  const name = code.replaceAll('_', '-')
  const file = [`${name}.webp`, `${name}-fe0f.webp`].find((known) => files.has(known))
  return file && `${assets}/${file}`
}

const isColour = (word: string): word is Colour => word in colours
const isGround = (word: string): word is Ground => word in grounds

const shapes: Record<string, number> = { wide: 4 / 3, tall: 3 / 4 }

/** Reads the address of a picture. Nothing for one that names nothing known. */
export function subjectOf(name: string): Subject | undefined {
  const subject: Subject = { things: [], ground: 'studio', view: 0, ratio: 1, isFace: false }
  for (const word of name.split('-')) {
    const last = subject.things.at(-1)
    if (isColour(word) && last) last.colour = word
    else if (isGround(word)) subject.ground = word
    else if (shapes[word]) subject.ratio = shapes[word]
    else if (word === 'face') subject.isFace = true
    else if (/^\d$/.test(word)) subject.view = Number(word)
    else if (emojiFile(word)) subject.things.push({ code: word })
    else return undefined
  }
  return subject.things.length > 0 ? subject : undefined
}

/** Composes a picture as a shop would take it: on its ground, with its shadow. */
export async function takePhoto({ things, ground, view, ratio, isFace }: Subject, width: number): Promise<Uint8Array> {
  const sharp = await library()
  const height = 400 / ratio
  const pixels = { width, height: Math.round(width / ratio) }
  const look = isFace ? face : views[view % views.length]
  const [main, beside] = await Promise.all(things.slice(0, 2).map(async (thing) => ({ ...thing, ...(await cutout(thing.code)) })))
  if (!main || !look) throw new RangeError('a picture of nothing')
  const isFlat = flatGrounds.has(ground)
  const place = (thing: Cutout & { code: string; colour?: Colour }, size: number, x: number, base: number, turn: number) => {
    const lies = isFlat || neverStand.test(thing.code)
    const scale = (size * 400) / Math.max(thing.width, thing.height)
    const [w, h] = [thing.width * scale, thing.height * scale]
    const top = lies ? height * (base - 0.31) - h / 2 : height * base - h
    const floor = `<ellipse cx="${x + w * 0.05}" cy="${height * base - 2}" rx="${w * 0.6}" ry="${w * 0.08}" fill="url(#shade)"/>
      <ellipse cx="${x}" cy="${height * base - 3}" rx="${w * 0.44}" ry="${w * 0.03}" fill="url(#shade)"/>`
    const filter = thing.colour || lies ? `filter="url(#${thing.colour ?? 'plain'}${lies ? 'Lying' : ''})"` : ''
    const flip = look.flip ? `translate(${2 * x} 0) scale(-1 1)` : ''
    return `${lies ? '' : floor}<g transform="${flip} rotate(${lies ? turn : 0} ${x} ${top + h / 2})">
      <image href="${thing.href}" x="${x - w / 2}" y="${top}" width="${w}" height="${h}" ${filter}/></g>`
  }
  const x = 200 + look.x * 400
  const drawing = beside
    ? place(beside, look.size * 0.5, x + 108, 0.78, 12) + place(main, look.size * 0.92, x - 36, 0.82, look.turn - 4)
    : place(main, look.size, x, isFace ? 0.96 : look.size > 0.7 ? 0.9 : 0.82, look.turn)
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${pixels.width}" height="${pixels.height}" viewBox="0 0 400 ${height}">
    <radialGradient id="shade"><stop stop-color="#201512" stop-opacity=".5"/><stop offset=".5" stop-color="#201512" stop-opacity=".24"/><stop offset="1" stop-color="#201512" stop-opacity="0"/></radialGradient>
    ${filters(things.map((thing) => thing.colour))}${drawing}</svg>`
  const background = await groundPixels(ground, pixels.width, pixels.height)
  const photo = sharp(background, { raw: { ...pixels, channels: 3 } }).composite([{ input: Buffer.from(svg) }])
  return photo.webp({ quality: 78, effort: 2 }).toBuffer()
}

function filters(used: (Colour | undefined)[]) {
  const frame = 'x="-.2" y="-.2" width="1.4" height="1.4" color-interpolation-filters="sRGB"'
  const shadow = (
    source: string,
  ) => `<feGaussianBlur in="SourceAlpha" stdDeviation="7"/><feOffset dx="5" dy="8" result="blurred"/>
    <feFlood flood-color="#241a14" flood-opacity=".42"/><feComposite in2="blurred" operator="in" result="shadow"/>
    <feMerge><feMergeNode in="shadow"/><feMergeNode in="${source}"/></feMerge>`
  const own = [...new Set(used)].map((colour) =>
    colour
      ? `<filter id="${colour}" ${frame}>${dyed(colour)}</filter><filter id="${colour}Lying" ${frame}>${dyed(colour)}${shadow('dyed')}</filter>`
      : '',
  )
  return `<filter id="plainLying" ${frame}>${shadow('SourceGraphic')}</filter>${own.join('')}`
}

const remembered = <Value>(make: (key: string) => Promise<Value>) => {
  const made = new Map<string, Promise<Value>>()
  return (key: string) => {
    const known = made.get(key) ?? make(key)
    made.set(key, known)
    return known
  }
}

/** An emoji without the empty margin around it. */
const cutout = remembered(async (code): Promise<Cutout> => {
  const sharp = await library()
  const trimmed = sharp(emojiFile(code)).trim({ background: '#0000', threshold: 12 }).png({ compressionLevel: 1 })
  const { data, info } = await trimmed.toBuffer({ resolveWithObject: true })
  return { href: `data:image/png;base64,${data.toString('base64')}`, width: info.width, height: info.height }
})

const drawnGround = remembered(async (key) => {
  const sharp = await library()
  const [ground, width, height] = key.split(' ') as [Ground, string, string]
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 400 400" preserveAspectRatio="xMidYMid slice">${grounds[ground]}</svg>`
  return sharp(Buffer.from(svg)).removeAlpha().raw().toBuffer()
})
const groundPixels = (ground: Ground, width: number, height: number) => drawnGround(`${ground} ${width} ${height}`)
