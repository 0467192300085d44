import { clearUserLog, readUserLog } from '~/device/userLog'
import { brandList } from '~/stores/config/brandList'
import { goodsNames } from '~/stores/search/goodsNames'
import { clearSiteOptions } from '~/stores/search/siteOptions'
import { quickValues } from '~/stores/storage/StoredValue'

const units = ['B', 'KB', 'MB', 'GB']

export function formatByteSize(bytes: number) {
  const power = Math.max(
    0,
    units.findLastIndex((_, power) => bytes >= 1024 ** power),
  )
  return `${Math.trunc(bytes / 1024 ** power)}${units[power]}`
}

const sizeOf = (value: string | unknown[] = '') => (value.length ? new Blob([JSON.stringify(value)]).size : 0)

/** Pictures aren't included: the browser keeps and deletes them by itself. */
export async function measureLocalCaches() {
  return (
    sizeOf(await readUserLog()) + sizeOf(brandList.read()) + sizeOf(goodsNames.storedTranslations) + sizeOf(quickValues.read())
  )
}

export async function clearLocalCaches() {
  brandList.clear()
  goodsNames.clear()
  quickValues.forget()
  clearSiteOptions()
  await clearUserLog()
}
