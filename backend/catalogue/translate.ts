import { goods } from './goods.ts'
import { departments } from './kinds/index.ts'
import { sellers } from './sellers.ts'

type Pair = readonly [ja: string, zh: string]

const things: Pair[] = departments.flatMap((department) => [
  [department.name, department.nameZh] as const,
  ...department.kinds.flatMap((kind) => [
    [kind.name, kind.nameZh] as const,
    ...kind.items.map((item) => [item.name, item.nameZh] as const),
  ]),
])
const dictionary = new Map<string, string>([
  ...things,
  ...sellers.flatMap(({ name, nameZh, introduction, introductionZh }): Pair[] => [
    [name, nameZh],
    [introduction, introductionZh],
  ]),
  ...goods.map(({ name, nameZh }) => [name, nameZh] as const),
])

/** What the marketplace's own Japanese texts mean. Others stay as they are. */
export const toChinese = (text: string) => dictionary.get(text.trim()) ?? text

/** The Japanese words for something that shoppers look for in Chinese, if the marketplace knows it. */
export const toJapanese = (words: string) => things.find(([, zh]) => words && zh.includes(words.trim()))?.[0]
