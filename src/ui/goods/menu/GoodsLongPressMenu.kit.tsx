import { useEffect, useState } from 'react'
import { showToastMessage } from '~/ui/feedback/feedback'
import { GoodsCard } from '../GoodsCard'
import type { ShownGoods } from '../goodsMarks'
import { watchBlocks } from './blocked'
import { GoodsLongPressMenu } from './GoodsLongPressMenu'

const goods: ShownGoods[] = [
  { pid: 'm1', pname: 'Canon EOS R6 机身 附原装电池', pimg: '/picture/cam_silver.svg', org_seller_id: 's1' },
  { pid: 'm2', pname: '泰迪熊 没有卖家', pimg: '/picture/bear.svg', org_seller_id: '0' },
  { pid: '', pname: '没有编号，长按无效', pimg: '/picture/sneakers.svg' },
].map((item) => ({ ...item, site_id: '3', price_jp: '12800', price_rmb: '640' }))

function Cards() {
  const [goodsLeft, setGoodsLeft] = useState(goods)
  useEffect(() => watchBlocks((isBlocked) => setGoodsLeft((items) => items.filter((item) => !isBlocked(item)))), [])
  return (
    <div className="grid grid-cols-2 gap-9">
      {goodsLeft.map((item) => (
        <GoodsLongPressMenu key={item.pid} goods={item}>
          <GoodsCard goods={item} onClick={() => showToastMessage('打开商品')} />
        </GoodsLongPressMenu>
      ))}
    </div>
  )
}

export default { 'GoodsLongPressMenu: hold a card': <Cards /> }
