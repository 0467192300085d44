import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import type { SiteRemark } from '~/api/goods/remarks'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { reloadOrFail } from '~/stores/reloads'
import { withLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { showLeaveMessageSheet } from '../openers'
import { RemarkCard, sampleRemark, TranslationTool, useTranslated } from '../reviews/RemarkCard'
import { GoodsQuestions } from './GoodsQuestions'

export default observer(function GoodsQuestionsPage({ pid }: LayerProps<{ pid: string }>) {
  const questions = usePageState(() => new GoodsQuestions(pid))
  const { list, isTranslated, canAsk } = questions
  // The bar for asking is visible while the page loads, since most sellers take questions.
  const isWaiting = !list.hasLoaded && !list.failure
  useTranslated(list.items, isTranslated)
  const renderItem = useCallback(
    (question: SiteRemark) => (
      <div className="px-15 pb-9">
        <div className="rounded-12 bg-white px-15">
          <RemarkCard remark={question} isQuestion isTranslated={isTranslated} />
        </div>
      </div>
    ),
    [isTranslated],
  )
  return (
    <Page background="bg-ground">
      <TitleBar title="商品咨询" />
      <div className="reaches-edge relative flex min-h-0 flex-1 flex-col">
        <PagedList
          list={list}
          sample={sampleRemark}
          onRefresh={questions.refresh}
          header={<i className="h-9 shrink-0" />}
          empty={<EmptyStateView text="无更多咨询" />}
          end="无更多咨询"
        >
          {renderItem}
        </PagedList>
        <TranslationTool isOn={isTranslated} onClick={questions.toggleTranslation} />
      </div>
      {(canAsk || isWaiting) && (
        <BottomBar className="*:flex-1">
          <Button
            variant="secondary"
            size="large"
            disabled={isWaiting}
            onClick={() => withLoading(() => reloadOrFail(questions.refresh))}
          >
            刷新
          </Button>
          <Button size="large" disabled={isWaiting} onClick={() => showLeaveMessageSheet({ pid })}>
            我要留言
          </Button>
        </BottomBar>
      )}
    </Page>
  )
})
