import { pictureChecked } from '../../src/api/goods/pictureCheck.ts'
import { goodsDetail } from '../catalogue/detail/detail.ts'
import { showsKnife } from '../catalogue/generators/photos.ts'
import { findGoods } from '../catalogue/goods.ts'
import type { CreateHandlers } from '../sockets.ts'

const { isClean, isRisky, hasFinished } = pictureChecked

export const connected: CreateHandlers = ({ send }) => {
  const sendResult = (result: object) => send('result', JSON.stringify(result))
  return {
    images(text) {
      const { urls } = JSON.parse(text) as { urls: Record<string, { url: string }> }
      for (const [pid, { url }] of Object.entries(urls)) sendResult({ code: showsKnife(url) ? isRisky : isClean, pid })
      sendResult({ code: hasFinished })
    },
    goods(text) {
      const { pid } = JSON.parse(text) as { pid: string }
      const goods = findGoods(pid)
      const pictures = goods ? (goodsDetail(goods).all_image_list as string[]) : []
      for (const url of pictures.filter(showsKnife)) sendResult({ code: isRisky, pid, data: url })
      sendResult({ code: hasFinished })
    },
  }
}
