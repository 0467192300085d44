import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { searchApplyCreate } from '~/api/search/apply'
import type { LayerProps } from '~/navigation/opener'
import { UnfreezeForm } from './UnfreezeForm'
import { UnfreezeRequest } from './UnfreezeRequest'

export default observer(function KeywordUnfreezePage({
  keyword,
  translated,
  close,
}: LayerProps<{ keyword: string; translated: string }>) {
  const [request] = useState(() => new UnfreezeRequest())
  const submit = async () => {
    const send = (note: string) => searchApplyCreate({ note, org_keyword: keyword, trans_keyword: translated })
    if (await request.submit(send)) close()
  }
  return (
    <UnfreezeForm
      request={request}
      subject={
        <dl className="grid gap-4 [&_dd]:mb-6 [&_dd]:min-h-27 [&_dd]:font-semibold [&_dd]:text-18 [&_dt]:text-13 [&_dt]:text-slate">
          <dt>搜索关键词</dt>
          <dd>{keyword}</dd>
          {translated && (
            <>
              <dt>翻译关键词</dt>
              <dd>{translated}</dd>
            </>
          )}
        </dl>
      }
      question="请确认商品不属于下列情况："
      onSubmit={submit}
    />
  )
})
