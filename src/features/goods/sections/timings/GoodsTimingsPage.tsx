import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'

export default observer(function GoodsTimingsPage({ responses }: LayerProps<{ responses: unknown[] }>) {
  return (
    <Page>
      <TitleBar title="debug time" />
      <pre className="select-text whitespace-pre-wrap wrap-anywhere p-15 text-12">
        {JSON.stringify(Object.fromEntries(responses.entries()), null, 2)}
      </pre>
    </Page>
  )
})
