import { openCardPage } from '~/features/cards/openers'
import { Art } from '~/ui/art/Art'

export default () => (
  <button className="active:opacity-60" aria-label="企业微信" onClick={() => openCardPage({ page_id: '2096' })}>
    <Art name="assets/goods_detail/goods_detail_qiye_wx.png" className="size-45" />
  </button>
)
