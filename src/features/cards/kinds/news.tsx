import { useState } from 'react'
import { now, tickingNow } from '~/device/clock'
import { RollingHintText } from '~/ui/search/RollingHintText'
import { cardKind } from '../card'
import { itemRecord, strictColor, strictConf, strictList, strictText } from '../parts/readers'
import { tapCard } from '../parts/tap'

const secondOf = (time: number) => Math.floor(time / 1000)

const conf = itemRecord({
  name: strictText,
  color: strictColor,
  split_bg_color: strictColor,
  bg_color: strictColor,
  bg_main_color: strictColor,
})
const line = itemRecord({ name: strictText, action: strictText, color: strictColor })

/** Headlines that replace each other every second. */
export default cardKind(strictConf(conf), strictList(line), function NewsCard(props) {
  const { conf, list } = props.card
  const [start] = useState(() => secondOf(now()))
  // If the phone's clock is set back, the headlines go on in the other direction.
  const index = list.length > 1 ? Math.abs(secondOf(tickingNow()) - start) % list.length : 0
  const item = list[index]
  const ink = conf.color ?? 'var(--color-grape)'
  return (
    <button
      className="block w-full bg-white px-15 py-6"
      style={{ backgroundColor: conf.bg_color }}
      onClick={() => item && tapCard(props, { item, index, value: item.material_item_id })}
    >
      <div className="flex min-h-33 items-center rounded-6 bg-mist" style={{ backgroundColor: conf.bg_main_color }}>
        <b className="w-60 shrink-0 truncate" style={{ color: ink }}>
          {conf.name}
        </b>
        <i className="h-20 w-1 shrink-0 opacity-40" style={{ backgroundColor: conf.split_bg_color ?? ink }} />
        <span className="flex min-w-0 flex-1 px-10" style={{ color: item?.color }}>
          <RollingHintText className="text-13" text={item?.name ?? ''} />
        </span>
      </div>
    </button>
  )
})
