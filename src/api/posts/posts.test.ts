import { expect, test } from 'vitest'
import { shareOrderPostPage } from './posts'

test('posts are readable even if some of their parts are of the wrong kind', () => {
  const post = {
    id: 7,
    ext_data: [],
    images: { a: { image: '/a.jpg', width: '300', height: 200 } },
    main_img: [],
    user_vip_info: {},
  }
  const { list, total } = shareOrderPostPage({ total: '2', list: { first: post, none: 'text', second: { id: 8 } } })
  expect(total).toBe(2)
  expect(list).toMatchObject([
    { id: '7', images: [{ image: '/a.jpg', width: 300, height: 200 }], main_img: undefined, user_vip_info: undefined },
    { id: '8', images: [], ext_data: { topics: null, order_sn: '' } },
  ])
})
