import type { ReactNode } from 'react'

/** A topic or keyword of a post: "#" or "&" and the characters up to the next space. */
const topicTag = /([&#][^\s&#]+)/g

export const findTopicTags = (text: string): string[] => text.match(topicTag) ?? []

/** The pattern needs one group, around the whole word. */
export const markWords = (text: string, words: RegExp, renderWord: (word: string, index: number) => ReactNode) =>
  text.split(words).map((part, index) => (index % 2 ? renderWord(part, index) : part))

interface HighlightedTopicTextProps {
  text: string
  className?: string
  maxLines?: number
  /** `topic` includes its sign. */
  onTopicTap?: (topic: string) => void
}

export const HighlightedTopicText = ({ text, className = '', maxLines, onTopicTap }: HighlightedTopicTextProps) => (
  <p
    className={`whitespace-pre-wrap text-pretty break-words ${maxLines ? 'line-clamp-(--lines)' : ''} ${className}`}
    style={{ '--lines': maxLines } as object}
  >
    {markWords(text, topicTag, (topic, index) =>
      onTopicTap ? (
        <TopicLink key={index} topic={topic} onClick={onTopicTap} />
      ) : (
        <span key={index} className="text-blue">
          {topic}
        </span>
      ),
    )}
  </p>
)

const TopicLink = ({ topic, onClick }: { topic: string; onClick: (topic: string) => void }) => {
  const [sign, first, ...others] = topic
  return (
    // biome-ignore lint/a11y/useSemanticElements: topics can be long, and a button wouldn't break into several lines
    <span
      role="link"
      tabIndex={0}
      className="-mx-3 relative z-1 cursor-pointer rounded-6 px-3 text-blue active:opacity-60"
      onClick={(event) => {
        event.stopPropagation()
        onClick(topic)
      }}
      onKeyDown={({ key, currentTarget }) => key === 'Enter' && currentTarget.click()}
    >
      {/* Keeps the sign on one line with the first letter. */}
      <span className="whitespace-nowrap">
        {sign}
        {first}
      </span>
      {others.join('')}
    </span>
  )
}

interface KeywordHighlightTextProps {
  text: string
  keywords: string[]
  markClassName?: string
}

export function KeywordHighlightText({ text, keywords, markClassName = 'text-red' }: KeywordHighlightTextProps) {
  const words = keywords.filter(Boolean).map((word) => word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'))
  return (
    <span className="whitespace-pre-wrap">
      {words.length
        ? markWords(text, new RegExp(`(${words.join('|')})`), (word, index) => (
            <span key={index} className={markClassName}>
              {word}
            </span>
          ))
        : text}
    </span>
  )
}
