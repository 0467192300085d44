import { clearUserLog, readUserLog } from '~/device/userLog'
import { brandList } from '~/stores/config/brandList'
import { quickValues } from '~/stores/kept/PhoneValue'
import { goodsNames } from '~/stores/search/goodsNames'
import { forgetSiteOptions } from '~/stores/search/siteOptions'

const units = ['B', 'KB', 'MB', 'GB']

/** In the largest unit that leaves something before the point. */
export function formatByteSize(bytes: number) {
  const unit = units.findLastIndex((_, power) => bytes >= 1024 ** power)
  return `${Math.trunc(bytes / 1024 ** Math.max(0, unit))}${units[Math.max(0, unit)]}`
}

const sizeOf = (value: string | unknown[] = '') => (value.length ? new Blob([JSON.stringify(value)]).size : 0)

/** What `clearLocalCaches` frees. Pictures lie with the browser, which keeps house by itself and tells no size. */
export async function measureLocalCaches() {
  const log = await readUserLog()
  return (log?.size ?? 0) + sizeOf(brandList.read()) + sizeOf(goodsNames.fresh) + sizeOf(quickValues.read())
}

/** Forgets what the app keeps only to be quick, and its log. */
export async function clearLocalCaches() {
  brandList.clear()
  goodsNames.clear()
  quickValues.forget()
  forgetSiteOptions()
  await clearUserLog()
}
