import { parseHexColor } from '~/api/client/color'
import { cardKind } from '../card'
import { itemRecord, ratio, strictConf, strictText, unusedList } from '../parts/readers'
import { fullWidthBox } from '../parts/units'
import './blank.css'

const background = '#f1f2f5'

/** If the space has the app's background colour, the sections above and below get round corners there. */
export default cardKind(
  strictConf(itemRecord({ scale: ratio, bg_color: strictText })),
  (json) => unusedList(json ?? []),
  function BlankCard({ card: { conf } }) {
    if (!conf.scale) return null
    const backgroundColor = parseHexColor(conf.bg_color) ?? '#696969'
    return (
      <div
        className={conf.bg_color.toLowerCase() === background ? 'between-sheets' : ''}
        style={{ ...fullWidthBox(conf.scale), backgroundColor }}
      />
    )
  },
)
