import { jsonToObject, jsonToStringList } from '../../../src/api/road/read.ts'
import { toChinese } from '../../catalogue/translate.ts'
import { type Family, listIn } from '../../family.ts'

export const translate: Family = {
  '/Translate/getTextToZh': ({ data }) => ({ list: listIn(data).map(String).map(toChinese) }),
  '/translate/names': (_, { json }) => JSON.stringify(jsonToStringList(jsonToObject(json)?.names).map(toChinese)),
}
