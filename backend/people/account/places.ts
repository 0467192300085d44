import { simplify } from '../../catalogue/search/letters.ts'
import { signs } from './recipient.ts'
import { allRegions, cityOf, placeOf } from './regions.ts'

const peoples =
  '各|壮|回|满|苗|侗|瑶|彝|傣|藏|黎|羌|畲|水|白|佤|怒|土|土家|朝鲜|蒙古|布依|哈尼|傈僳|景颇|拉祜|纳西|布朗|独龙|普米|仡佬|仫佬|毛南|裕固|东乡|保安|撒拉|达斡尔|哈萨克'
/** The endings that people leave out of a region's name: 浙江省, 浦东新区, 延边朝鲜族自治州. */
const kind = new RegExp(
  `(?:省|新?区|市|县|旗|盟|镇|街道|地区|(?:(?:${peoples})族|维吾尔|哈萨克|柯尔克孜|塔吉克|锡伯|(?<!内)蒙古)*自治[区州县旗])$`,
)
const shortenPlace = (name: string) => name.replace(kind, '')

/** A way to write a region, whose code is that of a province, a city or a district. */
interface PlaceName {
  words: string
  code: number
  /** False: without 省, 市 or 区. */
  isWhole: boolean
}

const names = new Map(allRegions.map(({ code, name }) => [code, name]))

function shortNamesOf({ code, name }: { code: number; name: string }) {
  if (/高新.*区$/.test(name)) return ['高新区']
  if (/经济.*开发区$/.test(name)) return ['经开区', '开发区']
  const short = shortenPlace(name)
  // 湘潭 means the city, not the county beside it. But 大理 is a city in a region of the same name.
  const isCounty = code % 100 > 0 && !name.endsWith('市')
  return isCounty && short === shortenPlace(names.get(code - (code % 100)) ?? '') ? [] : [short]
}

const ways = new Map<string, PlaceName[]>()
function addPlaceName(name: string, code: number, isWhole: boolean) {
  const words = simplify(name)
  const beginning = words.slice(0, 2)
  if (words.length > 1) ways.set(beginning, [...(ways.get(beginning) ?? []), { words, code, isWhole }])
}
for (const region of allRegions) {
  addPlaceName(region.name, region.code, true)
  for (const short of shortNamesOf(region)) addPlaceName(short, region.code, false)
}

/** Whether a name is clear without its province or city: 昆山市, but not 朝阳区. */
const isUnique = (name: string) =>
  /[区县市旗]$/.test(name) && ways.get(name.slice(0, 2))?.filter(({ words }) => words === name).length === 1

type Place = NonNullable<ReturnType<typeof placeOf>>

interface Mention {
  code: number
  from: number
  to: number
  /** How many letters name it, including those of its city and province. */
  letters: number
  isSure?: boolean
}

const longestFirst = (a: Mention, b: Mention) => b.letters - a.letters

/** What follows a short name that is part of a street: 和平大街, 天河北路. */
const street = /^(?:[东南西北中]?[一二三四五六]?[路街巷弄道]|大[道街])/
/** What people write after a short name, even if the region is of another kind by now: 延边州, 富阳市. */
const oldKind = /^(?:新?区|县|州|省|市(?!场))/

function findMentionsAt(text: string, from: number): Mention[] {
  const fitting = ways.get(text.slice(from, from + 2))?.filter(({ words }) => text.startsWith(words, from)) ?? []
  return fitting.flatMap(({ words, code, isWhole }) => {
    const letters = words.length
    const mention = { code, from, to: from + letters, letters }
    if (isWhole) return { ...mention, isSure: isUnique(words) }
    const rest = text.slice(mention.to)
    const more = rest.match(oldKind)?.[0].length
    return [
      ...(street.test(rest) ? [] : [mention]),
      ...(more ? [{ ...mention, to: mention.to + more, letters: letters + more }] : []),
    ]
  })
}

/** What may come between the parts of a region, such as a form's words for a level that the region doesn't have. */
const gap = /^(?:[^\p{L}\p{N}]|市辖区|(?:省|自治区)?直辖县?(?:级行政(?:单位|区划))?)*$/u

/** What follows a short name that belongs to a town elsewhere, as in 太仓 城厢镇, or to a person. */
const noRegion = new RegExp(`^(?:[镇乡]|街道|\\s*${signs.phone}|$)`)
/** Matches if a street comes after the region: 昆山花桥 兆丰路. */
const streetAhead = new RegExp(`^[^\\s${signs.phone}]*\\s*[^\\s${signs.phone}]*[镇乡村路街道巷弄号园]`)

/** Finds a region by its short name alone, such as 昆山, if the text names no other. */
function onlyRegion(text: string, mentions: Mention[]) {
  const [first, ...others] = mentions
    .filter(({ from, to }) => {
      const rest = text.slice(to)
      return !/[\p{L}\p{N}]$/u.test(text.slice(0, from)) && !street.test(rest) && !noRegion.test(rest)
    })
    .sort(longestFirst)
  const place = first && others.every(({ code }) => code === first.code) ? placeOf(first.code) : undefined
  return first && place && streetAhead.test(text.slice(first.to)) ? { place, ...first } : undefined
}

const areNeighbours = (text: string, first: Mention, second: Mention) =>
  first.to <= second.from && gap.test(text.slice(first.to, second.from))

/** Joins a mention with the longest one of the region around it, if the two are side by side. */
function joinAround(inner: Mention, region: number, mentions: Mention[], text: string): Mention {
  const isBeside = (other: Mention) => areNeighbours(text, other, inner) || areNeighbours(text, inner, other)
  const [outer] = mentions.filter((other) => other.code === region && isBeside(other)).sort(longestFirst)
  if (!outer) return inner
  const [from, to] = [Math.min(inner.from, outer.from), Math.max(inner.to, outer.to)]
  return { code: inner.code, from, to, letters: inner.letters + outer.letters, isSure: true }
}

export function findPlace(copied: string) {
  const text = simplify(copied)
  const mentions = Array.from({ length: text.length }, (_, from) => findMentionsAt(text, from)).flat()
  const found: (Mention & { place: Place })[] = []
  for (const mention of mentions) {
    const place = placeOf(mention.code)
    if (!place) continue
    const withCity = joinAround(mention, place.city, mentions, text)
    const withProvince = joinAround(withCity, place.province, mentions, text)
    if (withProvince.isSure) found.push({ place, ...withProvince })
  }
  const [best, ...others] = found.sort((a, b) => longestFirst(a, b) || a.from - b.from)
  const isAmbiguous = others.some(
    ({ place, from, letters }) => letters === best?.letters && from === best.from && place.city !== best.place.city,
  )
  return isAmbiguous ? undefined : (best ?? onlyRegion(text, mentions))
}

/** Finds the city that a text names at this position, after its province or alone: 广东深圳科技园. */
function findCityAt(text: string, from: number): ReturnType<typeof cityOf> {
  for (const { code, to } of findMentionsAt(text, from)) {
    const rest = text.slice(to)
    if (street.test(rest) || noRegion.test(rest)) continue
    const city = findCityAt(text, to) ?? cityOf(code)
    if (city) return city
  }
  return undefined
}

/** Finds the first city that a text names at the beginning of a word. */
export function findCity(copied: string) {
  const text = simplify(copied)
  for (const { index } of text.matchAll(/(?<!\p{L})\p{L}/gu)) {
    const city = findCityAt(text, index)
    if (city) return city
  }
  return undefined
}
