const all = 'width="400" height="400"'
const light = (from = 0.3, to = 0.12) =>
  `<linearGradient id="light" x2="1" y2="1"><stop stop-color="#fff" stop-opacity="${from}"/><stop offset="${to ? 1 : 0.7}" stop-color="${to ? '#000' : '#fff'}" stop-opacity="${to}"/></linearGradient>`

/** Noise in one colour: `scale` says how fine it is across and down, `amount` and `from` how much of it shows. */
const noise = (id: string, scale: string, colour: string, amount: number, from: number, seed = 1) =>
  `<filter id="${id}" x="0" y="0" width="1" height="1"><feTurbulence type="fractalNoise" baseFrequency="${scale}" numOctaves="3" seed="${seed}"/>
   <feColorMatrix values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 ${amount} 0 0 0 ${-from}" result="grain"/>
   <feFlood flood-color="${colour}"/><feComposite in2="grain" operator="in"/></filter>`

/** What goods are photographed on, each drawn in a square of 400. */
export const grounds = {
  studio: sweep('#f6f7f9', '#e4e7eb'),
  cool: sweep('#d9dce1', '#bfc4cb'),
  sand: sweep('#efe3d3', '#dccab2'),
  blush: sweep('#f8dedb', '#edc2be'),
  mint: sweep('#d7ebe2', '#b9d6ca'),
  sky: sweep('#d5e5f5', '#b4cce5'),
  dark: sweep('#2c3038', '#0f1013', '#7b8496'),
  window: windowLight('#eae2d7', '#d6c8b5'),
  podium: podium('#fbe9e7', '#f5c9c9', '#f2d6d4'),
  podiumblue: podium('#e8effb', '#bdd1f1', '#d3dff2'),
  table: table(),
  walnut: planks('#8a5c3a', '#35200f', '#e0b184'),
  oak: planks('#cfa675', '#7a5227', '#ffeed2'),
  whitewood: planks('#e9e4db', '#a99f8f', '#ffffff'),
  linen: cloth('#ebe4d9', '#6d6355'),
  greylinen: cloth('#c6cacf', '#565b62'),
  marble: marble(),
  tatami: tatami(),
}
export type Ground = keyof typeof grounds

/** The grounds that are seen from above. Things lie on them, and throw their shadow to the side. */
export const flatGrounds = new Set<Ground>(['walnut', 'oak', 'whitewood', 'linen', 'greylinen', 'marble', 'tatami'])

function sweep(wall: string, floor: string, glow = '#fff') {
  return `<linearGradient id="floor" x2="0" y2="1"><stop offset=".55" stop-color="${wall}"/><stop offset=".78" stop-color="${floor}"/></linearGradient>
    <radialGradient id="glow" cx=".42" cy=".34" r=".7"><stop stop-color="${glow}" stop-opacity=".7"/><stop offset="1" stop-color="${glow}" stop-opacity="0"/></radialGradient>
    <rect ${all} fill="url(#floor)"/><rect ${all} fill="url(#glow)"/>`
}

function windowLight(wall: string, floor: string) {
  return `<filter id="soft" x="-.2" y="-.2" width="1.4" height="1.4"><feGaussianBlur stdDeviation="7"/></filter>
    <rect ${all} fill="${wall}"/><rect y="284" width="400" height="116" fill="${floor}"/><rect y="281" width="400" height="4" fill="#fff" opacity=".5"/>
    <g filter="url(#soft)" fill="#fff" opacity=".55"><path d="M40-40h120l130 260H172zM176-40h110l140 260H310z"/><path d="M190 296h250l40 60H230z"/></g>`
}

function podium(wall: string, disc: string, floor: string) {
  return `<linearGradient id="side"><stop stop-color="#fff"/><stop offset="1" stop-color="${disc}"/></linearGradient>${light(0.5, 0)}
    <rect ${all} fill="${wall}"/><circle cx="200" cy="176" r="132" fill="${disc}" opacity=".75"/><rect y="296" width="400" height="104" fill="${floor}"/>
    <ellipse cx="212" cy="356" rx="150" ry="26" opacity=".08"/><path d="M62 322v20a138 27 0 0 0 276 0v-20z" fill="url(#side)"/>
    <ellipse cx="200" cy="322" rx="138" ry="27" fill="#fff"/><ellipse cx="200" cy="322" rx="138" ry="27" fill="${disc}" opacity=".35"/><rect ${all} fill="url(#light)"/>`
}

/** A wooden table before a room that is out of focus. */
function table() {
  return `<filter id="far" x="-.2" y="-.2" width="1.4" height="1.4"><feGaussianBlur stdDeviation="16"/></filter>${noise('grain', '.005 .12', '#3b2008', 1.5, 0.62, 4)}
    <linearGradient id="top" x2="0" y2="1"><stop stop-color="#b98a5b"/><stop offset="1" stop-color="#d9ae7c"/></linearGradient>
    <rect ${all} fill="#e6ddd0"/><g filter="url(#far)"><rect x="20" y="20" width="130" height="190" fill="#fdfaf2"/><rect x="280" y="90" width="90" height="200" fill="#9db39a"/><circle cx="320" cy="90" r="60" fill="#87a387"/><rect x="170" y="170" width="80" height="120" fill="#cdbba3"/></g>
    <rect y="272" width="400" height="128" fill="url(#top)"/><rect y="272" width="400" height="128" filter="url(#grain)"/><rect y="270" width="400" height="3" fill="#fff" opacity=".45"/>`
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
