import { useEffect } from 'react'
import { goodsNames } from '~/stores/search/goodsNames'

/** The Chinese name of a goods, for an `observer`: asks for the translation, and draws again once it is there. */
export function useNameInChinese(name = '', isWanted = true) {
  useEffect(() => {
    if (isWanted) goodsNames.want(name)
  }, [name, isWanted])
  return isWanted ? goodsNames.inChinese(name) : undefined
}
