import { observer } from 'mobx-react-lite'
import { openMessageOverviewPage } from '~/features/messages/openers'
import { openSearchResultsPage } from '~/features/search/openers'
import { hotWords } from '~/stores/search/hotWords'
import { unreadCount } from '~/stores/user/counts'
import { Art } from '~/ui/art/Art'
import { RollingHintText } from '~/ui/search/RollingHintText'
import { useRollingHint } from '~/ui/search/useRollingHint'
import { MessageBellIcon } from '~/ui/text/tags/CountBadge'

/** The name, the way to search, and the messages. */
export const HomeHeader = () => (
  <header className="shrink-0 pt-[env(safe-area-inset-top)]">
    <div className="flex h-54 items-center gap-10 pl-15">
      <Art name="assets/home_logo.png" label="澄岫市集" className="h-25 shrink-0" />
      <SearchBox />
      <Messages />
    </div>
  </header>
)

const SearchBox = observer(function SearchBox() {
  const hint = useRollingHint(hotWords.all, '可搜索商品中日文名称或原站链接哦～')
  return (
    <button
      className="relative flex h-35 min-w-0 flex-1 items-center gap-5 rounded-full border border-grape bg-white px-10 before:absolute before:inset-x-0 before:-inset-y-4 active:opacity-80"
      aria-label="搜索"
      onClick={() => openSearchResultsPage({ keyword: hint.word })}
    >
      <Art name="assets/magnifier_icon.png" className="size-18 shrink-0 text-slate" />
      <RollingHintText text={hint.text} className="text-12 text-slate" />
    </button>
  )
})

const Messages = observer(function Messages() {
  return (
    <button
      className="-ml-10 grid size-50 shrink-0 place-items-center active:opacity-60"
      onClick={() => openMessageOverviewPage()}
    >
      <MessageBellIcon count={unreadCount.value} />
    </button>
  )
})
