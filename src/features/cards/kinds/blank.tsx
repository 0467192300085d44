import { parseHexColor } from '~/api/color'
import { jsonToDouble } from '~/api/read'
import { cardKind } from '../card'
import { itemRecord, strictConf, strictList, strictText } from '../read'
import { fullWidthBox } from '../units'

const emptyItems = strictList(() => undefined)

/** Room between two cards. */
export default cardKind(
  strictConf(itemRecord({ scale: jsonToDouble, bg_color: strictText })),
  (json) => emptyItems(json ?? []),
  function BlankCard({ card: { conf } }) {
    if (conf.scale <= 0) return null
    return <div style={{ ...fullWidthBox(conf.scale), backgroundColor: parseHexColor(conf.bg_color) ?? '#696969' }} />
  },
)
