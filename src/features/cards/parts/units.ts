import type { CSSProperties } from 'react'

/** For `calc()`: on a wide screen the app stands in the middle like a phone. */
export const screenWidth = 'min(100vw, 480px)'

/** A length of the design that cards are laid out in, which is 750 wide, as it is on this screen, or between the `edges` of its card. */
export const designUnits = (length: number) => `calc(var(--design-unit, ${screenWidth} / 750) * ${length})`

interface Paddings {
  padding_top?: number
  padding_right?: number
  padding_bottom?: number
  padding_left?: number
}

/**
 * For `style`: the paddings of a card's configuration. `usual` stands for those that it leaves out. At the sides they are the same
 * on every phone, so that all cards have one edge. What lies between them grows with the room there.
 */
export function edges({ padding_top, padding_right, padding_bottom, padding_left }: Paddings, usual = 0) {
  const [right, left] = [padding_right ?? usual, padding_left ?? usual]
  return {
    '--design-unit': `(${screenWidth} - ${(left + right) / 2}px) / ${750 - left - right}`,
    paddingTop: designUnits(padding_top ?? usual),
    paddingRight: right / 2,
    paddingBottom: designUnits(padding_bottom ?? usual),
    paddingLeft: left / 2,
  } as CSSProperties
}

/** A box as wide as the screen and a whole number of pixels high, so that pictures one under another show no seam. */
export const fullWidthBox = (ratio: number) => ({
  width: '100%',
  height: `round(${screenWidth} / ${ratio}, 1px)`,
  aspectRatio: ratio,
})

/** The size of a text, or of what holds one: it grows with the texts that the user asked for. */
export const textSize = (pixels: number) => `calc(${pixels}px * var(--text-scale, 1))`

/** The size of a text of that design: never too small to read, however narrow the phone. */
export const designTextSize = (length: number) => `calc(max(12px, ${screenWidth} * ${length / 750}) * var(--text-scale, 1))`

/** For `style`: a unit of space inside is a pixel of a phone 375 wide, and grows with the screen. */
export const scaledSpacing = { '--spacing': designUnits(2) } as CSSProperties
