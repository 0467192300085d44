import { asset } from './logos.ts'

interface SkinLook {
  name: string
  /** The colours of the sky, and a dark one for the rest. */
  colours: [above: string, ink: string]
  /** The code of the emoji for each tab. */
  tabs: Record<string, string>
  things: string[]
}

export const skinLooks: Record<string, SkinLook> = {
  sakura: {
    name: '樱之春',
    colours: ['#ffc4d6', '#a3375c'],
    tabs: { home: '26e9', site: '1f3ee', cart: '1f45c', mine: '1f431' },
    things: ['1f338', '1f361', '1f338'],
  },
  matcha: {
    name: '抹茶时光',
    colours: ['#b9d59a', '#3f6128'],
    tabs: { home: '1f375', site: '1f38b', cart: '1f9fa', mine: '1f430' },
    things: ['1f343', '1f375', '1f343'],
  },
  star: {
    name: '星夜列车',
    colours: ['#5a4bd0', '#4a39c4'],
    tabs: { home: '1f303', site: '1f683', cart: '1f381', mine: '1f680' },
    things: ['2b50', '1f319', '2b50'],
  },
}

export function drawSkin(name: string, part: string, on?: string): string | undefined {
  const skin = skinLooks[name]
  if (!skin) return undefined
  const icon = skin.tabs[part]
  if (icon) return drawIcon(icon, on === 'on')
  return part === 'card' ? drawCard(skin) : drawHeader(skin)
}

type Place = [x: number, y: number, size: number]

const drift = ({ things }: SkinLook, places: Place[]) =>
  things.map((thing, index) => {
    const [x, y, size] = places[index] ?? [0, 0, 0]
    return `<image href="${asset(thing)}" x="${x}" y="${y}" width="${size}" height="${size}" transform="rotate(${index * 14 - 10} ${x} ${y})"/>`
  })

/** Its left side is empty, since the app shows the name there in white. */
function drawCard(skin: SkinLook) {
  const [above, ink] = skin.colours
  const places: Place[] = [
    [408, 22, 72],
    [452, 66, 104],
    [330, 14, 44],
  ]
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 190" width="750" height="190">
    <linearGradient id="sky"><stop offset=".1" stop-color="${ink}"/><stop offset="1" stop-color="${above}"/></linearGradient>
    <rect width="750" height="190" fill="url(#sky)"/>${drift(skin, places).join('')}</svg>`
}

function drawHeader(skin: SkinLook) {
  const [above] = skin.colours
  const places: Place[] = [
    [400, 26, 120],
    [560, 110, 150],
    [330, 170, 70],
  ]
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 420" width="750" height="420">
    <linearGradient id="sky" x2="0" y2="1"><stop stop-color="${above}"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
    <rect width="750" height="420" fill="url(#sky)"/><g opacity=".4">${drift(skin, places).join('')}</g></svg>`
}

const drawIcon = (code: string, isOn: boolean) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 84 84" width="84" height="84">
    <filter id="rest"><feColorMatrix type="saturate" values=".25"/></filter>
    <image href="${asset(code)}" x="${isOn ? 0 : 6}" y="${isOn ? 0 : 6}" width="${isOn ? 84 : 72}" height="${isOn ? 84 : 72}" ${isOn ? '' : 'filter="url(#rest)" opacity=".8"'}/></svg>`
