import { goods } from '../catalogue/goods.ts'
import type { Family } from '../family.ts'

const inChinese = new Map(goods.map(({ name, nameZh }) => [name, nameZh]))
const translated = (texts: string[]) => texts.map((text) => inChinese.get(text) ?? text)

export const translate: Family = {
  '/Translate/getTextToZh': ({ data = '[]' }) => ({ list: translated(JSON.parse(data)) }),
  '/translate/names': (_, { json }) => JSON.stringify(translated((json as { names: string[] }).names)),
}
