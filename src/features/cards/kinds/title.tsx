import { ChevronRight } from 'lucide-react'
import { openActionLink } from '~/navigation/links'
import { cardKind } from '../card'
import { fontSize, itemRecord, strictColor, strictConf, strictText, unusedList } from '../parts/readers'
import { cardTapGuard } from '../parts/tap'
import { textSize } from '../parts/units'

const conf = itemRecord({
  name: strictText,
  color: strictColor,
  action: strictText,
  action_name: strictText,
  action_color: strictColor,
  bg_color: strictColor,
  font_size: fontSize,
})

/** The back end may send anything instead of the list, which this card doesn't use. Only a real list is checked. */
const listIfSent = (json: unknown) => unusedList(Array.isArray(json) ? json : [])

export default cardKind(strictConf(conf), listIfSent, function TitleCard(props) {
  const { conf } = props.card
  const leads = Boolean(conf.action || conf.login_necessary)
  const headingProps = {
    className: 'flex w-full items-center gap-12 bg-white px-15 pt-15 pb-12 text-left',
    style: { backgroundColor: conf.bg_color, fontSize: textSize(conf.font_size ? Math.trunc(conf.font_size / 2) : 18) },
  }
  const words = (
    <>
      <h2 className="min-w-0 flex-1 wrap-anywhere font-semibold leading-[1.3]" style={{ color: conf.color }}>
        {conf.name}
      </h2>
      {conf.action_name && (
        <span
          className={`flex max-w-2/3 items-center text-[0.82em] ${leads ? '-mr-4' : ''}`}
          style={{ color: conf.action_color }}
        >
          <span className="truncate">{conf.action_name}</span>
          {leads && <ChevronRight size="1.2em" strokeWidth={1.5} className="-ml-1 shrink-0" aria-hidden />}
        </span>
      )}
    </>
  )
  if (!leads) return <div {...headingProps}>{words}</div>
  const open = () => {
    // Without a link, a tap can only ask the user to sign in.
    if (!cardTapGuard(props.card) || !conf.action) return
    openActionLink(conf.action)
    props.onCardClick(conf.material_item_id)
  }
  return (
    <button {...headingProps} onClick={open}>
      {words}
    </button>
  )
})
