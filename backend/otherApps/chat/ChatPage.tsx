import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, type Ref, useEffect, useRef } from 'react'
import { foreground } from '~/device/foreground'
import type { ServiceGoods } from '~/device/plugins'
import type { ProfileEntry } from '~/features/otherApps/customerService'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { TextField } from '~/ui/input/fields/TextField'
import { ChipStrip } from '~/ui/input/strips/ChipStrip'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { smoothScrollIntoView } from '~/ui/list/smoothScroll'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { Chat } from './Chat'

type ChatProps = LayerProps<{ profile: ProfileEntry[]; goods?: ServiceGoods }>

export default observer(function ChatPage({ profile, goods }: ChatProps) {
  const chat = usePageState(() => new Chat())
  // The chat counts as another app, as it is on a phone. A page that a notification opens over it belongs to this app again.
  useEffect(foreground.leave, [])
  return (
    <Page background="bg-mist">
      <TitleBar title="澄岫市集客服" />
      <Profile entries={profile} />
      <ol className="flex flex-col gap-12 p-15" aria-live="polite">
        {goods && (
          <Bubble isOwn>
            <GoodsLine goods={goods} />
          </Bubble>
        )}
        <Bubble>您好，我是澄岫市集的客服机器人小柚娘。请问有什么可以帮您？</Bubble>
        {chat.messages.map((message, index) => (
          <Answer key={index} {...message} />
        ))}
      </ol>
      <QueryView query={chat.subjects} skeleton={<RowsSkeleton isSection />}>
        {(subjects) => (
          <Section className="pt-10">
            <ChipStrip
              ariaLabel="问题分类"
              options={subjects.map(({ subject }, value) => ({ value, label: subject }))}
              value={chat.subject}
              onChange={(subject) => {
                chat.subject = subject
              }}
            />
            <Questions questions={subjects[chat.subject]?.questions} onAsk={chat.ask} />
          </Section>
        )}
      </QueryView>
      <BottomBar className="flex-col items-stretch gap-0!">
        <output className="-mx-15">
          <Questions questions={chat.found} onAsk={chat.ask} />
          {chat.words && !chat.found.length && <p className="px-15 pb-12 text-13 text-slate">没有找到，换个说法试试</p>}
        </output>
        <TextField
          ariaLabel="找问题"
          placeholder="输入关键词找问题"
          enterKeyHint="search"
          value={chat.words}
          onChange={(words) => {
            chat.words = words
          }}
          onSubmit={() => chat.found[0] && chat.ask(chat.found[0])}
        />
      </BottomBar>
    </Page>
  )
})

const Profile = ({ entries }: { entries: ProfileEntry[] }) => (
  <details className="group mx-15 mt-12 rounded-9 bg-white px-12 text-12 text-slate">
    <summary className="flex h-40 list-none items-center justify-between">
      客服可以看到的资料
      <ChevronDown className="transition-transform group-open:rotate-180" size={16} aria-hidden />
    </summary>
    <dl className="grid grid-cols-[auto_1fr] gap-x-15 gap-y-6 pb-12">
      {entries.map(({ label = '昵称', value }, index) => (
        <div key={index} className="contents">
          <dt className="text-ash">{label}</dt>
          <dd className="truncate text-right">{value || '-'}</dd>
        </div>
      ))}
    </dl>
  </details>
)

const Bubble = ({ ref, isOwn, children }: { ref?: Ref<HTMLLIElement>; isOwn?: boolean; children: ReactNode }) => (
  <li
    ref={ref}
    className={`fade-in max-w-[80%] whitespace-pre-line rounded-12 px-12 py-10 text-15 leading-22 ${isOwn ? 'self-end rounded-br-3 bg-ink text-white' : 'self-start rounded-bl-3 bg-white'}`}
  >
    {children}
  </li>
)

const textOf = (question: string) => question.split(' ')[0]

const Answer = ({ question, answer }: { question: string; answer: string }) => {
  const top = useRef<HTMLLIElement>(null)
  useEffect(() => {
    smoothScrollIntoView(top.current, 'start')
  }, [])
  return (
    <>
      <Bubble ref={top} isOwn>
        {textOf(question)}
      </Bubble>
      <Bubble>{answer}</Bubble>
    </>
  )
}

const Questions = ({ questions = [], onAsk }: { questions?: string[]; onAsk: (question: string) => void }) => (
  <Rows>
    {questions.map((question) => (
      <Row key={question} label={textOf(question)} onClick={() => onAsk(question)} />
    ))}
  </Rows>
)

const GoodsLine = ({ goods }: { goods: ServiceGoods }) => (
  <span className="flex min-w-0 flex-1 items-center gap-10">
    <RetryNetworkImage className="size-48 rounded-6" imageUrl={goods.pictureUrl} />
    <span className="min-w-0 flex-1 leading-18">
      <span className="line-clamp-1 text-13">{goods.commodityInfoDesc}</span>
      <small className="mt-4 block truncate text-12 opacity-60">{goods.note}</small>
    </span>
  </span>
)
