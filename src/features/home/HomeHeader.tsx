import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { openMessageOverviewPage } from '~/features/messages/openers'
import { openSearchResultsPage } from '~/features/search/openers'
import { hotWords } from '~/stores/search/hotWords'
import { unreadCount } from '~/stores/user/counts'
import { Art } from '~/ui/art/Art'
import { CurrencySwitch } from '~/ui/art/CurrencySwitch'
import { RollingHintText } from '~/ui/search/RollingHintText'
import { useRollingHint } from '~/ui/search/useRollingHint'
import { MessageBellIcon } from '~/ui/text/tags/CountBadge'

/** The name, the way to search with the currency of all prices, and the messages. */
export const HomeHeader = () => (
  <header className="shrink-0 pt-[env(safe-area-inset-top)]">
    <div className="flex h-54 items-center gap-10 pl-15">
      <Art name="assets/home_logo.png" label="澄岫市集" className="h-25 shrink-0" />
      <AllSitesSearch>
        <CurrencySwitch />
      </AllSitesSearch>
      <Messages />
    </div>
  </header>
)

/** Opens the search, for what others search for unless the user names something. `children` stand at its right end. */
export const AllSitesSearch = observer(function AllSitesSearch({ children }: { children?: ReactNode }) {
  const hint = useRollingHint(hotWords.all, '可搜索商品中日文名称或原站链接哦～')
  return (
    <div className="flex h-36 min-w-0 flex-1 items-center rounded-full border border-grape bg-white pr-3">
      <button
        className="flex h-44 min-w-0 flex-1 items-center gap-5 pl-10 active:opacity-80"
        aria-label="搜索"
        onClick={() => openSearchResultsPage({ keyword: hint.word })}
      >
        <Art name="assets/magnifier_icon.png" className="size-18 shrink-0 text-ash" />
        <RollingHintText text={hint.text} className="text-12 text-slate" />
      </button>
      {children}
    </div>
  )
})

export const Messages = observer(function Messages() {
  return (
    <button
      className="-ml-10 grid size-50 shrink-0 place-items-center active:opacity-60"
      onClick={() => openMessageOverviewPage()}
    >
      <MessageBellIcon count={unreadCount.value} />
    </button>
  )
})
