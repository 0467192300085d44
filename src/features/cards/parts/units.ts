import type { CSSProperties } from 'react'

/** The width of the app, for `calc()`. On a wide screen the app is in the middle, as wide as a phone. */
export const screenWidth = 'min(100vw, 480px)'

/**
 * Turns a length of the cards' design, which is 750 wide, into one for this screen. Within `paddingStyle`, it depends on the space
 * between them.
 */
export const designUnits = (length: number) => `calc(var(--design-unit, ${screenWidth} / 750) * ${Math.min(length, maxLength)})`

/** Two screens wide. A wrong number may not push the rest of the page out of reach. */
const maxLength = 1500

interface Paddings {
  padding_top?: number
  padding_right?: number
  padding_bottom?: number
  padding_left?: number
}

/**
 * The paddings of a card as a `style`. `usual` replaces missing ones. Those at the sides are the same on every phone, so that all
 * cards have the same edge; all others grow with the screen.
 */
export function paddingStyle({ padding_top, padding_right, padding_bottom, padding_left }: Paddings, usual = 0) {
  const [right, left] = [padding_right ?? usual, padding_left ?? usual]
  return {
    '--design-unit': `(${screenWidth} - ${(left + right) / 2}px) / ${750 - left - right}`,
    paddingTop: designUnits(padding_top ?? usual),
    paddingRight: right / 2,
    paddingBottom: designUnits(padding_bottom ?? usual),
    paddingLeft: left / 2,
  } as CSSProperties
}

/** The height is a whole number of pixels, so that no gap shows between two pictures. */
export const fullWidthBox = (ratio: number) => ({
  width: '100%',
  height: `round(${screenWidth} / ${ratio}, 1px)`,
  aspectRatio: ratio,
})

export const textSize = (pixels: number) => `calc(${pixels}px * var(--text-scale, 1))`

export const designTextSize = (length: number) => `calc(max(12px, ${screenWidth} * ${length / 750}) * var(--text-scale, 1))`

/** A `style` in which all spacing grows with the screen: one unit is one pixel on a phone that is 375 wide. */
export const scaledSpacing = { '--spacing': designUnits(2) } as CSSProperties
