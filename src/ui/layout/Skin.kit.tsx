import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { skinStore } from '~/stores/appearance/skins'
import { SkinHeader } from './SkinHeader'

const Choice = observer(function Choice() {
  useEffect(() => void skinStore.refresh(), [])
  return skinStore.skins.map((skin) => (
    <button
      key={skin.id}
      className={`mr-9 h-40 rounded-full bg-mist px-15 ${skinStore.isCurrent(skin) ? 'font-semibold' : ''}`}
      onClick={() => skinStore.apply(skin)}
    >
      {skin.name}
    </button>
  ))
})

export default {
  'skinStore: the current skin': <Choice />,
  'SkinHeader: behind a page': (
    <div className="relative isolate h-240 overflow-hidden">
      <SkinHeader part="cart" />
      <h3 className="pt-12 text-center font-semibold text-16">购物袋</h3>
    </div>
  ),
}
