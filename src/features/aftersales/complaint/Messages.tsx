import { Bell, Headset, type LucideProps } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import type { ProcessLog, SenderType } from '~/api/aftersales/photos'
import { ExpandButton } from '~/ui/layout/rows/Collapsible'

const shownAtFirst = 2

interface MessagesProps {
  logs: ProcessLog[]
  /** The last message waits for the user's answer. */
  isAsking: boolean
}

export function Messages({ logs, isAsking }: MessagesProps) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <div className="px-15 pb-15">
      {logs.length > shownAtFirst && (
        <ExpandButton isOpen={isOpen} onChange={setIsOpen}>{`${isOpen ? '收起' : '展开'}(共${logs.length}条)`}</ExpandButton>
      )}
      <ol className="grid gap-9">
        {(isOpen ? logs : logs.slice(-shownAtFirst)).map((log, index) => (
          <Message key={index} log={log} isAsking={isAsking && log === logs.at(-1)} />
        ))}
      </ol>
    </div>
  )
}

const Message = ({ log: { content, created_at, sender_type }, isAsking }: { log: ProcessLog; isAsking: boolean }) => {
  const isOwn = sender_type === 'user'
  const background = isAsking && sender_type === 'admin' ? 'bg-butter' : 'bg-mist'
  return (
    <li
      className={`flex max-w-[88%] gap-8 rounded-16 px-12 py-9 text-14 leading-20 ${background} ${isOwn ? 'justify-self-end rounded-br-3' : 'rounded-bl-3'}`}
    >
      {sender_type && senders[sender_type]}
      <p className="wrap-anywhere min-w-0 whitespace-pre-line">
        {content}
        <time className="mt-2 block text-12 text-slate leading-16">{created_at}</time>
      </p>
    </li>
  )
}

const icon = { size: 16, strokeWidth: 1.75, className: 'mt-2 shrink-0' } satisfies LucideProps

/** The user's own messages are marked by their position. */
const senders: Record<SenderType, ReactNode> = {
  admin: <Headset {...icon} aria-label="客服" />,
  system: <Bell {...icon} aria-label="系统" />,
  user: null,
}
