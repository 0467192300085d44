import { jsonToObject, jsonToStringList } from '../../../src/api/client/read.ts'
import type { getTextToZh } from '../../../src/api/content/translate.ts'
import { toChinese } from '../../catalogue/translate.ts'
import { type Endpoints, type FieldsOf, parseList } from '../../endpoint.ts'
import { messageInChinese } from '../../people/sellerMessages.ts'

const translated = (text: string) => messageInChinese(text) ?? toChinese(text)

export const translate: Endpoints = {
  '/Translate/getTextToZh': ({ data }: FieldsOf<typeof getTextToZh>) => ({ list: parseList(data).map(String).map(translated) }),
  '/translate/names': (_, { json }) => JSON.stringify(jsonToStringList(jsonToObject(json)?.names).map(translated)),
}
