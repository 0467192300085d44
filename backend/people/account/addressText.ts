import type { AddressRecognition } from '../../../src/api/account/address.ts'
import { unusualDots } from './identities.ts'
import { readPhone } from './phones.ts'
import { findPlace } from './regions.ts'

const phone = /(?<!\d)(?:\+?86[\s-]?)?1[3-9]\d[\s-]?\d{4}[\s-]?\d{4}(?!\d)|(?<!\d)\+?(?:852|853|886)[\s-]?\d[\d\s-]{7,11}(?!\d)/
const labels = /(收货人|收件人|联系人|姓名|手机号码?|手机|联系电话|电话|所在地区|地区|收货地址|详细地址|地址)(\s*[:：]|(?=\s))/g

/** Cuts a text into words. In addresses, 收 after a name means that this person takes the parcel, so it is removed. */
const wordsOf = (text: string) =>
  text
    .split(/[\s,，;；、。|]+/)
    .map((word) => word.replace(/[（(]?收[)）]?$/, ''))
    .filter(Boolean)

/**
 * Whether a word can be a person's name: two to four letters, the last of which isn't one that streets and buildings end
 * in, or more with dots between them.
 */
const isName = (word: string) =>
  /^\p{Script=Han}(\p{Script=Han}{1,3}|\p{Script=Han}*(·\p{Script=Han}+)+)$/u.test(word) &&
  !/[省市区县旗镇乡村路街道巷弄号楼幢栋层室座苑园城厦里寓院校厂店部]$/.test(word)

/** Finds the name, the phone number and the place in an address that somebody wrote for other people to read. */
export function recognizeAddress(copied: string): Partial<AddressRecognition> {
  const pasted = copied.replace(/[０-９]/g, (digit) => digit.normalize('NFKC')).replace(unusualDots, '·')
  const mobile = readPhone(pasted.match(phone)?.[0] ?? '')
  const text = pasted.replace(phone, '\n').replace(labels, '\n')
  const found = findPlace(text)
  const before = found ? wordsOf(text.slice(0, found.from)) : []
  const after = wordsOf(found ? text.slice(found.from + found.length) : text)
  const consignee = before.find(isName) ?? (found ? after.findLast(isName) : after.find(isName))
  const address = after.filter((word) => word !== consignee).join(' ')
  return {
    consignee,
    mobile,
    ...found?.place,
    address,
    is_recognized: Boolean(mobile || found),
    confidence: [consignee, mobile, found, address].filter(Boolean).length / 4,
  }
}
