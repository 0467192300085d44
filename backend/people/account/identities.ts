import type { addAuth, RealNameRecord } from '../../../src/api/account/userAuth.ts'
import { pointsFor } from '../../catalogue/activities/pointsFor.ts'
import { sum } from '../../catalogue/lists.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { dateText, now } from '../../catalogue/time.ts'
import { type Fields, type FieldsOf, Refusal } from '../../endpoint.ts'
import { type Market, memoized, type Shopper } from '../../market.ts'
import { drawingUrl } from '../../pictures/urls.ts'
import { newId } from '../newId.ts'
import { pointsOf } from '../rewards/points.ts'
import { isNewcomer } from '../standing.ts'
import { Choices } from './Choices.ts'

const names = ['林知夏', '陈以安', '许南乔', '沈星禾', '周慕晴']
export const realNameOf = ({ phone }: Shopper) => randomFrom(`name of ${phone}`).oneOf(names)

/** The ID number of all members who aren't newcomers. Its date of birth is in 1900, so it belongs to no real person. */
const numberOfMembers = '110101190001010014'

/** The default one is the payer. */
export const identitiesOf = memoized((shopper: Shopper) => {
  const identity: RealNameRecord = {
    id: newId(),
    idcard_name: realNameOf(shopper),
    idcard_num: numberOfMembers,
    is_default: 1,
    idcard_imgs: [drawingUrl('identity-front'), drawingUrl('identity-back')],
  }
  return new Choices(isNewcomer(shopper) ? [] : [identity], '实名信息不存在，请刷新后重试')
})

export const isVerified = (shopper: Shopper) => identitiesOf(shopper).list.length > 0
export const lacksPhotos = (shopper: Shopper) =>
  !isVerified(shopper) || identitiesOf(shopper).list.some(({ idcard_imgs }) => !idcard_imgs.length)

const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

function isIdentityNumber(text: string) {
  const [, year, month, day] = text.match(/^[1-9]\d{5}((?:19|20)\d\d)(\d\d)(\d\d)\d{3}[\dX]$/) ?? []
  const birthday = `${year}-${month}-${day}`
  const checksum = sum(weights.map((weight, index) => weight * Number(text[index])))
  return (
    new Date(birthday).toJSON()?.startsWith(birthday) &&
    birthday <= dateText(now()) &&
    text.at(-1) === '10X98765432'[checksum % 11]
  )
}

const photoReward = { points: pointsFor.identity, reason: '首次上传身份证照片' }

type Identity = Fields<'idcard_name' | 'idcard_num'> & Partial<FieldsOf<typeof addAuth>>

/** Returns the points that the shopper gets for it. */
export function saveIdentity(shopper: Shopper, market: Market, fields: Identity, id?: string) {
  const identities = identitiesOf(shopper)
  const { idcard_name, idcard_num } = parseIdentity(fields)
  const sameCard = identities.list.find((record) => record.idcard_num === idcard_num)
  const record = id === undefined ? sameCard : identities.findOrRefuse(id)
  if (sameCard && sameCard !== record) throw new Refusal(1, '这张身份证已经添加过了')
  const photos = photosOf(market, fields.idcard_imgs, record?.idcard_imgs)
  const { entries } = pointsOf(shopper)
  const isFirst = photos.length > 0 && lacksAll(identities.list) && !entries.some(({ reason }) => reason === photoReward.reason)
  const isPayer = fields.is_default === '1' || (id === undefined && record?.is_default === 1)
  identities.save({ id: record?.id ?? newId(), idcard_name, idcard_num, is_default: Number(isPayer), idcard_imgs: photos })
  if (!isFirst) return 0
  pointsOf(shopper).add(photoReward.points, photoReward.reason)
  return photoReward.points
}

const lacksAll = (records: readonly RealNameRecord[]) => records.every(({ idcard_imgs }) => !idcard_imgs.length)

/** Other characters that people type for the dot in a name. */
export const unusualDots = /[•・‧∙⋅]/g

export function parseIdentity({ idcard_name = '', idcard_num = '' }: Fields<'idcard_name' | 'idcard_num'>) {
  const fields = {
    idcard_name: idcard_name.replace(/\s/g, '').replace(unusualDots, '·'),
    idcard_num: idcard_num.normalize('NFKC').replace(/\s/g, '').toUpperCase(),
  }
  if (!fields.idcard_name) throw new Refusal(1, '请输入真实姓名')
  if (!/^[\p{Script=Han}·]{2,25}$/u.test(fields.idcard_name)) throw new Refusal(1, '请填写身份证上的姓名')
  if (!fields.idcard_num) throw new Refusal(1, '请输入身份证号')
  if (!isIdentityNumber(fields.idcard_num)) throw new Refusal(1, '身份证号有误，请核对')
  return fields
}

function photosOf(market: Market, keys = '', oldPhotos: string[] = []) {
  if (!keys) return oldPhotos
  const photos = keys.split(',').map((key) => `/${key}`)
  if (photos.length !== 2) throw new Refusal(1, '上传身份证需要人像面和国徽面一起上传')
  if (photos[0] === photos[1]) throw new Refusal(1, '两张照片是身份证的同一面，请重新上传')
  if (photos.some((photo) => !market.uploads.has(photo) && !oldPhotos.includes(photo)))
    throw new Refusal(1, '照片已失效，请重新上传')
  return photos
}
