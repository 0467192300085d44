import { asset, font } from './logos.ts'

interface SkinLook {
  name: string
  /** Of the sky, from above, and of the writing. */
  colours: [above: string, below: string, ink: string]
  /** Code of the emoji for each tab. */
  tabs: Record<string, string>
  /** What drifts through the sky. */
  things: string[]
}

export const skinLooks: Record<string, SkinLook> = {
  sakura: {
    name: '樱之春',
    colours: ['#ffc4d6', '#fff1f5', '#a3375c'],
    tabs: { home: '26e9', site: '1f3ee', cart: '1f45c', mine: '1f431' },
    things: ['1f338', '1f361', '1f338'],
  },
  matcha: {
    name: '抹茶时光',
    colours: ['#b9d59a', '#f3f8e9', '#3f6128'],
    tabs: { home: '1f375', site: '1f38b', cart: '1f9fa', mine: '1f430' },
    things: ['1f343', '1f375', '1f343'],
  },
  star: {
    name: '星夜列车',
    colours: ['#5a4bd0', '#e9e4ff', '#4a39c4'],
    tabs: { home: '1f303', site: '1f683', cart: '1f381', mine: '1f680' },
    things: ['2b50', '1f319', '2b50'],
  },
}

/** A part of a skin: `card` for the list, `header` for behind the tops of pages, or the icon of a tab, bright with `on`. */
export function drawSkin(name: string, part: string, on?: string): string | undefined {
  const skin = skinLooks[name]
  if (!skin) return undefined
  const icon = skin.tabs[part]
  if (icon) return drawIcon(icon, on === 'on')
  const [above, below, ink] = skin.colours
  const isCard = part === 'card'
  const height = isCard ? 300 : 420
  const drifting = skin.things.map((thing, index) => {
    const size = [120, 150, 70][index] ?? 70
    const [x, y] = [
      [400, 26],
      [560, 110],
      [330, 170],
    ][index] ?? [0, 0]
    return `<image href="${asset(thing)}" x="${x}" y="${y}" width="${size}" height="${size}" opacity="${isCard ? 1 : 0.4}" transform="rotate(${index * 14 - 10} ${x} ${y})"/>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 ${height}" width="750" height="${height}">
    <linearGradient id="sky" x2="0" y2="1"><stop stop-color="${above}"/><stop offset="1" stop-color="${isCard ? below : '#fff'}" stop-opacity="${isCard ? 1 : 0}"/></linearGradient>
    <rect width="750" height="${height}" fill="url(#sky)"/>${drifting.join('')}
    ${isCard ? `<text x="48" y="150" font-size="54" font-weight="800" fill="${ink}" ${font}>${skin.name}</text>` : ''}</svg>`
}

const drawIcon = (code: string, isOn: boolean) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 84 84" width="84" height="84">
    <filter id="rest"><feColorMatrix type="saturate" values=".25"/></filter>
    <image href="${asset(code)}" x="${isOn ? 0 : 6}" y="${isOn ? 0 : 6}" width="${isOn ? 84 : 72}" height="${isOn ? 84 : 72}" ${isOn ? '' : 'filter="url(#rest)" opacity=".8"'}/></svg>`
