import { jsonToString } from '~/api/client/read'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import { cardKind } from '../card'
import { itemRecord, ratio, strictConf, strictList, strictText } from '../parts/readers'
import { tapCard } from '../parts/tap'
import { fullWidthBox } from '../parts/units'

export default cardKind(
  strictConf(itemRecord({ scale: ratio })),
  strictList(itemRecord({ img: strictText, name: jsonToString, action: strictText })),
  function ImgCard(props) {
    const { conf, list } = props.card
    const [item] = list
    return (
      item && (
        <button
          className="block active:opacity-80"
          style={fullWidthBox(conf.scale ?? 4 / 3)}
          onClick={() => tapCard(props, { item })}
        >
          <RetryNetworkImage className="size-full object-fill" imageUrl={item.img} alt={pictureLabel(item)} />
        </button>
      )
    )
  },
)
