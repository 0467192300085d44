import { Copy } from 'lucide-react'
import { openGoodsUnfreezePage } from '~/features/unfreeze/openers'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import type { GoodsUnavailableInfo } from '../state/GoodsLoading'
import { GoodsUnavailableView } from './GoodsUnavailableView'

/** Links can come from anyone. A sentence instead of an id must not look like a message from the service. */
const isNumber = (pid: string) => /^[\w.:-]+$/.test(pid)

interface GoodsUnavailablePartProps {
  page: GoodsDetailPageState
  unavailable: GoodsUnavailableInfo
}

export function GoodsUnavailablePart({ page, unavailable }: GoodsUnavailablePartProps) {
  const { reason, message, pid, originUrl } = unavailable
  return (
    <GoodsUnavailableView
      reason={reason}
      message={message}
      onBack={page.leave}
      onAct={reason === 'shield' ? () => openGoodsUnfreezePage({ pid, restriction: message }) : page.loading.retry}
    >
      <div className="mt-24 text-12 text-slate leading-18">
        {originUrl ? (
          <Information text={`商品pid：${pid}\n原站链接：${originUrl}`} />
        ) : (
          isNumber(pid) && <CopyLine label={`pid:${pid}`} text={pid} />
        )}
      </div>
    </GoodsUnavailableView>
  )
}

const Information = ({ text }: { text: string }) => (
  <div className="mx-auto mt-12 max-w-300 rounded-12 bg-ink/4 px-12 pt-12">
    <p className="line-clamp-2 whitespace-pre-line break-all">{text}</p>
    <CopyLine label="复制信息" text={text} />
  </div>
)

const CopyLine = ({ label, text }: { label: string; text: string }) => (
  <button className="mx-auto flex min-h-32 items-center gap-4 active:opacity-50" onClick={() => void copyTextToClipboard(text)}>
    {label}
    <Copy size={12} aria-label="复制" />
  </button>
)
