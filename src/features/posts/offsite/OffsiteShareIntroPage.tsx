import megaphone from '@lobehub/fluent-emoji-3d/assets/1f4e3.webp'
import camera from '@lobehub/fluent-emoji-3d/assets/1f4f8.webp'
import link from '@lobehub/fluent-emoji-3d/assets/1f517.webp'
import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import { observer } from 'mobx-react-lite'
import { cardPages } from '~/api/content/cardPages'
import { CardPage } from '~/features/cards/CardPage'
import { PageCards } from '~/features/cards/PageCards'
import { usePageState } from '~/navigation/LayersView'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { openShareSubmitPage } from '../openers'
import type { OffsiteShareArgs } from './OffsiteShareSubmission'

/** The user can go on even if the rules can't be loaded. */
export default observer(function OffsiteShareIntroPage({ order_sn, from }: OffsiteShareArgs) {
  const page = usePageState(() => new CardPage({ page_id: cardPages.offsitePostRules }))
  const submit = () => openShareSubmitPage({ order_sn, from })
  return (
    <Page background="bg-ground">
      <TitleBar title="我的晒单" />
      <Section className="px-15 pt-20 pb-15">
        <button className="flex w-full items-center gap-12 text-left active:opacity-60" onClick={submit}>
          <span className="min-w-min flex-1">
            <b className="block whitespace-nowrap font-semibold text-24 leading-32">
              好物晒出去，
              <br />
              积分拿回来
            </b>
            <span className="mt-6 block text-14 text-slate leading-21">在别的平台晒过单，也能领积分。</span>
          </span>
          <img src={megaphone} alt="" className="w-96 min-w-0" />
        </button>
        <ol className="mt-20">
          {steps.map(([picture, title, hint]) => (
            <Step key={title} picture={picture} title={title} hint={hint} />
          ))}
        </ol>
      </Section>
      {page.cards.length > 0 && (
        <Section className="overflow-clip">
          <PageCards page={page} countsDetails />
        </Section>
      )}
      <BottomBar>
        <Button size="large" className="flex-1" onClick={submit}>
          上传晒单截图
        </Button>
      </BottomBar>
    </Page>
  )
})

const steps = [
  [camera, '1. 发布晒单', '在论坛、社区或视频网站，晒出您从澄岫市集买到的好物'],
  [link, '2. 复制链接，截一张图', '请保持帖子公开可见'],
  [coin, '3. 回来登记，领取积分', '审核通过后发放'],
] as const

const Step = ({ picture, title, hint }: Record<'picture' | 'title' | 'hint', string>) => (
  <li className="relative flex gap-12 pb-20 last:pb-0 not-last:before:absolute not-last:before:top-48 not-last:before:bottom-0 not-last:before:left-23 not-last:before:w-2 not-last:before:bg-line">
    <span className="grid size-48 shrink-0 place-items-center rounded-full bg-mist">
      <img src={picture} alt="" className="size-28" />
    </span>
    <div className="min-w-0 flex-1 self-center">
      <h2 className="whole-words font-semibold text-16 leading-22">{title}</h2>
      <p className="mt-2 text-13 text-slate leading-20">{hint}</p>
    </div>
  </li>
)
