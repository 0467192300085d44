import { memo, type ReactNode } from 'react'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { GoodsPicture, type GoodsPictureProps } from './GoodsPicture'
import { GoodsPrices, type GoodsPricesProps } from './GoodsPrices'
import { sellsNewAndUsed } from './goodsMarks'

export interface GoodsCardProps extends GoodsPictureProps, Pick<GoodsPricesProps, 'lines' | 'size'> {
  /** Shown instead of the item's own name, such as a translation. */
  name?: string
  borderColor?: string
  /** For a card in a sheet: without a background and a shadow. */
  isBare?: boolean
  className?: string
  scene?: UserActionScene
  /** By default, a tap opens the item. */
  onClick?: () => unknown
  children?: ReactNode
}

export const GoodsCard = memo(function GoodsCard({
  goods,
  name,
  lines = sellsNewAndUsed(goods) ? 'newAndUsed' : 'one',
  size = 'normal',
  borderColor,
  isBare,
  className = '',
  scene,
  onClick,
  children,
  ...picture
}: GoodsCardProps) {
  return (
    <Tappable
      className={`flex flex-col tapped:opacity-80 ${isBare ? 'after:-inset-x-5' : 'overflow-hidden rounded-12 bg-white shadow-soft'} ${className}`}
      style={borderColor ? { boxShadow: `inset 0 0 0 1px ${borderColor}` } : undefined}
      onClick={onClick ?? (() => openActionLink(goods.action ?? '', { scene, goods }))}
    >
      {/* The name comes first in the markup, so that screen readers say it before the marks on the picture. */}
      <div className={`@container w-full ${isBare ? 'pt-6' : size === 'small' ? 'px-8 pt-6 pb-8' : 'px-10 pt-8 pb-10'}`}>
        <h3 className={`mb-4 min-h-[2lh] break-words ${size === 'small' ? 'text-13 leading-18' : 'text-14 leading-20'}`}>
          <TappableLabel isTappable className="block">
            <span className="line-clamp-2">{name || goods.pname}</span>
          </TappableLabel>
        </h3>
        <GoodsPrices
          goods={goods}
          lines={lines}
          size={size}
          dealsAt={picture.dealsAt}
          showsSuperDeals={picture.showsSuperDeals}
        />
        {children}
      </div>
      <div className={`-order-1 w-full ${isBare ? 'overflow-hidden rounded-12' : ''}`}>
        <GoodsPicture goods={goods} {...picture} />
      </div>
    </Tappable>
  )
})
