import { Check } from 'lucide-react'
import type { UnboxingRecord } from '~/api/aftersales/photos'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { answerTo, hasComplained, isHandled, type UnboxingPhotos } from '../photos/UnboxingPhotos'

export const AnswerBar = ({ record, photos }: { record: UnboxingRecord; photos: UnboxingPhotos }) => {
  const { text, action, isDue } = answerTo(record)
  return (
    <BottomBar className="*:flex-1 *:px-9!">
      <Complaint record={record} isMain={!isDue} onClick={photos.complain} />
      {action ? (
        <Button size="large" variant={isDue ? 'primary' : 'secondary'} onClick={() => photos.answer(action)}>
          {text}
        </Button>
      ) : (
        <DoneNote>{text}</DoneNote>
      )}
    </BottomBar>
  )
}

interface ComplaintProps {
  record: UnboxingRecord
  /** The button is the main one, since nothing else waits for the user. */
  isMain: boolean
  onClick: () => unknown
}

const Complaint = ({ record, isMain, onClick }: ComplaintProps) => {
  const isAsked = record.remind_confirm_info?.need_confirm
  const hasBegun = hasComplained(record)
  if (!isAsked && hasBegun && isHandled(record)) return <DoneNote>反馈已处理</DoneNote>
  return (
    <Button
      size="large"
      variant={hasBegun && isMain ? 'primary' : 'secondary'}
      disabled={!isAsked && (!record.feedback_enabled || isHandled(record))}
      onClick={onClick}
    >
      {isAsked ? '继续询问' : hasBegun ? '添加回复' : '异常问题反馈'}
    </Button>
  )
}

const DoneNote = ({ children }: { children: string }) => (
  <p className="flex h-48 items-center justify-center gap-4 whitespace-nowrap text-14 text-green">
    <Check size={16} strokeWidth={2.5} className="shrink-0" aria-hidden />
    {children}
  </p>
)
