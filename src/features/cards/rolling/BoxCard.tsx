import type { CSSProperties, ReactNode } from 'react'
import { jsonToString, withDefault } from '~/api/client/read'
import type { CardViewProps } from '../card'
import { CardBackground } from '../parts/CardBackground'
import { type CardItemModel, color, paddings, spacing } from '../parts/readers'
import { tapCard } from '../parts/tap'
import { designUnits, paddingStyle, scaledSpacing } from '../parts/units'

export const boxFields = {
  action: jsonToString,
  bg_color: color,
  bg_img: jsonToString,
  box_color: color,
  box_img: jsonToString,
  box_radius: withDefault(spacing, 0),
  ...paddings,
}
type BoxConf = { [Field in keyof typeof boxFields]: ReturnType<(typeof boxFields)[Field]> } & CardItemModel

interface BoxCardProps extends CardViewProps<BoxConf, unknown> {
  ariaLabel: string
  style?: CSSProperties
  boxStyle?: CSSProperties
  children: ReactNode
}

/** A tap outside the box's buttons opens the link of the whole card. */
export function BoxCard({ ariaLabel, style, boxStyle, children, ...props }: BoxCardProps) {
  const { conf } = props.card
  return (
    <div className="relative" style={{ ...scaledSpacing, ...paddingStyle(conf), backgroundColor: conf.bg_color, ...style }}>
      <CardBackground imageUrl={conf.bg_img} />
      <button className="absolute inset-0" aria-label={ariaLabel} onClick={() => tapCard(props, { item: conf })} />
      <section
        className="pointer-events-none relative overflow-hidden *:relative [&_button]:pointer-events-auto"
        style={{ backgroundColor: conf.box_color, borderRadius: designUnits(conf.box_radius), ...boxStyle }}
      >
        <CardBackground imageUrl={conf.box_img} />
        {children}
      </section>
    </div>
  )
}
