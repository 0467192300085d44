import { Converter } from 'opencc-js'

const toSimplified = Converter({ from: 'jp', to: 'cn' })

/** Replaces traditional and Japanese letters one by one, so that the length stays the same. */
export const simplify = (text: string) => text.replace(/\p{Script=Han}/gu, (letter) => toSimplified(letter))

const units: Record<string, string> = { 克拉: 'ct', 克: 'g', 毫米: 'mm', 厘米: 'cm', 公分: 'cm', 毫升: 'ml', 升: 'l' }
const unit = new RegExp(`(?<=\\d ?)(?:${Object.keys(units).join('|')})`, 'g')

/** What shoppers often type wrong. */
const typos: Record<string, string> = {
  像机: '相机',
  吉它: '吉他',
  单返: '单反',
  跨包: '挎包',
  戒子: '戒指',
  体恤: 't恤',
  防嗮: '防晒',
  账篷: '帐篷',
  茶壸: '茶壶',
  铁壸: '铁壶',
  抺茶: '抹茶',
  牛子裤: '牛仔裤',
}
const typo = new RegExp(`(?<![摄录])(?:${Object.keys(typos).join('|')})`, 'g')

/** Makes full-width, capital, traditional and Japanese letters plain, and 500克 to 500g. Drops all signs but decimal points. */
export const normalize = (text: string) =>
  simplify(text.normalize('NFKC').toLowerCase())
    .replace(/(?:(?!(?<=\d)\.\d)[^\p{L}\p{N}\p{M}々ー])+/gu, ' ')
    .replace(typo, (word) => typos[word] ?? word)
    .replace(unit, (name) => units[name] ?? name)
    .trim()
