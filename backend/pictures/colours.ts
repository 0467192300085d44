import type { Bitmap } from './bitmap.ts'

/** Colours that goods come in: what stands for their shadows, their body and their lights. */
export const colours = {
  black: ['#08080a', '#3a3b40', '#a2a4ab'],
  white: ['#767a82', '#e2e4e8', '#ffffff'],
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
export type Colour = keyof typeof colours

const channels = (hex: string) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16))

/** Gives a drawing another colour and leaves its lights and shadows. */
export function dye({ data, ...size }: Bitmap, colour: Colour): Bitmap {
  const [dark = [], body = [], light = []] = colours[colour].map(channels)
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
