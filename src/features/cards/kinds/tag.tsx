import { cardKind } from '../card'
import { CardTabBar, tabBarFields, tabFields } from '../parts/CardTabBar'
import { itemRecord, strictConf, strictList } from '../parts/readers'
import { tapCard } from '../parts/tap'

export default cardKind(strictConf(itemRecord(tabBarFields)), strictList(itemRecord(tabFields)), function TagCard(props) {
  const { conf, list } = props.card
  return <CardTabBar bar={conf} tabs={list} onClick={(item, index) => tapCard(props, { item, index, value: item.name })} />
})
