import { observer } from 'mobx-react-lite'
import type { MouseEvent } from 'react'
import { parseHexColor } from '~/api/client/color'
import { barStyle } from '~/features/web/barStyle'
import { openActionLink } from '~/navigation/links'
import { type TabName, tabNames, tabs } from '~/navigation/tabs'
import { skinStore } from '~/stores/appearance/skins'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { siteList } from '~/stores/config/siteList'
import { cartCount } from '~/stores/user/counts'
import { userAuthTips } from '~/stores/user/userAuthTips'
import { IconPicture } from '~/ui/art/IconPicture'
import { smoothScrollToTop } from '~/ui/list/smoothScroll'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface BarColors {
  background?: string
  color?: string
  selectedColor?: string
}

/** If a dark background comes without colours for the labels, none are used, since the labels would be unreadable. */
function barColors(): BarColors {
  const { backgroundColor, color, selectedColor } = skinStore.current.config.tabBarConf
  const { background, letters } = barStyle({ color: backgroundColor })
  const colors = { background, color: parseHexColor(color), selectedColor: parseHexColor(selectedColor) }
  return letters && !(colors.color && colors.selectedColor) ? {} : colors
}

export const TabBar = observer(function TabBar() {
  return (
    <nav
      className="relative z-10 mt-auto shrink-0 bg-white pb-[env(safe-area-inset-bottom)] shadow-[0_-0.5px_0_var(--color-line)]"
      style={{ backgroundColor: barColors().background }}
    >
      <div className="flex h-50">
        <Tab name="home" label="首页" />
        <Tab name="site" label="站点" hasDot={siteList.hasNewShops} />
        <ActivitySlot />
        <Tab name="cart" label="购物袋" count={cartCount.value} />
        <Tab name="mine" label="我的" hasDot={userAuthTips.mineTab} />
      </div>
    </nav>
  )
})

interface TabProps {
  name: TabName
  label: string
  count?: number
  hasDot?: boolean
}

const Tab = observer(function Tab({ name, label, count, hasDot }: TabProps) {
  const { items } = skinStore.current.config.tabBarConf
  const { color, selectedColor } = barColors()
  const isShown = tabs.current === name
  const { iconPath, selectedIconPath } = items[tabNames.indexOf(name)] ?? {}
  return (
    <button
      className={`relative flex flex-1 flex-col items-center justify-center gap-1 font-medium text-12 transition-opacity active:opacity-60 ${isShown ? 'text-grape' : ''}`}
      style={{ color: isShown ? selectedColor : color }}
      aria-current={isShown ? 'page' : undefined}
      onClick={(event) => (isShown ? scrollUp(event) : tabs.switchTo(name))}
    >
      <IconPicture
        icon={isShown ? selectedIconPath : iconPath}
        fallback={isShown ? `${name}_selected` : name}
        className="size-28"
      />
      {label}
      {count ? (
        <b className="absolute top-3 left-1/2 ml-5 min-w-[1lh] rounded-full bg-grape px-4 text-center font-digit text-10 text-white leading-16 ring-1 ring-white snapshot:invisible">
          {count > 99 ? '99+' : count}
        </b>
      ) : (
        hasDot && (
          <i
            className="absolute top-5 left-1/2 ml-7 size-8 rounded-full bg-grape ring-1 ring-white snapshot:invisible"
            role="img"
            aria-label="有新消息"
          />
        )
      )}
    </button>
  )
})

function scrollUp({ currentTarget }: MouseEvent) {
  for (const element of currentTarget.closest('main')?.querySelectorAll<HTMLElement>('*') ?? [])
    if (element.scrollTop > 0) smoothScrollToTop(element)
}

const ActivitySlot = observer(function ActivitySlot() {
  const { img, action = '' } = remoteConfig.config?.tab_bar_ad ?? {}
  if (!img) return null
  return (
    <button
      className="-mt-15 size-65 shrink-0 transition-opacity active:opacity-80"
      aria-label="活动"
      onClick={() => openActionLink(action)}
    >
      <RetryNetworkImage imageUrl={img} className="size-65 object-contain" fallback={null} />
    </button>
  )
})
