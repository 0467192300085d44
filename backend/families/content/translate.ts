import { toChinese } from '../../catalogue/translate.ts'
import type { Family } from '../../family.ts'

export const translate: Family = {
  '/Translate/getTextToZh': ({ data = '[]' }) => ({ list: (JSON.parse(data) as string[]).map(toChinese) }),
  '/translate/names': (_, { json }) => JSON.stringify((json as { names: string[] }).names.map(toChinese)),
}
