import { packageKinds, splitGetDetail, splitSavePackage } from '~/api/aftersales/split'
import { isLostResponse } from '~/api/client/request'
import type { UploadedFile } from '~/api/content/upload'
import { UserFacingError } from '~/device/UserFacingError'
import type { PartSelectionArgs } from '../openers'

interface Part {
  price: number
  description: string
  pictures: readonly UploadedFile[]
}

export async function savePart(goods: PartSelectionArgs, part: Part) {
  const { order_sn, order_goods_id } = goods
  const { price, description, pictures } = part
  const newPackage = {
    order_sn,
    package_kind: packageKinds.part,
    from_order_goods_id: order_goods_id,
    goods_amount_jp: price,
    package_desc: description,
    mark_images: pictures.map(({ key }) => key),
  }
  try {
    await splitSavePackage(newPackage)
  } catch (error) {
    if (!isLostResponse(error) || !(await checkSaved(order_sn, part))) throw new UserFacingError('保存失败')
  }
}

async function checkSaved(order_sn: string, { price, description, pictures }: Part) {
  const detail = await splitGetDetail({ order_sn }).catch(() => undefined)
  return detail?.bound_packages.some(
    ({ goods_amount_jp, package_desc, mark_images }) =>
      goods_amount_jp === price &&
      package_desc === description &&
      (!pictures.length || pictures.some(({ url }) => mark_images.includes(url))),
  )
}
