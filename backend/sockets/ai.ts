import { descriptionOf } from '../catalogue/detail/description.ts'
import { baseInfoOf } from '../catalogue/detail/fees.ts'
import { sampleOf } from '../catalogue/detail/samples/index.ts'
import { findGoods, type Goods } from '../catalogue/goods.ts'
import type { CreateHandlers } from '../sockets.ts'

const end = 'EOF'
/** Long texts have larger pieces, so that they don't take minutes. */
const piecesOf = (text: string) => text.match(new RegExp(`.{1,${Math.max(24, Math.ceil(text.length / 40))}}`, 'gs')) ?? []
const textInChinese = (goods: Goods) => sampleOf(goods)?.textInChinese?.(goods) ?? descriptionOf(goods, true)
const pause = () => new Promise((resolve) => setTimeout(resolve, 60))

export const connected: CreateHandlers = ({ send }) => ({
  async translate(text) {
    const { pid } = JSON.parse(text) as { pid: string }
    const goods = findGoods(pid.replace(/_r$/, ''))
    for (const [index, [label, value]] of goods ? baseInfoOf(goods, true).entries() : [])
      send('base_info', `<!--${index}:-->${label}:${value}`)
    send('base_info', end)
    for (const piece of goods ? piecesOf(textInChinese(goods)) : []) {
      send('detail', piece)
      await pause()
    }
    send('detail', end)
  },
})
