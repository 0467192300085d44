import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'

/** What the back end says about its own work, for each reply. */
export default observer(function GoodsTimingsPage({ replies }: LayerProps<{ replies: unknown[] }>) {
  return (
    <Page>
      <TitleBar title="debug time" />
      <pre className="select-text whitespace-pre-wrap wrap-anywhere p-15 text-12">
        {JSON.stringify(Object.fromEntries(replies.entries()), null, 2)}
      </pre>
    </Page>
  )
})
