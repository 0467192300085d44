import { X } from 'lucide-react'
import type { ReactNode } from 'react'

/** A white card in a `popup` that only explains something. It is closed with the button below it. */
export const InfoCard = ({ onClose, children }: { onClose: () => void; children: ReactNode }) => (
  <div className="flex min-h-0 flex-col items-center py-30">
    <div className="min-h-0 w-[min(calc(100vw-48px),380px)] overflow-y-auto rounded-16 bg-white px-15 pt-15 pb-18 text-13 leading-20">
      {children}
    </div>
    <button
      className="relative mt-30 grid size-34 shrink-0 place-items-center rounded-full border border-white text-white before:absolute before:-inset-8 active:opacity-60"
      aria-label="关闭"
      onClick={onClose}
    >
      <X size={18} />
    </button>
  </div>
)
