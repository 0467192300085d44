import { observer } from 'mobx-react-lite'
import { parseTime, timeText } from '~/api/client/chinaTime'
import { jsonToDoubleOrNone, jsonToString, type RecordOf, record, withDefault } from '~/api/client/read'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { CardBackground } from '../parts/CardBackground'
import { color, height, ratio } from '../parts/readers'
import { screenWidth } from '../parts/units'
import { type CouponGroup, currentStatus, type GrabCouponGroupStatus } from './couponGroup'

export const groupBarFields = {
  /** In version "v2", the tabs are pictures. */
  version: jsonToString,
  nav_bg_color: color,
  nav_bg_img: jsonToString,
  nav_scale: ratio,
  nav_height: withDefault(height, 0),
  nav_item_radius: jsonToString,
  nav_item_bg_color: color,
  nav_item_color: color,
  nav_item_act_bg_color: color,
  nav_item_act_color: color,
  nav_item_img: jsonToString,
  nav_item_act_img: jsonToString,
  nav_item_img_height: jsonToString,
}
const groupBar = record(groupBarFields)
type GroupBarStyle = RecordOf<typeof groupBar>

interface GroupBarProps {
  barStyle: GroupBarStyle
  groups: CouponGroup[]
  selected: number
  onSelect: (index: number) => void
}

export function GroupBar({ barStyle, groups, selected, onSelect }: GroupBarProps) {
  const strip = useScrollToChosen<HTMLDivElement>(selected, groups.length)
  return (
    <div
      className="relative overflow-hidden"
      style={{
        height: barStyle.nav_bg_img ? `calc(${screenWidth} / ${barStyle.nav_scale ?? 1})` : barStyle.nav_height / 2,
        backgroundColor: barStyle.nav_bg_img ? undefined : barStyle.nav_bg_color,
      }}
    >
      <CardBackground className="w-full" imageUrl={barStyle.nav_bg_img} />
      <div ref={strip} className="relative h-full sideways">
        <div className="flex h-full w-max px-15">
          {groups.map((group, index) => (
            <GroupTab
              key={`${index} ${group.group_start_time}`}
              barStyle={barStyle}
              group={group}
              isSelected={index === selected}
              onClick={() => onSelect(index)}
            />
          ))}
        </div>
      </div>
    </div>
  )
}

const statusTexts: Record<GrabCouponGroupStatus, string> = {
  willStart: '即将开始',
  ing: '正在疯抢',
  end: '已经结束',
  unknown: '未知',
}

/** The back end's colours only count together, since one alone may not be readable. */
export function tabColors(barStyle: GroupBarStyle, isSelected: boolean) {
  const [ink, background] = isSelected
    ? [barStyle.nav_item_act_color, barStyle.nav_item_act_bg_color]
    : [barStyle.nav_item_color, barStyle.nav_item_bg_color]
  if (ink && (background || barStyle.version === 'v2')) return [ink, background]
  return ['var(--color-ink)', isSelected ? 'var(--color-cream)' : 'var(--color-mist)']
}

interface GroupTabProps {
  barStyle: GroupBarStyle
  group: CouponGroup
  isSelected: boolean
  onClick: () => void
}

const GroupTab = observer(function GroupTab({ barStyle, group, isSelected, onClick }: GroupTabProps) {
  const isPicture = barStyle.version === 'v2'
  const [ink, background] = tabColors(barStyle, isSelected)
  const height = isPicture ? heightOfPicture(barStyle.nav_item_img_height) : 62
  const { date, time } = startTexts(group)
  return (
    <button className="flex h-full shrink-0 items-center pl-9 first:pl-0" aria-pressed={isSelected} onClick={onClick}>
      <span
        className={`relative flex flex-col items-center justify-center overflow-hidden leading-none transition-colors ${barStyle.nav_item_radius === 'v1' ? 'rounded-6' : ''}`}
        style={{
          width: `calc((${screenWidth} - 48px) / 3)`,
          height: `min(100%, ${height}px)`,
          color: ink,
          backgroundColor: isPicture ? undefined : background,
        }}
      >
        {isPicture && (
          <RetryNetworkImage
            className="absolute inset-0 size-full object-fill"
            imageUrl={isSelected ? barStyle.nav_item_act_img : barStyle.nav_item_img}
          />
        )}
        <span className="relative font-medium text-[12px]">{date}</span>
        <b className="relative mt-2 font-digit text-[14px]">{time}</b>
        <span
          className="relative mt-3 flex h-17 items-center rounded-full px-8 font-medium text-[12px]"
          style={background ? { color: background, backgroundColor: ink } : undefined}
        >
          {statusTexts[currentStatus(group)]}
        </span>
      </span>
    </button>
  )
})

/** The back end sends twice the height at which the picture is drawn. */
const heightOfPicture = (text: string) => (text ? (jsonToDoubleOrNone(text) ?? 124) / 2 : 0)

function startTexts({ group_start_time }: CouponGroup) {
  const start = parseTime(group_start_time)
  const [, month, day, time] = start ? timeText(start).split(/[- ]/) : []
  return month ? { date: `${month}月${day}日`, time: time?.slice(0, 5) } : {}
}
