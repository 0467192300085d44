import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface IconCellProps {
  /** The name of one of the app's pictures (`assets/…`), or an address. */
  icon: string
  label: string
  /** A red dot over the icon. */
  dot?: boolean
  onClick?: () => void
  className?: string
}

/** An icon over a short word, for tab bars and grids of entries. */
export const IconCell = ({ icon, label, dot, onClick, className = '' }: IconCellProps) => (
  <button
    className={`relative grid min-h-48 justify-items-center gap-3 font-medium text-10 active:opacity-60 ${className}`}
    onClick={() => onClick?.()}
  >
    <span className="size-28">
      {icon.startsWith('assets/') ? (
        <Art name={icon} className="size-full" />
      ) : (
        <RetryNetworkImage imageUrl={icon} className="size-full object-contain" />
      )}
    </span>
    {label}
    {dot && <i className="absolute top-0 left-1/2 ml-10 size-9 rounded-full bg-red" role="img" aria-label="有更新" />}
  </button>
)
