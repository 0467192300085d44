import { parseHexColor } from '~/api/client/color'

/**
 * The colours of the title bar, from the link that opened the page: `color` is the background, and the letters are white unless
 * `bar` is 1. Unreadable letters get the other colour.
 */
export function barStyle({ color, bar = '1' }: Record<string, string> = {}) {
  const background = parseHexColor(color) ?? '#ffffff'
  const onWhite = 1.05 / (luminanceOf(background) + 0.05)
  const onInk = (luminanceOf(background) + 0.05) / (luminanceOf('#191919') + 0.05)
  const isWhite = bar === '1' ? onInk < 3 : onWhite >= 3
  return { background, letters: isWhite ? 'text-white' : '' }
}

/** The luminance of a colour on white paper, from 0 to 1, from which the contrast of a text is calculated. */
function luminanceOf(hex: string) {
  const [red = 0, green = 0, blue = 0, alpha = 1] = (hex.match(/\w\w/g) ?? []).map((digits) => Number.parseInt(digits, 16) / 255)
  const [r = 0, g = 0, b = 0] = [red, green, blue]
    .map((value) => value * alpha + 1 - alpha)
    .map((value) => (value <= 0.04 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4))
  return 0.2126 * r + 0.7152 * g + 0.0722 * b
}
