import type { AddressRecognition } from '../../../src/api/account/address.ts'
import { unusualDots } from './identities.ts'
import { readPhone } from './phones.ts'
import { findCity, findPlace } from './places.ts'
import { findRecipient, signs, splitWords } from './recipient.ts'

const phones = [
  '(?:\\+?86[\\s-]?)?1[3-9]\\d[\\s-]?(?:\\d{4}|\\*{4})[\\s-]?\\d{4}',
  '\\+?(?:852|853|886)[\\s-]?\\d[\\d\\s-]{7,11}',
  // Mobile phones in Taiwan, then landlines
  '09\\d\\d[\\s-]?\\d{3}[\\s-]?\\d{3}',
  '[(（]?0\\d{1,3}[)）]?[\\s-]?[2-9]\\d{2,3}[\\s-]?\\d{4}(?:-\\d+)?',
]
/** Eight digits are a phone number in Hong Kong and Macau, and may be anything elsewhere. */
const shortPhone = '[2-9]\\d{3}[\\s-]?\\d{4}'

function phonePattern(text: string) {
  const forms = /香港|九[龙龍]|新界|澳[门門]/.test(text) ? [...phones, shortPhone] : phones
  return new RegExp(`(?<![\\d*]|备用\\D{0,5})(?:${forms.join('|')})(?!\\d)`, 'g')
}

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
/** What couriers need even if it precedes the region: a pick-up point, such as 順豐站自取 852FG or 7-11 鑫台門市, or a second phone. */
const forCouriers = /自取|[门門]市|店$|\d[A-Z-]|(?<!\d)1\d{10}(?!\d)/
/** Words that aren't part of a street: signs, brackets, thanks, and those around a name as in 转 Amy 收. */
const noAddress = /^(?:[^\p{L}\p{N}]+|转|收|.*谢谢.*|麻烦了?|辛苦了?)$/u

export function recognizeAddress(copied: string): Partial<AddressRecognition> {
  const pasted = copied
    .replace(/[０-９]/g, (digit) => digit.normalize('NFKC'))
    .replace(unusualDots, '·')
    .replace(/\p{Emoji_Presentation}/gu, ' ')
  const phone = phonePattern(pasted)
  const mobile = pasted.match(phone)?.flatMap((number) => readPhone(number) ?? [])[0]
  const marked = pasted.replace(phone, ` ${signs.phone} `).replace(nameLabel, ` ${signs.name} `)
  const text = noise.reduce((rest, part) => rest.replace(part, ' '), marked)
  const found = findPlace(text)
  const words = splitWords(found ? `${text.slice(0, found.from)} ${signs.place} ${text.slice(found.to)}` : text)
  // Without a district, the city stays in the street, too.
  const place = found?.place ?? findCity(text)
  const recipient = findRecipient(words)
  const consignee = recipient?.name
  const street = words.map((word, index) => (index === recipient?.place || noAddress.test(word) ? '' : word))
  const start = words.indexOf(signs.place) + 1
  // Some people write the region last.
  const isLast = !street.slice(start).some(Boolean)
  const address = street.filter((word, index) => word && (isLast || index >= start || forCouriers.test(word))).join(' ')
  return {
    consignee,
    mobile,
    ...place,
    address,
    is_recognized: Boolean(mobile || place),
    confidence: Math.min([consignee, mobile, found, address].filter(Boolean).length / 4, consignee ? 1 : 0.5),
  }
}
