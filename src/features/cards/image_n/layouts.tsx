import { jsonToDoubleOrNone } from '~/api/client/read'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { designUnits, paddingStyle, screenWidth, textSize } from '../parts/units'
import type { ImageNConf, ImageNItem, LayoutProps } from './record'
import { TitledPicture } from './TitledPicture'

export const Grid = ({ list, onClick }: LayoutProps) => (
  <div className="grid grid-cols-2 gap-x-9 px-15">
    {list.map((item, index) => (
      <button key={`${index} ${item.img}`} className="min-w-0 active:opacity-80" onClick={() => onClick(item, index)}>
        <span className="block aspect-square overflow-hidden rounded-6 bg-white">
          <RetryNetworkImage className="size-full" imageUrl={item.img} />
        </span>
        <span className="flex min-h-38 items-end justify-center pt-6 pb-12">
          <span className="truncate text-14 leading-20" style={{ color: item.color }}>
            {item.name}
          </span>
        </span>
      </button>
    ))}
  </div>
)

export function FreeRows({ conf, list, onClick }: LayoutProps) {
  const gaps = [conf.row_gap, conf.column_gap].map((gap) => (gap ? designUnits(jsonToDoubleOrNone(gap) ?? 9) : '9px'))
  return (
    <div
      className="flex flex-wrap content-start items-start"
      style={{
        height: conf.bg_img ? heightOfBackground(conf) : undefined,
        ...paddingStyle(conf, 15),
        gap: gaps.join(' '),
        justifyContent: conf.content_align,
      }}
    >
      {list.map((item, index) => {
        const { height = 62, item_scale = 1 } = item
        const box = { width: designUnits(height * item_scale), height: designUnits(height), borderRadius: radiusAt(list, index) }
        return (
          <TitledPicture key={`${index} ${item.img}`} {...{ conf, item, box }} gap={6} onClick={() => onClick(item, index)} />
        )
      })}
    </div>
  )
}

function radiusAt(list: ImageNItem[], index: number) {
  const radius = list.slice(0, index + 1).findLast(({ item_radius }) => item_radius)?.item_radius
  return radius ? designUnits(jsonToDoubleOrNone(radius) ?? 6) : 6
}

export const Strip = (props: LayoutProps) => (
  <SquareStrip
    {...props}
    side={`calc(${third})`}
    radiusOf={() => 5.5}
    height={props.conf.need_title === 'v1' ? withTitles : undefined}
  />
)

export function TallestStrip(props: LayoutProps) {
  const { conf, list } = props
  const tallest = list.reduce((tall, item) => ((item.height ?? 0) > (tall?.height ?? 0) ? item : tall), list[0])
  return (
    <SquareStrip
      {...props}
      side={designUnits((tallest?.height ?? 0) * (tallest?.item_scale ?? 0))}
      radiusOf={({ item_radius }) => designUnits(jsonToDoubleOrNone(item_radius) ?? 5.5)}
      height={heightOfBackground(conf) ?? withTitles}
    />
  )
}

interface SquareStripProps extends LayoutProps {
  side: string
  radiusOf: (item: ImageNItem) => number | string
  height?: string
}

const SquareStrip = ({ conf, list, onClick, side, radiusOf, height }: SquareStripProps) => (
  <div className="flex items-start gap-9 sideways px-15" style={{ height }}>
    {list.map((item, index) => {
      const border = `0.5px solid ${conf.border_color ?? 'var(--color-line)'}`
      const box = { width: side, height: side, border, borderRadius: radiusOf(item) }
      return <TitledPicture key={`${index} ${item.img}`} {...{ conf, item, box }} gap={9} onClick={() => onClick(item, index)} />
    })}
  </div>
)

const third = `(${screenWidth} - 78px) / 3`
const withTitles = `calc(${third} + ${textSize(51)})`

const heightOfBackground = ({ bg_img_scale }: ImageNConf) => (bg_img_scale ? `calc(${screenWidth} / ${bg_img_scale})` : undefined)
