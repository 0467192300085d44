import { departments } from '../catalogue/kinds/index.ts'
import { photoUrl } from '../pictures/urls.ts'
import { heading, searchLink, space } from './parts/cards.ts'
import { page } from './parts/page.ts'

export default page('全部商品', () =>
  departments.flatMap(({ nameZh, kinds }) => [
    heading(nameZh),
    {
      type: 'image_n',
      conf: {
        version: 'v3',
        need_title: 'v1',
        name_mode: 'double',
        padding_left: 30,
        padding_right: 30,
        row_gap: 12,
        column_gap: 12,
      },
      list: kinds.flatMap(({ products }) =>
        products.map((product) => ({
          name: product.nameZh,
          img: photoUrl(`${product.thing}-studio`),
          action: searchLink(product.nameZh),
          height: 222,
        })),
      ),
    },
    space(15),
  ]),
)
