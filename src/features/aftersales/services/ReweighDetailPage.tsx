import { ArrowRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReweighStatus, reweighStatus, valueAddServiceGetReweighStatus } from '~/api/aftersales/services'
import { askService } from '~/features/otherApps/customerService'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { Grams } from './Grams'

export default observer(function ReweighDetailPage({ value_add_sn, close }: LayerProps<{ value_add_sn: string }>) {
  const status = usePageState(() => new Query(() => valueAddServiceGetReweighStatus({ value_add_sn })))
  return (
    <Page background="bg-ground">
      <TitleBar title="重新称重" />
      <QueryView query={status} sample={sample}>
        {(result) => (
          <>
            <Result {...result} />
            <BottomBar className="*:flex-1">
              <Button size="large" variant="secondary" onClick={() => close()}>
                返回
              </Button>
              <Button size="large" onClick={() => askService('重新称重')}>
                联系客服
              </Button>
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

const Result = ({ picture_url, original_weight, new_weight, weight_status_desc }: ReweighStatus) => (
  <Section>
    {picture_url && (
      <button className="mb-15 block w-full active:opacity-80" onClick={() => openImageViewer({ images: [picture_url] })}>
        <RetryNetworkImage imageUrl={picture_url} className="w-full rounded-12" ratio="own" alt="称重照片" />
      </button>
    )}
    <dl className="flex flex-wrap items-end justify-between gap-9">
      <Weight label="初始入库重量" grams={original_weight} className="text-slate" />
      <ArrowRight size={20} strokeWidth={1.5} className="mb-6 shrink-0 text-ash" aria-hidden />
      <Weight label="重新称重重量" grams={new_weight} className="text-right" />
    </dl>
    {weight_status_desc && (
      <HtmlContentView html={weight_status_desc} className="mt-12 border-line border-t pt-12 text-14 leading-21" />
    )}
  </Section>
)

const Weight = ({ label, grams, className }: { label: string; grams?: number; className: string }) => (
  <div className={className}>
    <dt className="text-12 text-slate leading-18">{label}</dt>
    <dd>
      <Grams className="text-24 leading-30">{grams}</Grams>
    </dd>
  </div>
)

const sample = reweighStatus({ original_weight: 1280, new_weight: 1280, picture_url: blankPicture })
