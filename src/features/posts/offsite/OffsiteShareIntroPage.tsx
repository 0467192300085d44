import megaphone from '@lobehub/fluent-emoji-3d/assets/1f4e3.webp'
import { CardPage } from '~/features/cards/CardPage'
import { PageCards } from '~/features/cards/PageCards'
import { usePageState } from '~/navigation/LayersView'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { openShareSubmitPage } from '../openers'
import type { OffsiteShareArgs } from './OffsiteShareSubmission'

/** How posts elsewhere earn points. Without its cards the page still leads on. */
export default function OffsiteShareIntroPage({ order_sn, from }: OffsiteShareArgs) {
  const cards = usePageState(() => new CardPage({ page_id: '1278' }))
  const submit = () => openShareSubmitPage({ order_sn, from })
  return (
    <Page>
      <TitleBar title="我的晒单" />
      <button
        className="mx-15 mt-4 mb-8 flex items-center gap-12 rounded-16 bg-butter py-12 pr-9 pl-20 text-left"
        onClick={submit}
      >
        <span className="min-w-min flex-1">
          <b className="block whitespace-nowrap font-semibold text-20 leading-28">
            好物晒出去，
            <br />
            积分拿回来
          </b>
          <span className="mt-4 block text-13 text-slate">在别的平台晒过单，也能领积分。</span>
        </span>
        <img src={megaphone} alt="" className="w-84 min-w-0" />
      </button>
      <PageCards page={cards} />
      <BottomBar>
        <Button size="large" className="flex-1" onClick={submit}>
          上传晒单截图
        </Button>
      </BottomBar>
    </Page>
  )
}
