import { drawingUrl } from '../pictures/urls.ts'
import { goodsPairs, heading, picture, space, webPageLink } from './parts/cards.ts'
import { picker, smallPrice } from './parts/goods.ts'
import { page } from './parts/page.ts'

export default page(
  '新人见面礼',
  () => [
    picture('banner-newcomer', webPageLink('/Help/buy'), 750 / 320),
    space(8, '#f1f2f5'),
    {
      type: 'coupon_recommend',
      conf: {
        bg_color: '#fff7cf',
        padding_bottom: 8,
        box_padding_top: 24,
        coupon_ids: '1001\n1002\n1003\n1006',
      },
    },
    space(8, '#f1f2f5'),
    heading('第一单，从小物开始'),
    ...goodsPairs(picker().pick(8, ({ price, auction }) => price < smallPrice && !auction)),
  ],
  { bar_bg: '#ffe27a', share: { img: drawingUrl('banner-newcomer'), title: '新人见面礼', desc: '日本好物，一站带回家' } },
)
