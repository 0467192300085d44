import { useEffect } from 'react'
import { goodsNames } from '~/stores/search/goodsNames'
import { searchSettings } from '~/stores/search/searchSettings'

/** Use it in an `observer`, since the name arrives later. */
export function useNameInChinese(name = '') {
  const isWanted = searchSettings.translatesNames
  useEffect(() => {
    if (isWanted) goodsNames.queueTranslation(name)
  }, [name, isWanted])
  return isWanted ? goodsNames.getTranslation(name) : undefined
}
