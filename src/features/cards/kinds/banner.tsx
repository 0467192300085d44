import { jsonToString, within } from '~/api/client/read'
import { PageCarousel } from '~/ui/carousel/PageCarousel'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import { cardKind } from '../card'
import { itemRecord, ratio, strictConf, strictList } from '../parts/readers'
import { tapCard } from '../parts/tap'

/**
 * Most banner pictures leave 30 of 750 free at both sides. The picture is drawn a little wider or narrower than the page, so that
 * this is 15 pixels on every phone.
 */
const withOwnEdge = 'absolute inset-y-0 left-1/2 h-full w-[calc((100%-30px)/0.92)] max-w-none -translate-x-1/2'

/** With `rotation_time`, the pictures change by themselves after so many seconds. */
export default cardKind(
  strictConf(itemRecord({ rotation_time: within(1, 3600), scale: ratio })),
  strictList(itemRecord({ img: jsonToString, name: jsonToString, action: jsonToString })),
  function BannerCard(props) {
    const { conf, list } = props.card
    const { scale = 2.3468, rotation_time } = conf
    return (
      <div style={{ aspectRatio: scale }}>
        <PageCarousel
          className="h-full"
          pageCount={list.length}
          autoPlayInterval={rotation_time && rotation_time * 1000}
          showPageIndicator
        >
          {(index) => {
            const item = list[index]
            const tap = () => tapCard(props, { item, index, value: item?.material_item_id })
            return (
              <button className="tappable relative block size-full overflow-hidden after:inset-x-15" onClick={tap}>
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
