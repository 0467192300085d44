import { goodsListItem } from '~/api/lists/goodsListItem'

/** An empty picture, for records whose real picture isn't known yet. */
export const blankPicture = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

export const sampleLine = {
  pname: '两行文字那么长的商品名称，后面还有一些说明文字',
  pimg: blankPicture,
  price_jp: '12800',
  buy_count: 1,
}

export const sampleStoredLine = {
  ...sampleLine,
  pic_info: { pic_count: 1, upload_pic_count: 1 },
  value_add_service: { value_add_text: '添加增值服务' },
}

export const sampleRules =
  '<ul><li>一条规则，说明一件事和它的条件，写满一行还不够，要到第二行才结束。</li><li>另一条规则，只有一行。</li><li>又一条规则，只有一行。</li></ul>'

export const sampleAddress = { consignee: '收件人', mobile: '13800000000', address: '一行那么长的地址，后面还有门牌号' }

export const sampleGoods = goodsListItem({
  ...sampleLine,
  price_rmb: '617',
})
