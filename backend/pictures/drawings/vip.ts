import { levelBand, levels } from '../../catalogue/membership/levels.ts'
import { asset, font, svg } from './logos.ts'

/** The look of each band of levels: its emoji, the colours of its name, and the colour behind its privileges. */
const looks = [
  { prize: '1f947', name: ['#e08600', '#8a4a00'], disc: ['#fffdf2', '#ffe9a8'], edge: '#ffd56b' },
  { prize: '1f3c6', name: ['#8f52ff', '#45009f'], disc: ['#fdfaff', '#e3d1ff'], edge: '#cfb0ff' },
  { prize: '1f48e', name: ['#0096ff', '#0a47b8'], disc: ['#fafeff', '#c9e9ff'], edge: '#9fd6ff' },
  { prize: '1f451', name: ['#ff7013', '#b82a00'], disc: ['#fffaf6', '#ffd6c2'], edge: '#ffb899' },
] as const

const gradient = ([from, to]: readonly [string, string]) =>
  `<linearGradient id="g" x2=".3" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

export function drawMembership(name: string, number: number): string | undefined {
  const levelArt = looks[(name === 'emblem' ? levelBand(number) : number) - 1]
  if (!levelArt) return undefined
  if (name === 'prize') return svg(128, 128, `<image href="${asset(levelArt.prize)}" width="128" height="128"/>`)
  return name === 'emblem' ? drawEmblem(number, levelArt) : drawPrivilege(name, levelArt)
}

const drawEmblem = (level: number, { prize, name }: (typeof looks)[number]) =>
  svg(
    level > 9 ? 408 : 378,
    99,
    `${gradient(name)}<image href="${asset(prize)}" width="99" height="99"/>
    <text x="112" y="76" ${font} font-weight="900" font-size="76" font-style="italic" fill="url(#g)">V${level}<tspan dx="18" dy="-8" font-size="46" font-weight="700" font-style="normal">${levels[level - 1]?.name}</tspan></text>`,
  )

const drawPrivilege = (thing: string, { disc, edge }: (typeof looks)[number]) =>
  svg(
    162,
    162,
    `${gradient(disc)}<circle cx="81" cy="81" r="78" fill="url(#g)" stroke="${edge}" stroke-width="3"/>
    <ellipse cx="81" cy="126" rx="34" ry="6" fill="#000" opacity=".07"/><image href="${asset(thing)}" x="34" y="32" width="94" height="94"/>`,
  )
