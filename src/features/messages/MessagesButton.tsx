import { MessageBell } from './MessageBell'
import { openMessageOverviewPage } from './openers'

export const MessagesButton = () => (
  <button className="-ml-10 grid size-50 shrink-0 place-items-center active:opacity-60" onClick={() => openMessageOverviewPage()}>
    <MessageBell />
  </button>
)
