import { descriptionOf } from '../catalogue/detail/description.ts'
import { baseInfoOf } from '../catalogue/detail/fees.ts'
import { findGoods } from '../catalogue/goods.ts'
import type { Connected } from '../sockets.ts'

const end = 'EOF'
const pause = () => new Promise((resolve) => setTimeout(resolve, 60))

/** Translates what a seller wrote of a goods, a few words at a time. */
export const connected: Connected = ({ say }) => ({
  async translate(text) {
    const { pid } = JSON.parse(text) as { pid: string }
    const goods = findGoods(pid.replace(/_r$/, ''))
    for (const [place, [label, value]] of goods ? baseInfoOf(goods, true).entries() : [])
      say('base_info', `<!--${place}:-->${label}:${value}`)
    say('base_info', end)
    for (const piece of goods ? (descriptionOf(goods, true).match(/.{1,24}/gs) ?? []) : []) {
      say('detail', piece)
      await pause()
    }
    say('detail', end)
  },
})
