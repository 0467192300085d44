import { ChevronRight } from 'lucide-react'
import { jsonToIntOrNone } from '~/api/read'
import { cardKind, noList } from '../card'
import { color, itemRecord, strictConf, strictText } from '../read'
import { tapCard } from '../tap'

const conf = itemRecord({
  name: strictText,
  color,
  action: strictText,
  action_name: strictText,
  action_color: color,
  bg_color: color,
  font_size: jsonToIntOrNone,
})

/** The heading of what follows, with a way to more of it. */
export default cardKind(strictConf(conf), noList, function TitleCard(props) {
  const { name, color, action, action_name, action_color, bg_color, font_size, login_necessary, material_item_id } =
    props.card.conf
  const look = {
    className: 'flex w-full items-center gap-12 bg-white px-15 pt-15 pb-12 text-left',
    style: { backgroundColor: bg_color, fontSize: font_size ? Math.trunc(font_size / 2) : 18 },
  }
  const heading = (
    <h2 className="min-w-0 flex-1 font-bold leading-[1.3]" style={{ color }}>
      {name}
    </h2>
  )
  if (!action && !login_necessary) return <div {...look}>{heading}</div>
  return (
    <button
      {...look}
      onClick={() => tapCard(action ? props : { ...props, onCardClick: () => {} }, { item: { action }, value: material_item_id })}
    >
      {heading}
      {action_name && (
        <span className="-mr-4 flex shrink-0 items-center text-[0.85em]" style={{ color: action_color }}>
          {action_name}
          <ChevronRight size="1.2em" strokeWidth={1.5} className="-ml-1" aria-hidden />
        </span>
      )}
    </button>
  )
})
