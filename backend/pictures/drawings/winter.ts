import { font, svg } from './logos.ts'

const flake = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})" stroke="#bcd9f5" stroke-width="1.4" stroke-linecap="round">${[0, 60, 120]
    .map((turn) => `<path transform="rotate(${turn})" d="M0-9V9M-3-7l3 3 3-3M-3 7l3-3 3 3"/>`)
    .join('')}</g>`

const tile = (snow: string, face: string) =>
  `<path fill="${face}" d="M0 0h60v60H0z"/><path fill="${snow}" d="M0 0h60v12c-5 7-9 0-14 2s-8 6-14 1-10 5-17 1-9 2-15-3z"/>`

const parts: Record<string, [width: number, height: number, body: string]> = {
  field: [60, 60, tile('#fff', '#e3f0fd')],
  prize: [60, 60, tile('#fff', '#ffdf9e')],
  card: [340, 152, `<path fill="#fff" d="M0 0h340v152H0z"/>${flake(300, 24, 1.5)}${flake(262, 14, 0.8)}${flake(328, 62, 0.7)}`],
  bar: [
    414,
    120,
    `<linearGradient id="snow" x2="0" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#e3f0fd"/></linearGradient><path fill="url(#snow)" d="M0 0h414v120H0z"/>`,
  ],
  rule: [
    21,
    56,
    `<rect width="21" height="56" rx="6" fill="#3f74b0"/><g ${font} font-weight="600" font-size="16" fill="#fff" text-anchor="middle"><text x="10.5" y="25">规</text><text x="10.5" y="45">则</text></g>`,
  ],
}

export function drawWinter(name: string): string | undefined {
  const part = parts[name]
  return part && svg(...part)
}
