import { heading, photo, space, web } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** Ends the user's own tab with what newcomers look for. */
const mineGuide: MakePage = () => ({
  title: '我的',
  cards: [
    heading('买前必读', { font_size: 32 }),
    {
      type: 'dot',
      conf: {},
      list: [
        ['新手指南', '1f4d6-sky', 'Help/buy'],
        ['费用说明', '1f9fe-mint', 'Help/price'],
        ['国际物流', '2708-sand', 'Help/logistics'],
        ['积分规则', '1fa99-blush', 'Help/score'],
      ].map(([name, picture, page = '']) => ({ name, img: photo(`${picture}-face`), action: web(page) })),
    },
    space(8),
  ],
})

export default mineGuide
