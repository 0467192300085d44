import { Share2 } from 'lucide-react'
import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { CurrencySwitch } from '~/ui/art/CurrencySwitch'
import { Page } from '~/ui/layout/Page'
import { TitleBarButton } from '~/ui/layout/TitleBar'
import { CardPage } from '../CardPage'
import { CardPageBar } from '../CardPageBar'
import { CardPageList } from '../CardPageList'
import type { CardPageArgs } from '../openers'
import { reportCardPageVisit } from '../statistics'

export default observer(function CardPageScreen({ page_id, params = { page_id } }: LayerProps<CardPageArgs>) {
  const page = usePageState(() => visit(page_id))
  const share = page.info?.conf.share
  return (
    <Page>
      <CardPageBar
        info={page.info}
        actions={
          <>
            {share?.img && (
              <TitleBarButton ariaLabel="分享" onClick={() => sharePage(share, params)}>
                <Share2 size={20} />
              </TitleBarButton>
            )}
            {/* This button is last, so that it doesn't move when the page brings others. */}
            <CurrencySwitch isWhite={page.info?.conf.icon_mode === 'white'} className="mr-8 h-44" />
          </>
        }
      />
      <CardPageList page={page} target={params.target_card_id} />
    </Page>
  )
})

/** Reports the visit once today's version is loaded. */
function visit(page_id: string) {
  const page = new CardPage({ page_id, isPaged: true })
  when(
    () => page.hasLoaded && !page.isLoading,
    () => page.info && reportCardPageVisit(page.info),
  )
  return page
}

type Share = NonNullable<NonNullable<CardPage['info']>['conf']['share']>

async function sharePage({ img, title, desc, mini_program_path }: Share, params: Record<string, string>) {
  const { shareToWeChat } = await import('~/features/otherApps/share')
  const path = mini_program_path || `pages/index/card?${new URLSearchParams(params)}`
  await shareToWeChat({ title, description: desc, path, cover: img })
}
