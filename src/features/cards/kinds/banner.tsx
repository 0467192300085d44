import { jsonToDoubleOrNone, jsonToString } from '~/api/client/read'
import { PageCarousel } from '~/ui/carousel/PageCarousel'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import { cardKind } from '../card'
import { itemRecord, strictConf, strictList } from '../parts/read'
import { tapCard } from '../parts/tap'

/**
 * Most banner pictures leave 30 of 750 free at both sides. The picture is drawn a little wider or narrower than the page, so that
 * this is 15 pixels on every phone.
 */
const withOwnEdge = 'absolute inset-y-0 left-1/2 h-full w-[calc((100%-30px)/0.92)] max-w-none -translate-x-1/2'

/** With `rotation_time`, the pictures change by themselves after so many seconds. */
export default cardKind(
  strictConf(itemRecord({ rotation_time: jsonToDoubleOrNone, scale: jsonToDoubleOrNone })),
  strictList(itemRecord({ img: jsonToString, name: jsonToString, action: jsonToString })),
  function BannerCard(props) {
    const { conf, list } = props.card
    const { scale = 0, rotation_time = 0 } = conf
    return (
      <div style={{ aspectRatio: scale > 0 ? scale : 2.3468 }}>
        <PageCarousel
          className="h-full"
          pageCount={list.length}
          autoPlayInterval={rotation_time >= 1 ? rotation_time * 1000 : undefined}
          showPageIndicator
        >
          {(index) => {
            const item = list[index]
            const tap = () => tapCard(props, { item, index, value: item?.material_item_id })
            return (
              <button className="relative block size-full overflow-hidden" onClick={tap}>
                {/* Until the picture arrives, its place has the shape of the card that most banners draw. */}
                <RetryNetworkImage
                  className={`${withOwnEdge} object-fill not-data-shown:[clip-path:inset(0_4%_round_12px)]`}
                  imageUrl={item?.img}
                  alt={pictureLabel(item)}
                />
              </button>
            )
          }}
        </PageCarousel>
      </div>
    )
  },
)
