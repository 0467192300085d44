import { openCardPage } from '~/features/cards/openers'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { openOrderDetailPage } from '~/features/orders/openers'
import { openShareOrderPostPage } from '~/features/posts/openers'
import { openWebPage } from '~/features/web/openers'
import { openActionLink } from '~/navigation/links'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { askText, openAllPagesPage } from './openers'

const jumps: [label: string, title: string, missing: string, open: (text: string) => unknown, keepsAsking?: boolean][] = [
  ['跳转action', 'action', '请输入action', (link) => openActionLink(link)],
  ['跳转h5', 'url', '请输入action', (url) => openWebPage({ url }), true],
  ['跳转商品', '商品pid', '请输入pid!', (pid) => openGoodsDetailPage({ pid })],
  ['跳转站内晒单详情', '晒单id', '请输入晒单id!', (post_id) => openShareOrderPostPage({ post_id })],
  ['跳转卡片', '卡片页page_id', '请输入pid!', (page_id) => openCardPage({ page_id })],
  ['订单详情', 'OrderSN', '请输入OrderSN!', (order_sn) => openOrderDetailPage({ order_sn })],
]

export const Jumps = () => (
  <Section>
    <Rows>
      <Row label="所有页面" onClick={openAllPagesPage} />
      {jumps.map(([label, title, missing, open, keepsAsking]) => (
        <Row
          key={label}
          label={label}
          onClick={async () => {
            const text = await askText({ title, missing, attempt: keepsAsking ? open : undefined })
            if (text) open(text)
          }}
        />
      ))}
    </Rows>
  </Section>
)
