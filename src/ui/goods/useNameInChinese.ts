import { useEffect } from 'react'
import { goodsNames } from '~/stores/search/goodsNames'

/** The Chinese name of a goods that shows, for an observer: it asks for the name, and draws again once that is there. */
export function useNameInChinese(name = '', isWanted = true) {
  useEffect(() => {
    if (isWanted) goodsNames.want(name)
  }, [name, isWanted])
  return isWanted ? goodsNames.inChinese(name) : undefined
}
