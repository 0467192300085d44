import { useState } from 'react'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Section } from '~/ui/layout/Section'
import { MarkedText } from '~/ui/text/html/MarkedText'
import type { SectionProps } from '../SectionProps'
import { specialInfoHtml } from './descriptionText'
import { Introduction } from './Introduction'
import { SizeTables } from './SizeTables'

const names = { base: '商品介绍', special: '特典情报', size: '尺寸说明' }
type Tab = keyof typeof names

export default function Description({ goods, page }: SectionProps) {
  const [chosen, setChosen] = useState<Tab>('base')
  const { ext_info, site_id } = goods
  const { description } = page.translation
  const special = specialInfoHtml(ext_info?.others)
  const tabs: Tab[] = [
    'base',
    ...(special ? ['special' as const] : []),
    ...(ext_info?.others?.size_info?.sizes?.list.length ? ['size' as const] : []),
  ]
  const tab = tabs.includes(chosen) ? chosen : 'base'
  const readNotice = () => openOwnWebPage('/Help/buy', { site_id })
  return (
    <Section className="px-15 pt-6 pb-15">
      <div className="-mx-10 flex flex-wrap items-center justify-between">
        <Tabs
          options={tabs.map((value) => ({ value, label: names[value] }))}
          value={tab}
          onChange={setChosen}
          ariaLabel="商品说明"
        />
        <button className="ml-auto h-44 px-10 text-15 text-slate active:opacity-50" onClick={readNotice}>
          购物须知
        </button>
      </div>
      {tab === 'base' && ext_info && <Introduction goods={goods} page={page} />}
      {tab === 'special' && (
        <MarkedText html={specialInfoHtml(description) || special} className="mt-9 select-text text-14 leading-22" />
      )}
      {tab === 'size' && <SizeTables info={description?.others?.size_info ?? ext_info?.others?.size_info} siteId={site_id} />}
    </Section>
  )
}
