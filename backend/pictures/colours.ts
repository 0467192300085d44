/** Colours that goods come in: what stands for their shadows, their body and their lights. */
export const colours = {
  black: ['#08080a', '#3a3b40', '#a2a4ab'],
  white: ['#8f9298', '#e6e7ea', '#ffffff'],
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

/** A filter step that gives a drawing another colour and leaves its shape to be seen. */
export function dyed(colour: Colour) {
  const share = (hex: string, at: number) => (Number.parseInt(hex.slice(at, at + 2), 16) / 255).toFixed(3)
  const channel = (name: string, at: number) =>
    `<feFunc${name} type="table" tableValues="${colours[colour].map((hex) => share(hex, at)).join(' ')}"/>`
  return `<feColorMatrix values=".3 .59 .11 0 0 .3 .59 .11 0 0 .3 .59 .11 0 0 0 0 0 1 0"/>
    <feComponentTransfer result="dyed">${channel('R', 1)}${channel('G', 3)}${channel('B', 5)}</feComponentTransfer>`
}
