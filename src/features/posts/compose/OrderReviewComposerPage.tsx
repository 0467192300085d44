import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import plane from '@lobehub/fluent-emoji-3d/assets/2708-fe0f.webp'
import { NotebookPen } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { ReviewComposeConfig } from '~/api/posts/reviews'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { unsavedChangesGuard } from '~/ui/feedback/questions/unsavedChangesGuard'
import { GoodsPhoto } from '~/ui/goods/GoodsPhoto'
import { Button } from '~/ui/input/Button'
import { useUnsentInput } from '~/ui/input/unsentInput'
import { BarTool, BottomBar } from '~/ui/layout/BottomBar'
import { Notice } from '~/ui/layout/Notice'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PhotoRow } from '~/ui/photo/form/PhotoRow'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { PendingView } from '~/ui/state/PendingView'
import { QueryView } from '~/ui/state/QueryView'
import { Skeleton } from '~/ui/state/skeletons'
import { Notes } from '~/ui/text/Notes'
import { Stars } from '~/ui/text/tags/Stars'
import { draftToJson, jsonToDraft } from '../drafts'
import { openShareOrderPage, type ReviewArgs } from '../openers'
import { maxPhotos, OrderReviewComposer } from './OrderReviewComposer'
import { showLogisticsRatingSheet, showRelatedGoodsChooserSheet } from './openers'
import { ReviewDraft } from './ReviewDraft'
import { ReviewScoreRow } from './ReviewScoreRow'
import { ReviewTextBlock } from './ReviewTextBlock'

export default observer(function OrderReviewComposerPage({ order_sn, ownPost, close, layer }: LayerProps<ReviewArgs>) {
  const composer = usePageState(() => new OrderReviewComposer({ order_sn, ...ownPost }, close))
  usePreload(openShareOrderPage.load)
  useEffect(() => {
    layer.beforeClose = unsavedChangesGuard(() => composer.draft.value?.hasUnsaved, composer.saveDraft)
  }, [layer, composer])
  return (
    <Page background="bg-ground">
      <TitleBar title="晒单" />
      <QueryView query={composer.draft} fallbackAction={openOrderAction(order_sn)} sample={blank}>
        {(draft) => (
          <>
            <PostContent draft={draft} composer={composer} />
            <Facts draft={draft} composer={composer} />
            <Section>
              <SectionHeader title="晒单要求" />
              <Notes notes={rules} className="mt-9" />
            </Section>
            <BottomBar>
              <BarTool icon={<NotebookPen />} onClick={composer.saveDraft}>
                存草稿
              </BarTool>
              <Button size="large" className="flex-1" onClick={composer.publish}>
                发布
              </Button>
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

const blank = new ReviewDraft()

const rules = [
  '晒单体验的图片需要清晰完整，不可带有其他平台水印，至少上传3张商品实拍图。',
  '不同订单的晒单文案和图片不可重复。',
  '必须添加一个商品相关的话题或关键词，否则将无法发放积分。',
  '若晒单内容非常用心，且商品图片拍摄精美，有机会获得小柚娘pick额外奖励100积分哦~',
]

interface PartProps {
  draft: ReviewDraft
  composer: OrderReviewComposer
}

const PostContent = observer(function PostContent({ draft, composer }: PartProps) {
  useUnsentInput('post', draftToJson(draft), (json) => draft.change(jsonToDraft(json)))
  return (
    <Section>
      {composer.refusal && (
        <Notice tone="task" className="mb-12">
          上次未通过：{composer.refusal}
        </Notice>
      )}
      <ReviewScoreRow score={draft.orderScore} onChange={(orderScore) => draft.change({ orderScore })} />
      <div className="mt-15">
        <PhotoRow
          photos={draft.photos}
          onChange={(photos) => draft.change({ photos })}
          max={maxPhotos}
          onAdd={composer.addPhotos}
        />
      </div>
      <ReviewTextBlock draft={draft} config={composer.config} />
    </Section>
  )
})

const Facts = observer(function Facts({ draft, composer: { config } }: PartProps) {
  const { value, failure, refresh } = config
  return (
    <Section>
      <Rows>
        {value ? (
          <>
            <RelatedGoods draft={draft} config={value} />
            <Logistics draft={draft} config={value} />
          </>
        ) : (
          <PendingView failure={failure} onRetry={refresh} isPart>
            <Skeleton count={2}>
              <Row label="关联商品" value="默认好评" />
            </Skeleton>
          </PendingView>
        )}
      </Rows>
    </Section>
  )
})

interface FactProps {
  draft: ReviewDraft
  config: ReviewComposeConfig
}

const RelatedGoods = observer(function RelatedGoods({ draft, config }: FactProps) {
  const goods = config.order_goods_list
  const chosen = draft.chosenGoodsIds(goods)
  const choose = async () => {
    const goodsList = await showRelatedGoodsChooserSheet({ goods, chosen })
    if (goodsList) draft.change({ goodsList })
  }
  return (
    <Row
      icon={<img src={bags} alt="" className="size-20" />}
      label="关联商品"
      value={
        // The pictures of the first three goods, or of as many as fit in the line. The others wrap out of sight.
        <span className="-my-4 flex h-30 flex-row-reverse flex-wrap content-start gap-x-6 overflow-clip">
          <span className="grid h-30 place-items-center whitespace-nowrap">
            {chosen.length ? `${chosen.length}个商品` : '选择商品'}
          </span>
          {goods
            .filter(({ id }) => chosen.includes(id))
            .slice(0, 3)
            .reverse()
            .map((one) => (
              <span key={one.id} className="size-30 overflow-hidden rounded-6">
                <GoodsPhoto goods={one} />
              </span>
            ))}
        </span>
      }
      onClick={choose}
    />
  )
})

const Logistics = observer(function Logistics({ draft, config: { express_type, shipping_time } }: FactProps) {
  const rate = async () => {
    const expressScore = await showLogisticsRatingSheet({ score: draft.expressScore, express_type, shipping_time })
    if (expressScore) draft.change({ expressScore })
  }
  return (
    <Row
      icon={<img src={plane} alt="" className="size-20" />}
      label={express_type}
      value={draft.expressScore ? <Stars score={draft.expressScore} size={18} gap={1} /> : '默认好评'}
      onClick={rate}
    />
  )
})
