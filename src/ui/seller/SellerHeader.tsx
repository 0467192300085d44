import { ChevronRight } from 'lucide-react'
import type { ReactNode } from 'react'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { secondNameOf } from './sellerFacts'

interface SellerHeaderProps {
  seller: SellerInfo
  /** Leaves out the second name, from the marketplace or the service. */
  onlyName?: boolean
  /** A tap anywhere in the `Section` around does this, except on other buttons and links. */
  onClick: () => unknown
  children?: ReactNode
}

export function SellerHeader({ seller, onlyName, onClick, children }: SellerHeaderProps) {
  const secondName = onlyName ? '' : secondNameOf(seller)
  return (
    <button
      data-tappable-label
      className="tappable flex w-full items-center gap-12 text-left before:absolute before:inset-0 active:opacity-60"
      onClick={() => onClick()}
    >
      <SellerPicture seller={seller} />
      <span className="min-w-0 flex-1">
        <b className="block truncate font-semibold text-16">{seller.name || '匿名卖家'}</b>
        {secondName && <small className="block truncate text-13 text-slate">{secondName}</small>}
        {children}
      </span>
      <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />
    </button>
  )
}

export const SellerPicture = ({ seller: { photo_url, logo } }: { seller: SellerInfo }) => {
  const pictureClass = 'size-44 shrink-0 rounded-12'
  return (
    <RetryNetworkImage
      imageUrl={photo_url || logo}
      className={pictureClass}
      fallback={<Art name="avatar_placeholder" className={pictureClass} />}
    />
  )
}
