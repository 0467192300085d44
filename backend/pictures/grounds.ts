const all = 'width="400" height="400"'
const light = (from = 0.3, to = 0.12) =>
  `<linearGradient id="light" x2="1" y2="1"><stop stop-color="#fff" stop-opacity="${from}"/><stop offset="${to ? 1 : 0.7}" stop-color="${to ? '#000' : '#fff'}" stop-opacity="${to}"/></linearGradient>`

/**
 * Noise in one colour. `scale` sets how fine it is horizontally and vertically, `amount` and `from` how much of it is visible.
 */
const noise = (id: string, scale: string, colour: string, amount: number, from: number, seed = 1) =>
  `<filter id="${id}" x="0" y="0" width="1" height="1"><feTurbulence type="fractalNoise" baseFrequency="${scale}" numOctaves="3" seed="${seed}"/>
   <feColorMatrix values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 ${amount} 0 0 0 ${-from}" result="grain"/>
   <feFlood flood-color="${colour}"/><feComposite in2="grain" operator="in"/></filter>`

/** Each is drawn in a square of 400. */
export const grounds = {
  studio: sweep('#f6f7f9', '#e4e7eb'),
  ivory: sweep('#f8f5ef', '#ebe4d8'),
  dew: sweep('#f1f6f3', '#dce8e1'),
  frost: sweep('#f1f5fa', '#dbe4ef'),
  petal: sweep('#faf3f2', '#f0dfdc'),
  cool: sweep('#d9dce1', '#bfc4cb'),
  sand: sweep('#efe3d3', '#dccab2'),
  blush: sweep('#f8dedb', '#edc2be'),
  mint: sweep('#d7ebe2', '#b9d6ca'),
  sky: sweep('#d5e5f5', '#b4cce5'),
  dark: sweep('#2c3038', '#0f1013', '#7b8496'),
  walnut: planks('#8a5c3a', '#35200f', '#e0b184'),
  oak: planks('#cfa675', '#7a5227', '#ffeed2'),
  whitewood: planks('#e9e4db', '#a99f8f', '#ffffff'),
  linen: cloth('#ebe4d9', '#6d6355'),
  greylinen: cloth('#c6cacf', '#565b62'),
  marble: marble(),
  tatami: tatami(),
  bench: bench(),
}
export type Ground = keyof typeof grounds

/** The backgrounds that are drawn as seen from above. */
export const surfaces = new Set<Ground>(['walnut', 'oak', 'whitewood', 'linen', 'greylinen', 'marble', 'tatami', 'bench'])

function sweep(wall: string, floor: string, glow = '#fff') {
  return `<linearGradient id="floor" x2="0" y2="1"><stop offset=".55" stop-color="${wall}"/><stop offset=".78" stop-color="${floor}"/></linearGradient>
    <radialGradient id="glow" cx=".42" cy=".34" r=".7"><stop stop-color="${glow}" stop-opacity=".7"/><stop offset="1" stop-color="${glow}" stop-opacity="0"/></radialGradient>
    <rect ${all} fill="url(#floor)"/><rect ${all} fill="url(#glow)"/>`
}

function planks(base: string, dark: string, bright: string) {
  const seams = [98, 198, 298].map(
    (y) =>
      `<rect y="${y}" width="400" height="2.4" fill="${dark}" opacity=".55"/><rect y="${y + 2.4}" width="400" height="1.4" fill="${bright}" opacity=".4"/>`,
  )
  return `${noise('grain', '.004 .09', dark, 1.5, 0.66, 8)}${noise('fine', '.012 .5', dark, 1.1, 0.5, 3)}${light()}
    <rect ${all} fill="${base}"/><rect ${all} filter="url(#grain)"/><rect ${all} filter="url(#fine)" opacity=".6"/>${seams.join('')}<rect ${all} fill="url(#light)"/>`
}

function cloth(base: string, shade: string) {
  return `${noise('weft', '.02 .85', shade, 0.9, 0.36, 3)}${noise('warp', '.85 .02', '#fff', 0.9, 0.34, 5)}${noise('folds', '.003 .007', shade, 1.3, 0.62, 14)}${light(0.34, 0.06)}
    <rect ${all} fill="${base}"/><rect ${all} filter="url(#folds)" opacity=".7"/><rect ${all} filter="url(#weft)" opacity=".55"/><rect ${all} filter="url(#warp)" opacity=".55"/><rect ${all} fill="url(#light)"/>`
}

function marble() {
  return `<filter id="veins" x="0" y="0" width="1" height="1"><feTurbulence type="turbulence" baseFrequency=".004 .008" numOctaves="5" seed="9"/>
    <feColorMatrix values="0 0 0 0 .5 0 0 0 0 .51 0 0 0 0 .55 -4 0 0 0 .52"/></filter>${light(0.5, 0.07)}
    <rect ${all} fill="#f3f2f0"/><rect ${all} filter="url(#veins)"/><rect ${all} fill="url(#light)"/>`
}

function tatami() {
  return `<pattern id="rush" width="400" height="5" patternUnits="userSpaceOnUse"><rect width="400" height="1.3" fill="#8d8350" opacity=".5"/><rect y="2" width="400" height="1.2" fill="#fff" opacity=".22"/></pattern>
    ${noise('wear', '.04 .5', '#5a4d1e', 0.9, 0.42)}${light(0.38, 0.12)}
    <rect ${all} fill="#d3c894"/><rect ${all} fill="url(#rush)"/><rect ${all} filter="url(#wear)" opacity=".7"/><rect x="344" width="40" height="400" fill="#37463a"/><rect ${all} fill="url(#light)"/>`
}

function bench() {
  const lines = (step: number, width: number, strength: number) =>
    `<pattern id="lines${step}" width="${step}" height="${step}" patternUnits="userSpaceOnUse"><path d="M0 0H${step}M0 0V${step}" stroke="#fff" stroke-width="${width}" opacity="${strength}"/></pattern>
    <rect ${all} fill="url(#lines${step})"/>`
  return `${light(0.3, 0.15)}<rect ${all} fill="#8fa3a0"/>${lines(10, 0.7, 0.4)}${lines(50, 1.6, 0.6)}<rect ${all} fill="url(#light)"/>`
}
