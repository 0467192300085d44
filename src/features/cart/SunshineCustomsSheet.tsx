import { useState } from 'react'
import { CardPage } from '~/features/cards/CardPage'
import { CardPageList } from '~/features/cards/CardPageList'
import type { Opened } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { TabPages } from '~/ui/layout/TabPages'

/** How goods get through customs, on a page of cards for each side of it. */
export default function SunshineCustomsSheet({ close }: Opened) {
  const services = remoteConfig.config?.sunshine_customs?.service_desc ?? []
  const pages = services.map(({ page_id }) => page_id)
  const [shown, setShown] = useState(pages[0] ?? '')
  return (
    <div className="flex h-[80vh] flex-col">
      <SheetTitleBar title="阳光通关服务" onClose={close} />
      <div className="flex shrink-0 gap-6 px-15 pb-9" role="tablist">
        {services.map((service) => (
          <button
            key={service.page_id}
            role="tab"
            aria-selected={service.page_id === shown}
            className="group flex min-w-0 flex-1 flex-col items-center gap-4 py-4 text-15 aria-selected:font-semibold"
            onClick={() => setShown(service.page_id)}
          >
            {service.name}
            <small className="max-w-full truncate rounded-full px-8 py-2 font-normal text-11 text-slate group-aria-selected:bg-mint group-aria-selected:text-green">
              {service.desc}
            </small>
          </button>
        ))}
      </div>
      <TabPages tabs={pages} value={shown} onChange={setShown}>
        {(page_id) => <Explanation page_id={page_id} />}
      </TabPages>
    </div>
  )
}

function Explanation({ page_id }: { page_id: string }) {
  const [page] = useState(() => explanationOf(page_id))
  return <CardPageList page={page} />
}

/** The pages that were read since the app started, so that the sheet shows them at once when it opens again. */
const explanations = new Map<string, CardPage>()

function explanationOf(page_id: string) {
  const known = explanations.get(page_id)
  if (known && !known.failure) return known
  const page = new CardPage({ page_id })
  explanations.set(page_id, page)
  return page
}
