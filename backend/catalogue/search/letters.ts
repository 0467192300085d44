import { Converter } from 'opencc-js'

const toSimplified = Converter({ from: 'jp', to: 'cn' })

/** Replaces traditional and Japanese letters one by one, so that the length stays the same. */
export const simplify = (text: string) => text.replace(/\p{Script=Han}/gu, (letter) => toSimplified(letter))

const units: Record<string, string> = { 克拉: 'ct', 克: 'g', 毫米: 'mm', 厘米: 'cm', 公分: 'cm', 毫升: 'ml', 升: 'l' }
const unit = new RegExp(`(?<=\\d ?)(?:${Object.keys(units).join('|')})`, 'g')

/** Makes full-width, capital, traditional and Japanese letters plain, and 500克 to 500g. Drops all signs but decimal points. */
export const normalize = (text: string) =>
  simplify(text.normalize('NFKC').toLowerCase())
    .replace(/(?:(?!(?<=\d)\.\d)[^\p{L}\p{N}\p{M}々ー])+/gu, ' ')
    .replace(unit, (name) => units[name] ?? name)
    .trim()
