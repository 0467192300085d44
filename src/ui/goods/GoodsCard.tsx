import { memo, type ReactNode } from 'react'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { OwnTap, Tappable } from '~/ui/input/Tappable'
import { GoodsPicture, type GoodsPictureProps } from './GoodsPicture'
import { GoodsPrices, type GoodsPricesProps } from './GoodsPrices'
import { sellsNewAndUsed } from './goodsMarks'

export interface GoodsCardProps extends GoodsPictureProps, Pick<GoodsPricesProps, 'lines' | 'size'> {
  /** Stands in for the goods' own name, for a translated one. */
  name?: string
  borderColor?: string
  /** Lies in a sheet: its picture is all that there is of a card. */
  isBare?: boolean
  className?: string
  /** Where the card is shown, told to the page that it opens. */
  scene?: UserActionScene
  /** Takes the place of opening the goods. */
  onClick?: () => unknown
  /** More lines below the prices. */
  children?: ReactNode
}

/** A goods in a grid or a strip: it takes the width that it is given. */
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
      className={`flex flex-col tapped:opacity-80 ${isBare ? '' : 'overflow-hidden rounded-12 bg-white shadow-soft'} ${className}`}
      style={borderColor ? { boxShadow: `inset 0 0 0 1px ${borderColor}` } : undefined}
      onClick={onClick ?? (() => openActionLink(goods.action ?? '', { scene, goods }))}
    >
      {/* Its name is heard before what is stuck on the picture. */}
      <div className={`w-full ${isBare ? 'pt-6' : size === 'small' ? 'px-8 pt-6 pb-8' : 'px-10 pt-8 pb-10'}`}>
        <h3 className={`mb-4 min-h-[2lh] break-words ${size === 'small' ? 'text-13 leading-18' : 'text-14 leading-20'}`}>
          <OwnTap when className="block">
            <span className="line-clamp-2">{name || goods.pname}</span>
          </OwnTap>
        </h3>
        <GoodsPrices
          goods={goods}
          lines={lines}
          size={size}
          dealsAt={picture.dealsAt}
          tellsSuperDeals={picture.tellsSuperDeals}
        />
        {children}
      </div>
      <div className={`-order-1 w-full ${isBare ? 'overflow-hidden rounded-12' : ''}`}>
        <GoodsPicture goods={goods} {...picture} />
      </div>
    </Tappable>
  )
})
