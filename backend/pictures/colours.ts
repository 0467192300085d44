import type { Bitmap } from './bitmap.ts'

/** The colours that goods can have, each with one shade for the shadows, one for the body and one for the lights. */
export const colours = {
  black: ['#08080a', '#3a3b40', '#a2a4ab'],
  white: ['#5f6671', '#c9cfd7', '#f3f5f8'],
  grey: ['#3c3f45', '#a4a8ae', '#eceef0'],
  red: ['#5a0612', '#cf2233', '#ff9a94'],
  pink: ['#a8446a', '#f49bb5', '#ffe6ee'],
  blue: ['#0c2766', '#2f66c8', '#a5c8ff'],
  navy: ['#0b1230', '#2b3a63', '#8fa2cf'],
  green: ['#12351f', '#4a8c5c', '#bfe5c6'],
  yellow: ['#8a5a00', '#f0c23c', '#fff2b8'],
  beige: ['#7a5c3a', '#d9bf9b', '#fff4e2'],
  brown: ['#2c1608', '#8a5a38', '#dfb48e'],
  purple: ['#2f1a5c', '#8a62c2', '#dcc8f7'],
} as const

/** Other editions of many-coloured things. All colours move around the colour circle by so many degrees. */
const editions = { spring: 75, summer: 150, autumn: 215, winter: 290 }

export type Colour = keyof typeof colours
/** How a drawing can be recoloured: in one colour, or with all of its own colours moved. */
export type Tint = Colour | keyof typeof editions

export const isTint = (word: string): word is Tint => word in colours || word in editions

const channels = (hex: string) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16))

/** Gives a drawing other colours and leaves its lights and shadows. */
export const dye = (drawing: Bitmap, tint: Tint): Bitmap =>
  tint in editions ? turnColours(drawing, editions[tint as keyof typeof editions]) : paint(drawing, colours[tint as Colour])

/** Moves all colours of a drawing around the colour circle. Each stays as bright as it was. */
function turnColours({ data, ...size }: Bitmap, degrees: number): Bitmap {
  const [sin, cos] = [Math.sin((degrees * Math.PI) / 180), Math.cos((degrees * Math.PI) / 180)]
  const rows = [
    [0.213 + cos * 0.787 - sin * 0.213, 0.715 - cos * 0.715 - sin * 0.715, 0.072 - cos * 0.072 + sin * 0.928],
    [0.213 - cos * 0.213 + sin * 0.143, 0.715 + cos * 0.285 + sin * 0.14, 0.072 - cos * 0.072 - sin * 0.283],
    [0.213 - cos * 0.213 - sin * 0.787, 0.715 - cos * 0.715 + sin * 0.715, 0.072 + cos * 0.928 + sin * 0.072],
  ] as const
  const turned = new Uint8ClampedArray(data)
  for (let at = 0; at < data.length; at += 4) {
    const [red, green, blue] = data.subarray(at, at + 3) as unknown as [number, number, number]
    for (const [channel, [ofRed, ofGreen, ofBlue]] of rows.entries())
      turned[at + channel] = Math.min(data[at + 3] as number, red * ofRed + green * ofGreen + blue * ofBlue)
  }
  return { ...size, data: turned }
}

function paint({ data, ...size }: Bitmap, tones: readonly string[]): Bitmap {
  const [dark = [], body = [], light = []] = tones.map(channels)
  const dyed = new Uint8ClampedArray(data.length)
  for (let at = 0; at < data.length; at += 4) {
    const opacity = data[at + 3] as number
    const brightness =
      opacity && ((data[at] as number) * 0.3 + (data[at + 1] as number) * 0.59 + (data[at + 2] as number) * 0.11) / opacity
    const [from, to, share] = brightness < 0.5 ? [dark, body, brightness * 2] : [body, light, brightness * 2 - 1]
    for (let channel = 0; channel < 3; channel++) {
      const value = (from[channel] as number) * (1 - share) + (to[channel] as number) * share
      dyed[at + channel] = (value * opacity) / 255
    }
    dyed[at + 3] = opacity
  }
  return { ...size, data: dyed }
}
