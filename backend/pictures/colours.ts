/** Each has a dark, a medium and a light shade. */
export const colours = {
  black: ['#08080a', '#3a3b40', '#a2a4ab'],
  white: ['#67696c', '#d5d4d1', '#ffffff'],
  grey: ['#3c3f45', '#a4a8ae', '#eceef0'],
  red: ['#3a0a0f', '#9c2b33', '#e0a09a'],
  pink: ['#7d4a50', '#d6a6a4', '#f8e8e4'],
  blue: ['#16263c', '#54779c', '#c4d8ea'],
  navy: ['#0b1230', '#2b3a63', '#8fa2cf'],
  green: ['#1b2a1c', '#5c7153', '#cdd9c2'],
  beige: ['#7a5c3a', '#d9bf9b', '#fff4e2'],
  brown: ['#2c1608', '#8a5a38', '#dfb48e'],
} as const
export type Colour = keyof typeof colours

const channels = (hex: string) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16))

const share = (value: number, none: number, all: number) => Math.min(1, Math.max(0, (value - none) / (all - none)))

const sectors = 24
const sector = 360 / sectors

function measureColours(pixels: Uint8Array) {
  const count = pixels.length / 4
  /** Hues are in degrees. Strengths, which are 0 for grey, and brightness are up to 1. */
  const [hues, strengths, brightness] = [new Float32Array(count), new Float32Array(count), new Float32Array(count)]
  for (let point = 0; point < count; point++) {
    const red = pixels[point * 4] as number
    const green = pixels[point * 4 + 1] as number
    const blue = pixels[point * 4 + 2] as number
    const most = Math.max(red, green, blue)
    const range = most - Math.min(red, green, blue)
    brightness[point] = (red * 0.3 + green * 0.59 + blue * 0.11) / 255
    if (!range) continue
    const sixths = most === red ? (green - blue) / range : most === green ? 2 + (blue - red) / range : 4 + (red - green) / range
    hues[point] = (sixths * 60 + 360) % 360
    strengths[point] = range / most
  }
  return { hues, strengths, brightness }
}

/** How much of a colour is visible, from 0 for nearly black to 1. */
const visible = (brightness: number) => share(brightness, 0.1, 0.3)

/** Returns nothing if the thing is mostly black, white or grey. */
function mainColour(pixels: Uint8Array, { hues, strengths, brightness }: ReturnType<typeof measureColours>) {
  const [weights, turns, counts] = [new Float32Array(sectors), new Float32Array(sectors), new Float32Array(sectors)]
  let coloured = 0
  let black = 0
  let all = 0
  for (const [point, full] of strengths.entries()) {
    if ((pixels[point * 4 + 3] as number) < 230) continue
    const strength = full * visible(brightness[point] as number)
    all++
    if (strength < 0.15) {
      if (full < 0.2 && (brightness[point] as number) < 0.35) black++
      continue
    }
    coloured++
    const hue = hues[point] as number
    const index = Math.floor(hue / sector)
    weights[index] = (weights[index] as number) + strength
    turns[index] = (turns[index] as number) + strength * hue
    counts[index] = (counts[index] as number) + 1
  }
  if (coloured < all * 0.3 || coloured < black) return undefined
  const main = weights.indexOf(Math.max(...weights))
  const weight = weights[main] as number
  return { hue: (turns[main] as number) / weight, strength: weight / (counts[main] as number) }
}

/** The average strength of the greyish pixels, since a grey coat may be slightly blue. */
function tintOf(pixels: Uint8Array, { strengths, brightness }: ReturnType<typeof measureColours>) {
  const greyish = strengths
    .map((strength, point) => strength * visible(brightness[point] as number))
    .filter((strength, point) => strength < 0.3 && (pixels[point * 4 + 3] as number) >= 230)
  return greyish.reduce((sum, strength) => sum + strength, 0) / (greyish.length || 1)
}

/**
 * Changes the main colour of a thing in `pixels`, which has red, green, blue and opacity for each. Parts in other colours stay as
 * they are, such as soles, prints and metal.
 */
export function dye(pixels: Uint8Array, colour: Colour) {
  const looks = measureColours(pixels)
  const main = mainColour(pixels, looks)
  const tint = main ? 0 : tintOf(pixels, looks)
  let sum = 0
  let count = 0
  /** How much of the new colour each pixel gets. The thing's shadow gets none. */
  const amounts = looks.strengths.map((strength, point) => {
    const opacity = pixels[point * 4 + 3] as number
    if (!opacity) return 0
    const bright = looks.brightness[point] as number
    const seen = strength * visible(bright)
    const turn = main ? Math.abs((((looks.hues[point] as number) - main.hue + 540) % 360) - 180) : 0
    // The weaker a colour is, the less its hue counts.
    const away = turn * share(strength, 0, 0.3)
    const likeness = main
      ? (1 - share(away, 22, 40)) * share(strength, main.strength * 0.15, main.strength * 0.4) * share(bright, 0.03, 0.1)
      : 1 - share(seen, tint + 0.15, tint + 0.35)
    const amount = likeness * Math.max(share(opacity, 150, 250), share(bright, 0.1, 0.4))
    sum += amount * bright
    count += amount
    return amount
  })
  const usual = sum / count
  const [dark = [], body = [], light = []] = colours[colour].map(channels)
  for (const [point, amount] of amounts.entries()) {
    if (!amount) continue
    const bright = looks.brightness[point] as number
    const isShade = bright < usual
    const position = isShade ? bright / usual : (bright - usual) / (1.01 - usual)
    const [from, to] = isShade ? [dark, body] : [body, light]
    // Nearly black parts of a bright thing, such as the lining of a coat, stay dark.
    const depth = isShade && usual > 0.4 ? share(position, 0.12, 0.5) : 1
    for (let channel = 0; channel < 3; channel++) {
      const at = point * 4 + channel
      const dyed = ((from[channel] as number) * (1 - position) + (to[channel] as number) * position) * depth
      pixels[at] = (pixels[at] as number) * (1 - amount) + dyed * amount
    }
  }
}
