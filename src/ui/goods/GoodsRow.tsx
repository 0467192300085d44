import type { ReactNode } from 'react'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { GoodsPicture } from './GoodsPicture'
import type { ShownGoods } from './goodsMarks'

export interface GoodsRowProps {
  goods: ShownGoods
  /** Shown instead of the item's own name, such as a translation. */
  name?: string
  start?: ReactNode
  scene?: UserActionScene
  /** By default, a tap opens the item. `null`: it does nothing. */
  onClick?: (() => unknown) | null
  /** By default, a tap on the picture does the same as one on the row. */
  onPicture?: () => unknown
  /** May set the size of the picture: `[--photo:96px]`. */
  className?: string
  children?: ReactNode
}

export function GoodsRow({ goods, name, start, scene, onClick, onPicture, className = 'px-15 py-12', children }: GoodsRowProps) {
  const open = onClick === undefined && goods.action ? () => openActionLink(goods.action ?? '', { scene, goods }) : onClick
  return (
    <Tappable className={`flex items-center gap-12 tapped:opacity-80 ${className}`} onClick={open ?? undefined}>
      {start}
      {/* The name comes first in the markup, so that screen readers say it before the marks on the picture. */}
      <div className="order-1 flex min-h-[var(--photo,84px)] min-w-0 flex-1 flex-col justify-between gap-6">
        <h3 className="wrap-anywhere text-14 leading-20">
          <TappableLabel isTappable={!!open} className="block">
            <span className="line-clamp-2">{name || goods.pname}</span>
          </TappableLabel>
        </h3>
        {children}
      </div>
      <PictureBox onClick={onPicture}>
        <GoodsPicture goods={goods} withoutRibbon />
      </PictureBox>
    </Tappable>
  )
}

const PictureBox = ({ onClick, children }: { onClick?: () => unknown; children: ReactNode }) => {
  const pictureClass = 'size-[var(--photo,84px)] shrink-0 self-start overflow-hidden rounded-12'
  return onClick ? (
    <button className={`${pictureClass} active:opacity-80`} aria-label="查看图片" onClick={() => onClick()}>
      {children}
    </button>
  ) : (
    <div className={pictureClass}>{children}</div>
  )
}
