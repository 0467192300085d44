import { descriptionOf } from '../catalogue/detail/description.ts'
import { factsOf } from '../catalogue/detail/fees.ts'
import { findGoods } from '../catalogue/goods.ts'
import type { Connected } from '../sockets.ts'

const end = 'EOF'

/** Translates the page of a goods while the shopper reads: its facts line by line, its description in pieces. */
export const connected: Connected = ({ say }) => ({
  translate(text) {
    const { pid } = JSON.parse(text) as { pid: string }
    const goods = findGoods(pid.replace(/_r$/, ''))
    const facts = goods ? factsOf(goods, true) : []
    facts.forEach(([name, value], place) => void say('base_info', `<!--${place + 1}:-->${name}:${value}\\n`))
    say('base_info', end)
    for (const piece of goods ? descriptionOf(goods, true).split(/(?<=<br \/>)/) : []) say('detail', piece)
    say('detail', end)
  },
})
