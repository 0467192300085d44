import { useEffect } from 'react'
import { goodsNames } from '~/stores/search/goodsNames'
import { searchSettings } from '~/stores/search/searchSettings'

/**
 * The Chinese name of an item, if the user wants to see names in Chinese. For an `observer`: asks for the translation, and draws again once it
 * is there.
 */
export function useNameInChinese(name = '') {
  const isWanted = searchSettings.translatesNames
  useEffect(() => {
    if (isWanted) goodsNames.want(name)
  }, [name, isWanted])
  return isWanted ? goodsNames.inChinese(name) : undefined
}
