import { font } from './logos.ts'

const ink = '#4a6a86'
const label = (text: string, x: number, y: number) =>
  `<text x="${x}" y="${y}" ${font} font-size="27" fill="${ink}">${text}</text>`
const hidden = (x: number, y: number, width: number) =>
  `<rect x="${x}" y="${y - 24}" width="${width}" height="28" rx="8" fill="#33424f" opacity=".28"/>`
const line = (text: string, y: number, width: number) => label(text, 62, y) + hidden(168, y, width)

const front = `${line('姓名', 104, 130)}${line('性别', 170, 46)}${label('民族', 244, 170)}${hidden(322, 170, 46)}${line('出生', 236, 250)}
  ${line('住址', 302, 330)}${hidden(168, 344, 210)}${label('公民身份号码', 62, 466)}${hidden(262, 466, 430)}
  <rect x="566" y="74" width="226" height="290" rx="16" fill="#fff" opacity=".6"/>
  <g fill="#9fb4c6"><circle cx="679" cy="178" r="56"/><path d="M588 364c0-74 38-112 91-112s91 38 91 112z"/></g>`

const back = `<circle cx="136" cy="136" r="64" fill="#d8463c"/>
  <path d="m136 92 12 29 31 2-24 20 8 30-27-17-27 17 8-30-24-20 31-2z" fill="#ffd56b"/>
  <text x="500" y="164" text-anchor="middle" ${font} font-weight="700" font-size="74" letter-spacing="14" fill="#33424f">居民身份证</text>
  ${label('签发机关', 214, 404)}${hidden(346, 404, 240)}${label('有效期限', 214, 462)}${hidden(346, 462, 330)}`

export function drawIdentityCard(side: string) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 856 540" width="856" height="540">
    <linearGradient id="paper" x2="1" y2="1"><stop stop-color="#eef6fb"/><stop offset=".5" stop-color="#dcebf4"/><stop offset="1" stop-color="#f3e9ee"/></linearGradient>
    <pattern id="waves" width="60" height="18" patternUnits="userSpaceOnUse"><path d="M0 9q15-14 30 0t30 0" fill="none" stroke="#8fb6cf" opacity=".35"/></pattern>
    <pattern id="mark" width="300" height="130" patternUnits="userSpaceOnUse" patternTransform="rotate(-30)">
      <text x="10" y="60" ${font} font-weight="700" font-size="34" fill="#33424f" opacity=".16">海关清关专用</text></pattern>
    <rect width="856" height="540" rx="34" fill="url(#paper)"/><rect width="856" height="540" rx="34" fill="url(#waves)"/>
    ${side === 'front' ? front : back}<rect width="856" height="540" rx="34" fill="url(#mark)"/></svg>`
}
