import { listOrMembersOf, orEmpty } from '~/api/client/read'
import { cardKind } from '../card'
import { FreeRows, Grid, Strip, TallestStrip } from '../image_n/layouts'
import { type ImageNConf, imageNConf, imageNItem } from '../image_n/record'
import { CardBackground } from '../parts/CardBackground'
import { tolerantConf } from '../parts/readers'
import { tapCard } from '../parts/tap'

export default cardKind(tolerantConf(imageNConf), orEmpty(listOrMembersOf(imageNItem)), function ImageNCard(props) {
  const { conf, list } = props.card
  const Layout = layoutOf(conf)
  return (
    <div className="relative overflow-hidden" style={{ backgroundColor: conf.bg_color }}>
      <CardBackground imageUrl={conf.bg_img} />
      <div className="relative">
        <Layout
          conf={conf}
          list={list}
          onClick={(item, index) => tapCard(props, { item, index, value: item.material_item_id })}
        />
      </div>
    </div>
  )
})

function layoutOf({ version, wrap }: ImageNConf) {
  if (version === 'v2') return Grid
  if (version !== 'v3') return Strip
  return wrap === 'nowrap' ? TallestStrip : FreeRows
}
