import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView, goShopping } from './EmptyStateView'

/** Stands in for a page that is still being built. */
export const ComingPage = ({ title }: { title: string }) => (
  <Page>
    <TitleBar title={title} />
    <EmptyStateView
      picture="assets/error/error_empty_order.png"
      text="这里正在精心准备中"
      hint="新功能很快上线，敬请期待"
      action={goShopping}
    />
  </Page>
)
