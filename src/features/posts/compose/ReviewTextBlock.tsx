import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { rewardNeeds } from '~/api/posts/codes'
import type { ReviewComposeConfig } from '~/api/posts/reviews'
import { Button } from '~/ui/input/Button'
import { TextInput } from '~/ui/input/fields/TextInput'
import type { Query } from '~/ui/state/Query'
import { HighlightedTopicText } from '~/ui/text/HighlightedText'
import type { ReviewDraft } from './ReviewDraft'
import { reviewPointsHint, rewardProgress } from './reviewPointsHint'
import { reviewTagKindNames, reviewTagKinds } from './reviewTags'
import { contentLimit, TagWriting } from './TagWriting'

const titleLimit = 25

interface ReviewTextBlockProps {
  draft: ReviewDraft
  config: Query<ReviewComposeConfig>
}

export const ReviewTextBlock = observer(function ReviewTextBlock({ draft, config }: ReviewTextBlockProps) {
  return (
    <>
      <TextInput
        className="h-52 w-full border-line border-b font-semibold text-16 outline-none placeholder:font-normal placeholder:text-15 placeholder:text-slate"
        placeholder="填写标题更容易获得积分哦~"
        aria-label="标题"
        maxLength={titleLimit}
        value={draft.title}
        onChange={(title) => draft.change({ title })}
      />
      <Story draft={draft} config={config} />
    </>
  )
})

const Story = observer(function Story({ draft, config }: ReviewTextBlockProps) {
  const reward = config.value?.reward_score ?? 0
  const field = useRef<HTMLInputElement>(null)
  const [tagWriting] = useState(() => new TagWriting(draft, config, () => field.current?.focus()))
  // An input method underlines the word that it is composing. Only the text field can show that line, so its own text shows
  // meanwhile.
  const [isComposing, setIsComposing] = useState(false)
  const write = (content: string, isComposing: boolean) => {
    setIsComposing(isComposing)
    draft.change({ content })
    // The sheet would interrupt an input method that is composing a word.
    if (!isComposing) void tagWriting.offerAt(field.current?.selectionEnd ?? 0)
  }
  const changeTag = ({ selectionStart, selectionEnd }: HTMLInputElement) => {
    if (selectionStart !== null && selectionStart === selectionEnd) void tagWriting.changeAt(selectionStart)
  }
  return (
    <>
      {/* The text field is transparent, and covers the same text with highlighted tags. Both must break their lines at the
          same places. */}
      <div className="relative mt-12 min-h-130 text-16 leading-26">
        <div aria-hidden className={isComposing && draft.content ? 'invisible' : ''}>
          {draft.content ? <HighlightedTopicText text={`${draft.content}\u200b`} /> : <Invitation reward={reward} />}
        </div>
        <TextInput
          multiline
          ref={field}
          className={`absolute inset-0 size-full resize-none overflow-hidden bg-transparent caret-ink outline-none ${isComposing ? '' : 'text-transparent'}`}
          style={{ font: 'inherit' }}
          aria-label="晒单体验"
          maxLength={contentLimit}
          value={draft.content}
          onChange={write}
          onClick={({ currentTarget }) => changeTag(currentTarget)}
        />
      </div>
      <Reward draft={draft} reward={reward} />
      <div className="mt-12 flex gap-8">
        {reviewTagKindNames.map((kind) => (
          <Button key={kind} variant="secondary" size="small" onClick={() => tagWriting.insert(kind)}>
            {reviewTagKinds[kind].sign}
            {reviewTagKinds[kind].name}
          </Button>
        ))}
      </div>
    </>
  )
})

const Invitation = ({ reward }: { reward: number }) => (
  <p className="text-slate">
    晒单体验满{rewardNeeds.letters}字，添加{rewardNeeds.pictures}张以上不同的商品实拍图片，标记1个话题或关键词
    {reward > 0 && (
      <>
        ，审核通过后可获得<span className="font-medium text-amber">{reward}积分</span>～
      </>
    )}
  </p>
)

const Reward = observer(function Reward({ draft, reward }: { draft: ReviewDraft; reward: number }) {
  const hint = reviewPointsHint(draft, reward)
  if (!hint) return null
  return (
    <div className="mt-12 flex items-center gap-10 rounded-12 bg-butter p-12">
      <img src={coin} alt="" className="size-30" />
      <div className="min-w-0 flex-1">
        <p className="text-14 leading-20 tabular-nums">{hint}</p>
        <div className="mt-6 flex gap-4">
          {rewardProgress(draft).map((part, index) => (
            <i key={index} className="h-4 flex-1 overflow-clip rounded-full bg-ink/10">
              <i
                className="block h-full rounded-full bg-[#ffb800] transition-[width] duration-250"
                data-reached
                style={{ width: `${part * 100}%` }}
              />
            </i>
          ))}
        </div>
      </div>
    </div>
  )
})
