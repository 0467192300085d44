import type { AddressRecognition } from '../../../src/api/account/address.ts'
import { simplify } from '../../catalogue/search/letters.ts'
import { Refusal } from '../../endpoint.ts'
import { unusualDots } from './identities.ts'
import { readPhone } from './phones.ts'
import { findCity, findPlace } from './places.ts'
import { findRecipient, signs, splitWords } from './recipient.ts'

const phone = new RegExp(
  `(?<![\\d*]|备用\\D{0,5})(?:${[
    '(?:\\+?86[\\s-]?)?1[3-9]\\d[\\s-]?(?:\\d{4}|\\*{4})[\\s-]?\\d{4}',
    '[(（]?0\\d{2,3}[)）]?[\\s-]?[2-9]\\d{2,3}[\\s-]?\\d{4}(?:-\\d+)?',
  ].join('|')})(?!\\d)`,
  'g',
)

const nameLabel = /(?:收[货件](?:人|(?!地址|电话|手机|信息))|联系人|寄给)(?:姓名)?[\s:：]*|(?:姓名|名字)[\s:：]*|\bname\s*[:：]/gi
/** Labels and notes that forms, shops and chats add to an address. */
const noise = [
  /(?<!打我)(?:手机号码?|手机|联系电话|联系方式|电话号码|[电電][话話]|所在地区|省市区|收货地址|收件地址|详细地址|地址)(?:\s*[:：]|(?=[\s)）]|$))/g,
  /(?:省份?|城市|区县|地区|街道|\b(?:tel|phone|mobile|address))\s*[:：]/gi,
  /备注\s*[:：].*/g,
  /【[^】]{1,4}】/g,
  // Postcodes and identity numbers
  /(?:邮政编码|邮编)[\s:：]*\d*|(?<![\d\p{L}-])\d{6}(?![\d\p{L}-])|(?:身份证号?码?[\s:：]*)?(?<!\d)\d{17}[\dX]/giu,
  // The extension under which a shop's switchboard finds a buyer
  new RegExp(`(?<=${signs.phone}\\s*)(?:转|-)\\s*\\d{3,4}(?!\\d)|\\[\\d{4}\\]`, 'g'),
]
/** What couriers need even if it precedes the region: a pick-up point, such as 菜鸟驿站自取 or 全家便利店, or a second phone. */
const forCouriers = /自取|店$|(?<!\d)1\d{10}(?!\d)/
/** Words that aren't part of a street: signs, brackets, thanks, and those around a name as in 转 Amy 收. */
const noAddress = /^(?:[^\p{L}\p{N}]+|转|收|.*谢谢.*|麻烦了?|辛苦了?)$/u

/** Regions to which no parcels go, but neither 香港路 nor 九龙坡区. */
const farRegion =
  /(?<!\p{L})(?:中国)?(?:香港|九龙(?![坡县])|新界|澳门|台湾|台[北中南]|高雄|(?:新北|基隆|新竹|嘉义|桃园)市)(?![东南西北中]?[路街])/u

/** Replaces phone numbers and the label before a name by signs, and removes what is no part of an address. */
function markParts(pasted: string) {
  const marked = pasted.replace(phone, ` ${signs.phone} `).replace(nameLabel, ` ${signs.name} `)
  return noise.reduce((rest, part) => rest.replace(part, ' '), marked)
}

/** What comes after the region, except for the recipient's name. */
function joinStreet(words: string[], nameIndex?: number) {
  const street = words.map((word, index) => (index === nameIndex || noAddress.test(word) ? '' : word))
  const start = words.indexOf(signs.place) + 1
  const wordsAfter = street.slice(start).filter(Boolean)
  // Some people write the region last.
  if (!wordsAfter.length) return street.filter(Boolean).join(' ')
  const wordsBefore = street.slice(0, start).filter((word) => forCouriers.test(word))
  return [...wordsBefore, ...wordsAfter].join(' ')
}

export function recognizeAddress(copied: string): Partial<AddressRecognition> {
  const pasted = copied
    .replace(/[０-９]/g, (digit) => digit.normalize('NFKC'))
    .replace(unusualDots, '·')
    .replace(/\p{Emoji_Presentation}/gu, ' ')
  const mobile = pasted.match(phone)?.flatMap((number) => readPhone(number) ?? [])[0]
  const text = markParts(pasted)
  const city = findCity(text)
  if (!city && farRegion.test(simplify(text))) throw new Refusal(1, '目前只能寄到中国大陆，请换一个地址')
  const found = findPlace(text)
  // Without a district, the city stays in the street, too.
  const place = found?.place ?? city
  const words = splitWords(found ? `${text.slice(0, found.from)} ${signs.place} ${text.slice(found.to)}` : text)
  const recipient = findRecipient(words)
  const consignee = recipient?.name
  const address = joinStreet(words, recipient?.place)
  const foundParts = [consignee, mobile, found, address].filter(Boolean)
  return {
    consignee,
    mobile,
    ...place,
    address,
    is_recognized: Boolean(mobile || place),
    confidence: Math.min(foundParts.length / 4, consignee ? 1 : 0.5),
  }
}
