import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from './EmptyStateView'

/** Stands in for a page that is still being built. A tab gives `onBack={null}`, as there is no way back from it. */
export const ComingPage = ({ title, onBack }: { title: string; onBack?: null }) => (
  <Page>
    <TitleBar title={title} onBack={onBack} />
    <EmptyStateView picture="assets/error/error_empty_order.png" text="这里正在精心准备中" hint="新功能很快上线，敬请期待" />
  </Page>
)
