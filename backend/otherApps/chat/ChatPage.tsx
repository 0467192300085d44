import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { foreground } from '~/device/foreground'
import type { ServiceGoods } from '~/device/plugins'
import type { ProfileEntry } from '~/features/otherApps/customerService'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { Button } from '~/ui/input/Button'
import { TextField } from '~/ui/input/fields/TextField'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { smoothScrollIntoView } from '~/ui/list/smoothScroll'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Chat, usualQuestions } from './Chat'

type Told = LayerProps<{ profile: ProfileEntry[]; goods?: ServiceGoods }>

const ChatPage = observer(function ChatPage({ profile, goods }: Told) {
  const chat = usePageState(() => new Chat(goods))
  // The chat counts as another app, as it is on a phone. A page that a notification opens over it belongs to this app again.
  useEffect(foreground.leave, [])
  return (
    <Page ground="bg-mist">
      <TitleBar title="澄岫市集客服" />
      <Profile entries={profile} />
      <Conversation chat={chat} />
      <BottomBar className="flex-col items-stretch gap-9!">
        {chat.canSendGoods && goods ? <GoodsOffer goods={goods} onSend={chat.sendGoods} /> : <Questions onAsk={chat.ask} />}
        <div className="flex items-start gap-9">
          <TextField
            className="flex-1"
            name="想问的问题"
            placeholder="请输入您的问题"
            enterKeyHint="send"
            value={chat.draft}
            onChange={(text) => {
              chat.draft = text
            }}
            onSubmit={chat.ask}
          />
          <Button size="large" disabled={!chat.draft.trim()} onClick={() => chat.ask()}>
            发送
          </Button>
        </div>
      </BottomBar>
    </Page>
  )
})
export default ChatPage

/** Shows the user what customer service learns about him. */
const Profile = ({ entries }: { entries: ProfileEntry[] }) => (
  <details className="group mx-15 mt-12 rounded-9 bg-white px-12 text-12 text-slate">
    <summary className="flex h-40 list-none items-center justify-between">
      客服可以看到的资料
      <ChevronDown className="transition-transform group-open:rotate-180" size={16} aria-hidden />
    </summary>
    <dl className="grid grid-cols-[auto_1fr] gap-x-15 gap-y-6 pb-12">
      {entries.map(({ label = '昵称', value }, place) => (
        <div key={place} className="contents">
          <dt className="text-ash">{label}</dt>
          <dd className="truncate text-right">{value || '-'}</dd>
        </div>
      ))}
    </dl>
  </details>
)

const Conversation = observer(function Conversation({ chat }: { chat: Chat }) {
  const end = useRef<HTMLLIElement>(null)
  const { messages, isAnswering } = chat
  // Scrolls to each new message.
  useEffect(() => {
    smoothScrollIntoView(end.current, 'start')
  }, [messages.length, isAnswering])
  return (
    <ol className="flex flex-col gap-12 p-15" aria-live="polite">
      {messages.map(({ id, isOwn, text, goods }) => (
        <li
          key={id}
          className={`fade-in max-w-[80%] whitespace-pre-line rounded-12 px-12 py-10 text-15 leading-22 ${isOwn ? 'self-end rounded-br-3 bg-ink text-white' : 'self-start rounded-bl-3 bg-white'}`}
        >
          {goods ? <GoodsLine goods={goods} /> : text}
        </li>
      ))}
      {isAnswering && (
        <li className="self-start rounded-12 rounded-bl-3 bg-white px-15 py-15">
          <ThreeDotIndicator />
        </li>
      )}
      <li ref={end} aria-hidden />
    </ol>
  )
})

const GoodsLine = ({ goods }: { goods: ServiceGoods }) => (
  <span className="flex min-w-0 flex-1 items-center gap-10">
    <RetryNetworkImage className="size-48 rounded-6" imageUrl={goods.pictureUrl} />
    <span className="min-w-0 flex-1 leading-18">
      <span className="line-clamp-1 text-13">{goods.commodityInfoDesc}</span>
      <small className="mt-4 block truncate text-11 opacity-60">{goods.note}</small>
    </span>
  </span>
)

const GoodsOffer = ({ goods, onSend }: { goods: ServiceGoods; onSend: () => void }) => (
  <div className="flex items-center gap-12">
    <GoodsLine goods={goods} />
    <Button size="small" look="outline" onClick={onSend}>
      发送商品
    </Button>
  </div>
)

const Questions = ({ onAsk }: { onAsk: (question: string) => void }) => (
  <div className="-mx-15 flex gap-8 sideways px-15 py-5">
    {usualQuestions.map((question) => (
      <Button key={question} size="small" look="secondary" onClick={() => onAsk(question)}>
        {question}
      </Button>
    ))}
  </div>
)
