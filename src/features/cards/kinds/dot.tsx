import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { cardKind } from '../card'
import { itemRecord, strictColor, strictConf, strictList, strictText } from '../parts/readers'
import { tapCard } from '../parts/tap'
import { screenWidth } from '../parts/units'

/** The width of an icon with its name, if five fill the screen. */
const oneOfFive = `min(78px, (${screenWidth} - 78px) / 4)`
const inStrip = `(${screenWidth} - 30px) / 5.2`

/** The first and the last picture, which are 48 wide, are then 15 from the edges. */
const paddingBeside = (width: string) => `calc((78px - ${width}) / 2)`

/**
 * Icons with their names. Up to five share the width. If there are more, a part of the sixth shows, so that the user scrolls on.
 */
export default cardKind(
  strictConf(itemRecord({ bg_color: strictColor })),
  strictList(itemRecord({ name: strictText, img: strictText, action: strictText, color: strictColor })),
  function DotCard(props) {
    const { conf, list } = props.card
    const isStrip = list.length > 5
    const width = isStrip ? inStrip : list.length === 5 ? oneOfFive : undefined
    return (
      <div
        className={`flex min-h-83 justify-between bg-white ${isStrip ? 'sideways' : ''}`}
        style={{ backgroundColor: conf.bg_color, paddingInline: width && paddingBeside(width) }}
      >
        {list.map((item, index) => (
          <button
            key={`${index} ${item.img}`}
            className={`flex min-w-0 flex-col items-center py-7 active:opacity-60 ${width ? 'shrink-0' : 'flex-1'}`}
            style={{ width: width && `calc(${width})` }}
            onClick={() => tapCard(props, { item, index, value: item.material_item_id })}
          >
            <RetryNetworkImage className="mb-6 size-48 shrink-0 rounded-12 object-contain" imageUrl={item.img} />
            <span
              className="line-clamp-2 w-full shrink-0 wrap-anywhere text-balance px-2 text-12 leading-16"
              style={{ color: item.color }}
            >
              {item.name}
            </span>
          </button>
        ))}
      </div>
    )
  },
)
