import { marketLink, prizesLink } from '../people/activities/prizes.ts'
import { photoUrl } from '../pictures/urls.ts'
import { heading, iconRow, space, webPageLink } from './parts/cards.ts'
import { page } from './parts/page.ts'

export default page('我的', () => [
  heading('买前必读'),
  iconRow(
    [
      ['新手指南', '1f4d6-sky', webPageLink('/Help/buy')],
      ['费用说明', '1f9fe-mint', webPageLink('/Help/price')],
      ['国际物流', '2708-sand', webPageLink('/Help/logistics')],
      ['柚子市场', '1f34a-sand', marketLink],
      ['我的奖品', '1f381-blush', prizesLink()],
      ['积分规则', '1fa99-blush', webPageLink('/Help/score')],
    ].map(([name, picture, action]) => ({ name, img: photoUrl(`${picture}-face`), action })),
  ),
  space(8),
])
