import { goodsDetail } from '../catalogue/detail/detail.ts'
import { findGoods } from '../catalogue/goods.ts'
import type { Connected } from '../sockets.ts'

const clean = 3000
const risky = 3001
const finished = 3004

/** Knives, by the emoji that their pictures are named after. */
const forbidden = '1f52a'

/** Looks at goods' pictures and says which may not be shown. */
export const connected: Connected = (socket) => {
  const say = (result: object) => socket.emit('result', JSON.stringify(result))
  return {
    images(text) {
      const { urls } = JSON.parse(text) as { urls: Record<string, { url: string }> }
      for (const [pid, { url }] of Object.entries(urls)) say({ code: url.includes(forbidden) ? risky : clean, pid })
      say({ code: finished })
    },
    goods(text) {
      const { pid } = JSON.parse(text) as { pid: string }
      const goods = findGoods(pid)
      const pictures = goods ? (goodsDetail(goods).all_image_list as string[]) : []
      for (const url of pictures) if (url.includes(forbidden)) say({ code: risky, pid, data: url })
      say({ code: finished })
    },
  }
}
