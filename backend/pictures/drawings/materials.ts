import { svg } from './logos.ts'

const tube = (x: number) =>
  `<rect x="${x}" y="9" width="11" height="30" rx="5.5" fill="url(#air)" stroke="#8ec5e8" stroke-width=".8"/>
  <rect x="${x + 2.4}" y="13" width="2.2" height="17" rx="1.1" fill="#fff" opacity=".85"/>`

const sheet = (y: number) =>
  `<path fill="#f7f9fc" stroke="#dfe5ee" stroke-width=".6" d="m4 ${y} 10-9h30l-10 9z"/><path fill="#dde3ec" d="M4 ${y}h30v5H4z"/><path fill="#c6cedb" d="m34 ${y} 10-9v5l-10 9z"/>`

const materials: Record<string, string> = {
  cushion: `<linearGradient id="air"><stop stop-color="#dff2fd"/><stop offset="1" stop-color="#a9d8f5"/></linearGradient>
    ${[6.5, 18.5, 30.5].map(tube).join('')}`,
  paper: `<path fill="#c99a62" d="M9 20 17 9l10 2 9-3 5 11-2 9 2 8-11 4-8-2-10 2-4-9z"/>
    <path fill="#dcb27c" d="m17 9 4 10-12 1zm4 10 6-8 9-3-5 12zm10 1 10-1-2 9z"/>
    <path fill="#b5844d" d="m21 19 10 1-4 10-13 1zm-7 12 13-1 3 10-8-2-10 2zm17-11 8 8-12 2z"/>
    <path fill="#cfa26b" d="m27 30 12-2 2 8-11 4z"/>`,
  foam: [35, 28, 21].map(sheet).join(''),
}

/** Filling for parcels. */
export const drawMaterial = (name: string) => materials[name] && svg(48, 48, materials[name])
