import { readFileSync } from 'node:fs'
import { emojiFile, thingFile } from '../subject.ts'

export const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${body}</svg>`

export const font = `font-family="'PingFang SC','Noto Sans CJK SC','Microsoft YaHei','Noto Sans SC',sans-serif"`

export const asset = (name: string) => {
  const file = thingFile(name) ?? emojiFile(name)
  if (!file) throw new RangeError(`there is no picture of ${name}`)
  return `data:image/webp;base64,${readFileSync(file).toString('base64')}`
}

/**
 * Draws a thing or emoji into a square of a drawing. Things are drawn larger, since they have space around them. Only emojis are
 * turned, since things have a shadow.
 */
export function image(name: string, x: number, y: number, side: number, turn = 0) {
  const edge = thingFile(name) ? side * 0.2 : 0
  const place = `x="${x - edge}" y="${y - edge}" width="${side + 2 * edge}" height="${side + 2 * edge}"`
  const turned = turn && !edge ? ` transform="rotate(${turn} ${x + side / 2} ${y + side / 2})"` : ''
  const shadow = edge
    ? ''
    : `<ellipse cx="${x + side / 2}" cy="${y + side * 0.98}" rx="${side * 0.36}" ry="${side * 0.05}" fill="#000" opacity=".16"/>`
  return `${shadow}<image href="${asset(name)}" ${place}${turned}/>`
}

interface Mark {
  /** One to four letters. */
  letters: string
  colour: string
  ink?: string
}

const widthOfLetter = (letters: string) => (/[^\x20-\x7e]/.test(letters) ? 1 : 0.62)

const lettersOf = ({ letters, ink = '#fff' }: Mark, x: number, y: number, room: number) => {
  const size = Math.min(room * 0.82, room / (letters.length * widthOfLetter(letters)))
  return `<text x="${x}" y="${y + size * 0.36}" text-anchor="middle" ${font} font-weight="800" font-size="${size}" fill="${ink}">${letters}</text>`
}

/** The width of a name in Chinese letters. A Latin capital is about three quarters as wide. */
const widthOf = (name: string) => name.length * (/[^\x20-\x7e]/.test(name) ? 1 : 0.78)
const nameSize = (name: string, largest: number, space: number) => Math.min(largest, space / widthOf(name))

export const icon = (mark: Mark) =>
  svg(
    120,
    120,
    `<linearGradient id="g" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".22"/><stop offset="1" stop-color="#000" stop-opacity=".08"/></linearGradient>
    <rect width="120" height="120" rx="27" fill="${mark.colour}"/><rect width="120" height="120" rx="27" fill="url(#g)"/>${lettersOf(mark, 60, 60, 78)}`,
  )

/** For the lower right corner of a picture. */
export const badge = ({ letters, colour, ink = '#fff' }: Mark) => {
  const size = 22
  const width = Math.max(40, letters.length * size * widthOfLetter(letters) + 18)
  return svg(
    width,
    34,
    `<path d="M12 0h${width - 12}v34H0V12A12 12 0 0 1 12 0z" fill="${colour}"/>
    <text x="${width / 2 + 1}" y="${17 + size * 0.36}" text-anchor="middle" ${font} font-weight="800" font-size="${size}" fill="${ink}">${letters}</text>`,
  )
}

/** Draws the logo and the name side by side, for wide places. */
export const plate = (mark: Mark, name: string) =>
  svg(
    300,
    120,
    `<rect width="300" height="120" rx="16" fill="${mark.colour}"/><rect x="18" y="24" width="72" height="72" rx="18" fill="#fff" fill-opacity=".18"/>
    ${lettersOf(mark, 54, 60, 50)}<text x="106" y="72" ${font} font-weight="700" font-size="${nameSize(name, 34, 178)}" fill="${mark.ink ?? '#fff'}">${name}</text>`,
  )

/** Draws the logo and the name in one line, for the top of a page. */
export const wordmark = (mark: Mark, name: string) => {
  const size = nameSize(name, 28, 180)
  const width = 94 + size * widthOf(name)
  return svg(
    width,
    64,
    `<rect width="${width}" height="64" rx="32" fill="${mark.colour}"/><circle cx="34" cy="32" r="24" fill="#fff" fill-opacity=".2"/>
    ${lettersOf(mark, 34, 32, 34)}<text x="70" y="42" ${font} font-weight="700" font-size="${size}" fill="${mark.ink ?? '#fff'}">${name}</text>`,
  )
}
