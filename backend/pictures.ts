import { readFileSync } from 'node:fs'

const drawn = new Map<string, string>()

/** A product on a soft ground, drawn from the emoji of that code. */
export function goodsPicture(code: string) {
  const known = drawn.get(code)
  if (known) return known
  const image = readFileSync(`node_modules/@lobehub/fluent-emoji-3d/assets/${code}.webp`).toString('base64')
  const hue = Number.parseInt(code.slice(-3), 16) % 360
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400">
    <radialGradient id="ground" cy=".3"><stop stop-color="hsl(${hue} 70% 97%)"/><stop offset="1" stop-color="hsl(${hue} 55% 87%)"/></radialGradient>
    <rect width="400" height="400" fill="url(#ground)"/><ellipse cx="200" cy="318" rx="95" ry="12" fill="#0002"/>
    <image x="85" y="75" width="230" height="230" href="data:image/webp;base64,${image}"/></svg>`
  drawn.set(code, picture)
  return picture
}
