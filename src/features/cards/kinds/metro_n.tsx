import { jsonToIntOrNone, jsonToString, listOrMembersOf, orEmpty } from '~/api/client/read'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import { cardKind } from '../card'
import { itemRecord, ratio, tolerantConf } from '../parts/readers'
import { tapCard } from '../parts/tap'
import { fullWidthBox } from '../parts/units'

/** Pictures side by side, as wide as the page together. */
export default cardKind(
  tolerantConf(itemRecord({ scale: ratio, ratio: jsonToString })),
  orEmpty(listOrMembersOf(itemRecord({ img: jsonToString, name: jsonToString, action: jsonToString }))),
  function MetroCard(props) {
    const { conf, list } = props.card
    if (!list.length) return null
    const weights = conf.ratio.split(':').map(jsonToIntOrNone)
    return (
      <div className="flex w-full" style={fullWidthBox(conf.scale ?? 1)}>
        {list.map((item, index) => (
          <button
            key={`${index} ${item.img}`}
            className="min-w-0 active:opacity-80"
            style={{ flex: Math.max(1, weights[index] ?? 1) }}
            onClick={() => tapCard(props, { item, index })}
          >
            <RetryNetworkImage className="size-full object-fill" imageUrl={item.img} alt={pictureLabel(item)} />
          </button>
        ))}
      </div>
    )
  },
)
