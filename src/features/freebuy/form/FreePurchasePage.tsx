import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import { Clock, ExternalLink } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { openOutside } from '~/api/client/openOutside'
import type { ParsedLink } from '~/api/freebuy/freePurchase'
import { siteEntry, siteStatus } from '~/api/sellers/sites'
import { useAlwaysCheck } from '~/features/search/alwaysCheck'
import { sourceUrl } from '~/features/web/sourceUrl'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { unsavedChangesGuard } from '~/ui/feedback/questions/unsavedChangesGuard'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { QueryView } from '~/ui/state/QueryView'
import { Notes } from '~/ui/text/Notes'
import { type FormArgs, openFreePurchaseListPage } from '../openers'
import { Fields } from './Fields'
import { FreePurchaseDraft } from './FreePurchaseDraft'
import { SendBar } from './SendBar'
import { Sending } from './Sending'

export default observer(function FreePurchasePage({ args, layer }: LayerProps<FormArgs, boolean>) {
  const draft = usePageState(() => new FreePurchaseDraft(args))
  usePreload(openFreePurchaseListPage.load)
  const [sending] = useState(() => new Sending(draft, layer))
  useAlwaysCheck()
  useEffect(() => {
    layer.beforeClose = unsavedChangesGuard(() => draft.hasUnsent)
  }, [layer, draft])
  return (
    <Page background="bg-ground">
      <TitleBar title="小柚娘悦拾购" />
      <QueryView query={draft.start} sample={sample}>
        {(start) => (
          <>
            <Shop start={start} link={args.link} />
            <Fields draft={draft} />
            <Section className="px-15 pt-15 pb-6">
              <SectionHeader title="注意事项" />
              <Notes notes={notes} className="mt-9" />
              <Agreement draft={draft} />
            </Section>
            <SendBar draft={draft} sending={sending} />
          </>
        )}
      </QueryView>
    </Page>
  )
})

const sample: Partial<ParsedLink> = { site_info: siteEntry({ site_name: '店铺名称', domain: 'shop.example/items/1' }) }

const notes = [
  '您需提交商品含税价格。商品价格可能会有所变动，以审核结果为准。当价格差距过大时，将无法通过审核。',
  '商品所需日本国内运费以下单实际结算为准。我们将在商品送达仓库后，与国际物流费用一同收取。',
  '审核通过后我们将以短信的形式通知，请于审核通过后24小时内完成订单支付，否则将视为自动取消订单。',
  '订单支付成功后，不支持一切主观原因的取消、退换请求。请您在下单前仔细确认购买意向，避免损失。',
]

const Agreement = observer(function Agreement({ draft }: { draft: FreePurchaseDraft }) {
  return (
    <div data-section="agreement" className="mt-9 border-line border-t pt-4 font-medium text-14">
      <CheckBox checked={draft.hasAgreed} onChange={draft.agree}>
        我已阅读并确认以上事项
      </CheckBox>
    </div>
  )
})

const anyShop = <img src={bags} alt="" className="size-48 shrink-0 self-start rounded-12 bg-mist p-7" />

const Shop = ({ start: { site_info, goods_detail, is_from_pic }, link }: { start: Partial<ParsedLink>; link?: string }) => {
  const source = goods_detail?.origin_purl || link || site_info?.domain || ''
  const url = sourceUrl(source)
  return (
    <Section>
      <div className="flex items-center gap-12">
        <RetryNetworkImage
          imageUrl={site_info?.img_url}
          fallback={anyShop}
          className="size-48 shrink-0 self-start rounded-12 object-contain"
        />
        <div className="min-w-0 flex-1">
          <h2 className="truncate font-semibold text-16">{site_info?.site_name}</h2>
          <p className="line-clamp-2 break-all text-12 text-slate leading-17">{source}</p>
        </div>
      </div>
      {is_from_pic && url && (
        <Button variant="outline" size="small" className="mt-12 w-full" onClick={() => openOutside(url)}>
          点击查看原站价格
          <ExternalLink size={14} aria-hidden />
        </Button>
      )}
      {site_info?.status === siteStatus.isNew && (
        <p className="mt-12 flex gap-4 text-12 text-amber leading-17">
          <Clock size={13} className="mt-2 shrink-0" aria-hidden />
          新站点商品可能需要较长时间审核，通常为5～10个工作日
        </p>
      )}
    </Section>
  )
}
