import { X } from 'lucide-react'

export const ClosePopupButton = ({ onClick }: { onClick: () => void }) => (
  <button
    className="tap-margin-5 grid size-34 shrink-0 place-items-center rounded-full text-white ring-1 ring-white active:opacity-60"
    aria-label="关闭"
    onClick={() => onClick()}
  >
    <X size={18} />
  </button>
)
