import { useState } from 'react'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { TickBar } from './TickBar'
import { TickBox } from './TickBox'
import { TickRow } from './TickRow'
import { Ticks } from './Ticks'

const shops = [
  { name: '中古相机堂', goods: ['康泰时 T2 钛银色 便携胶片相机', '尼康 F3/T 钛机身', '美能达 CLE'] },
  { name: '昭和玩具店', goods: ['铁皮机器人 会走路 带原盒', '已售罄的怀表'] },
]
const all = shops.flatMap(({ goods }) => goods)

function Choosing({ isChoosing }: { isChoosing?: boolean }) {
  const [ticks] = useState(
    () =>
      new Ticks(() => all, {
        idOf: (name) => name,
        disabledReason: (name) => (name.startsWith('已售罄') ? '已售罄，不能选择' : ''),
      }),
  )
  return (
    <div className="-mx-15">
      {shops.map(({ name, goods }) => (
        <div key={name} className="mb-12">
          <div className="px-15">
            {isChoosing ? (
              <TickBox ticks={ticks} items={goods}>
                <b className="font-semibold">{name}</b>
              </TickBox>
            ) : (
              <b className="font-semibold">{name}</b>
            )}
          </div>
          {goods.map((item) => (
            <TickRow key={item} ticks={ticks} item={item} ariaLabel={item} isChoosing={isChoosing}>
              <button className="block min-h-50 px-15 py-12 text-left" onClick={() => showToastMessage('打开商品')}>
                {item}
              </button>
            </TickRow>
          ))}
        </div>
      ))}
      {isChoosing && (
        <TickBar ticks={ticks} items={all}>
          <Button variant="danger" onClick={() => showToastMessage(ticks.ticked.join('、'))}>
            批量删除
          </Button>
        </TickBar>
      )}
    </div>
  )
}

export default {
  'TickRow, TickBox, TickBar: many of a list, by groups, one that can’t be chosen': <Choosing isChoosing />,
  'TickRow: not choosing': <Choosing isChoosing={false} />,
}
