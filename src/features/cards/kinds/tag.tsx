import { CardTabBar, tabBarFields, tabFields } from '../CardTabBar'
import { cardKind } from '../card'
import { itemRecord, strictConf, strictList } from '../read'
import { tapCard } from '../tap'

/** Words that each open a link. */
export default cardKind(strictConf(itemRecord(tabBarFields)), strictList(itemRecord(tabFields)), function TagCard(props) {
  const { conf, list } = props.card
  return <CardTabBar bar={conf} tabs={list} onClick={(item, index) => tapCard(props, { item, index, value: item.name })} />
})
