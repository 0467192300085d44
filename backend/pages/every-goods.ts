import { sampleGroups } from '../catalogue/detail/samples/index.ts'
import { heading, paragraph, space, wideGoods } from './parts/cards.ts'
import { cardGoods } from './parts/goods.ts'
import { page } from './parts/page.ts'

export default page('每一种商品', () =>
  Object.entries(sampleGroups).flatMap(([title, samples]) => [
    heading(title),
    ...samples.flatMap(({ name, goods }) => [
      space(10),
      paragraph(name),
      space(4),
      wideGoods([cardGoods(goods)], { border_color: '#e6e6e6' }),
    ]),
  ]),
)
