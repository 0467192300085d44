import { jsonToDoubleOrNone, type RecordOf } from '~/api/client/read'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { CardBackground } from './CardBackground'
import { itemRecord, ratio, strictColor, strictText } from './readers'
import { designUnits } from './units'

export const tabBarFields = {
  version: strictText,
  bg_color: strictColor,
  bg_img: strictText,
  height: strictText,
  content_align: strictText,
}
export const tabFields = {
  name: strictText,
  action: strictText,
  color: strictColor,
  act_color: strictColor,
  bg_color: strictColor,
  act_bg_color: strictColor,
  tab_img_scale: strictText,
  tab_img: strictText,
  act_tab_img: strictText,
}
const tabBar = itemRecord(tabBarFields)
const tab = itemRecord(tabFields)
type TabBar = RecordOf<typeof tabBar>
export type Tab = RecordOf<typeof tab>

interface CardTabBarProps<Item extends Tab> {
  bar: TabBar
  tabs: Item[]
  chosen?: number
  onClick: (tab: Item, index: number) => void
}

export function CardTabBar<Item extends Tab>({ bar, tabs, chosen, onClick }: CardTabBarProps<Item>) {
  const strip = useScrollToChosen<HTMLDivElement>(chosen, tabs.length)
  const Button = bar.version === 'v3' ? PictureTab : Chip
  return (
    <div className="relative bg-white" style={{ backgroundColor: bar.bg_color }}>
      <CardBackground imageUrl={bar.bg_img} />
      <div ref={strip} className="relative sideways fades-at-start">
        <div className={`flex min-w-full ${layoutOf(bar, tabs.length)}`}>
          {tabs.map((tab, index) => (
            <Button
              key={`${index} ${tab.name}`}
              bar={bar}
              tab={tab}
              isChosen={chosen === undefined ? undefined : index === chosen}
              onClick={() => onClick(tab, index)}
            />
          ))}
        </div>
      </div>
    </div>
  )
}

const alignments: Record<string, string> = {
  center: 'justify-center',
  'flex-start': 'justify-start',
  'flex-end': 'justify-end',
  'space-between': 'justify-between',
}

/** Up to three chips share the row; more of them scroll. Chips of the first version take as many lines as they need. */
function layoutOf({ version, content_align }: TabBar, count: number) {
  if (version === 'v3') return `w-max ${alignments[content_align] ?? 'justify-around'}`
  const inset = 'gap-8 px-15 py-9'
  if (version !== 'v2') return `${inset} flex-wrap`
  return count > 3 ? `${inset} w-max` : `${inset} *:flex-1`
}

interface TabButtonProps {
  bar: TabBar
  tab: Tab
  isChosen?: boolean
  onClick: () => void
}

const Chip = ({ tab, isChosen, onClick }: TabButtonProps) => (
  <button
    className="tap-margin-0/4 min-h-35 min-w-64 max-w-full shrink-0 rounded-full px-15 text-14 transition-colors active:opacity-60"
    style={
      isChosen ? { color: tab.act_color, backgroundColor: tab.act_bg_color } : { color: tab.color, backgroundColor: tab.bg_color }
    }
    aria-pressed={isChosen}
    onClick={onClick}
  >
    <span className="block truncate">{tab.name}</span>
  </button>
)

const PictureTab = ({ bar, tab, isChosen, onClick }: TabButtonProps) => (
  <button
    className="shrink-0 active:opacity-60"
    style={{
      height: designUnits(jsonToDoubleOrNone(bar.height) ?? 35),
      aspectRatio: ratio(tab.tab_img_scale),
    }}
    aria-label={tab.name}
    aria-pressed={isChosen}
    onClick={onClick}
  >
    <RetryNetworkImage className="h-full" imageUrl={isChosen ? tab.act_tab_img : tab.tab_img} />
  </button>
)
