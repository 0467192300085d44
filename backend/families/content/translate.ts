import type { getTextToZh } from '../../../src/api/content/translate.ts'
import { jsonToObject, jsonToStringList } from '../../../src/api/road/read.ts'
import { toChinese } from '../../catalogue/translate.ts'
import { type Family, type FieldsOf, listIn } from '../../family.ts'
import { messageInChinese } from '../../people/sellerMessages.ts'

const translated = (text: string) => messageInChinese(text) ?? toChinese(text)

export const translate: Family = {
  '/Translate/getTextToZh': ({ data }: FieldsOf<typeof getTextToZh>) => ({ list: listIn(data).map(String).map(translated) }),
  '/translate/names': (_, { json }) => JSON.stringify(jsonToStringList(jsonToObject(json)?.names).map(translated)),
}
