import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { CardPage } from '~/features/cards/CardPage'
import { CardPageList } from '~/features/cards/CardPageList'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Tabs } from '~/ui/input/strips/Tabs'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { TabPages } from '~/ui/layout/TabPages'

export default observer(function SunshineCustomsSheet({ close }: LayerProps) {
  const services = remoteConfig.config?.sunshine_customs?.service_desc ?? []
  // If no service is configured, one page remains, which says that it can't be loaded.
  const indexes = services.length ? [...services.keys()] : [0]
  const [currentIndex, setCurrentIndex] = useState(0)
  const label = (index: number) => (
    <>
      {services[index]?.name}
      <small className="block truncate pb-10 font-normal text-12">{services[index]?.desc}</small>
    </>
  )
  return (
    <div className="reaches-edge flex h-[80vh] flex-col">
      <SheetTitleBar title="阳光通关服务" onClose={close} />
      {services.length > 0 && (
        <Tabs
          fullWidth
          options={indexes.map((value) => ({ value, label: label(value) }))}
          value={currentIndex}
          onChange={setCurrentIndex}
        />
      )}
      <TabPages tabs={indexes} value={currentIndex} onChange={setCurrentIndex}>
        {(index) => <Explanation page_id={services[index]?.page_id ?? ''} />}
      </TabPages>
    </div>
  )
})

function Explanation({ page_id }: { page_id: string }) {
  const [page] = useState(() => new CardPage({ page_id }))
  return <CardPageList page={page} />
}
