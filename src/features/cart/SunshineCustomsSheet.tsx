import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { CardPage } from '~/features/cards/CardPage'
import { CardPageList } from '~/features/cards/CardPageList'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { TabPages } from '~/ui/layout/TabPages'

export default observer(function SunshineCustomsSheet({ close }: LayerProps) {
  const services = remoteConfig.config?.sunshine_customs?.service_desc ?? []
  // If no service is configured, one page remains, which says that it can't be loaded.
  const places = services.length ? [...services.keys()] : [0]
  const [shown, setShown] = useState(0)
  return (
    <div className="reaches-edge flex h-[80vh] flex-col">
      <SheetTitleBar title="阳光通关服务" onClose={close} />
      <div className="flex shrink-0 gap-6 px-15 pb-9" role="tablist">
        {services.map((service, index) => (
          <button
            key={index}
            role="tab"
            aria-selected={index === shown}
            className="group flex min-w-0 flex-1 flex-col items-center gap-4 py-4 text-15 aria-selected:font-semibold"
            onClick={() => setShown(index)}
          >
            {service.name}
            <small className="max-w-full truncate rounded-full px-8 py-2 font-normal text-12 text-slate group-aria-selected:bg-mint group-aria-selected:text-green">
              {service.desc}
            </small>
          </button>
        ))}
      </div>
      <TabPages tabs={places} value={shown} onChange={setShown}>
        {(index) => <Explanation page_id={services[index]?.page_id ?? ''} />}
      </TabPages>
    </div>
  )
})

function Explanation({ page_id }: { page_id: string }) {
  const [page] = useState(() => explanationOf(page_id))
  return <CardPageList page={page} />
}

const explanations = new Map<string, CardPage>()

function explanationOf(page_id: string) {
  const known = explanations.get(page_id)
  if (known && !known.failure) return known
  const page = new CardPage({ page_id })
  explanations.set(page_id, page)
  return page
}
