import { showNotice } from '~/ui/feedback/notice'
import { Tag } from './Tag'

interface Tip {
  text?: string
  dialog_title?: string
  dialog_content?: string
}

interface TipTagProps {
  tip: Tip | undefined
  explains?: boolean
}

export function TipTag({ tip, explains = true }: TipTagProps) {
  if (!tip?.text) return null
  const { text, dialog_title: title = '', dialog_content: content } = tip
  const label = (
    <span className="inline-flex max-w-170">
      <Tag tone="good">
        <span className="truncate">{text}</span>
      </Tag>
    </span>
  )
  if (!explains || !content) return label
  return (
    <button
      className="tap-margin-3/10 inline-flex"
      onClick={(event) => {
        event.stopPropagation()
        showNotice(content, { title: title || '提示', confirmText: '我知道了' })
      }}
    >
      {label}
    </button>
  )
}
