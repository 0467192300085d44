import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { remarkAuthors } from '~/api/goods/codes'
import { type SiteRemark, siteRemark } from '~/api/goods/remarks'
import { siteIds } from '~/api/sellers/siteIds'
import { goodsNames } from '~/stores/search/goodsNames'
import { FloatingTools } from '~/ui/list/FloatingTools'
import { ReviewHeader } from '~/ui/reviews/ReviewHeader'
import { ReviewPictures } from '~/ui/reviews/ReviewPictures'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { HighlightedTopicText } from '~/ui/text/HighlightedText'
import { Tag } from '~/ui/text/tags/Tag'

interface RemarkCardProps {
  remark: SiteRemark
  /** Whether the text is a question to the seller, or its answer. */
  isQuestion?: boolean
  isTranslated?: boolean
  isShort?: boolean
}

export const RemarkCard = observer(function RemarkCard({ remark, isQuestion, isTranslated, isShort }: RemarkCardProps) {
  const { avatar, nickname, score, time, images } = remark
  const words = (text: string) => (isTranslated && goodsNames.getTranslation(text)) || text
  return (
    <article className="py-15">
      <ReviewHeader avatar={avatar} name={nickname} score={score} time={time}>
        <Role of={remark} isQuestion={isQuestion} />
      </ReviewHeader>
      {remark.title && (
        <h3 className={`mt-12 font-semibold text-15 leading-21 ${isShort ? 'truncate' : ''}`}>{words(remark.title)}</h3>
      )}
      {remark.content && (
        <HighlightedTopicText
          className={`text-14 leading-21 ${remark.title ? 'mt-4' : 'mt-10'}`}
          text={words(remark.content)}
          maxLines={isShort ? 2 : undefined}
        />
      )}
      <ReviewPictures urls={images} />
    </article>
  )
})

export const sampleRemark = siteRemark({
  avatar: blankPicture,
  nickname: '买家昵称',
  score: 5,
  time: '2026-01-01',
  content: '两行文字那么长的评价，说一说商品怎么样，发货快不快，包装好不好。',
})

export const RemarkSkeleton = () => (
  <Skeleton count={2}>
    <RemarkCard remark={sampleRemark} isShort />
  </Skeleton>
)

/** Names the author of a remark, buyer or seller, on sites where both write. */
const Role = ({ of: { site_id, from }, isQuestion }: { of: SiteRemark; isQuestion?: boolean }) => {
  if (site_id !== siteIds.mercari && (isQuestion || site_id !== siteIds.rakuma)) return null
  if (from === remarkAuthors.buyer) return <Tag>买家</Tag>
  return <Tag className={isQuestion ? 'bg-yellow!' : ''}>卖家</Tag>
}

export function useTranslated(remarks: readonly SiteRemark[], isWished: boolean) {
  useEffect(() => {
    if (!isWished) return
    const texts = remarks.flatMap(({ title, content }) => [title, content])
    void goodsNames.translate(texts, true)
  }, [remarks, isWished])
}

export const TranslationTool = ({ isOn, onClick }: { isOn: boolean; onClick: () => void }) => (
  <FloatingTools tools={[{ ariaLabel: '翻译', art: `trans_${isOn ? 'cn2jp' : 'jp2cn'}`, isOn, onClick }]} />
)
