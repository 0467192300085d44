import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { TitleBar } from '~/ui/layout/TitleBar'
import { FailureView } from '~/ui/state/FailureView'

const emptyStyles = ['网络失联', '申请上架商品', '错误'] as const

/** Only the first style has a view of its own. */
export default observer(function EmptyStylePreviewPage() {
  const [selected, setSelected] = useState<(typeof emptyStyles)[number]>()
  return (
    <Page>
      <TitleBar title="空白样式提示页面" />
      {selected === '网络失联' ? (
        <FailureView onRetry={() => setSelected(undefined)} />
      ) : (
        <Rows>
          {emptyStyles.map((style) => (
            <Row key={style} label={style} onClick={() => setSelected(style)} />
          ))}
        </Rows>
      )}
    </Page>
  )
})
