import { Flame } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useRef, useState } from 'react'
import { type AllHotWords, searchGetHotWords } from '~/api/search/words'
import { foreground } from '~/device/foreground'
import { isUserBusy } from '~/device/userActivity'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { hotWords } from '~/stores/search/hotWords'
import { sendUserActionEvent } from '~/stores/statistics'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import { ExpandButton } from '~/ui/layout/rows/Collapsible'
import { Section } from '~/ui/layout/Section'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import { useReconnected } from '~/ui/state/hooks/useReconnected'
import { Query } from '~/ui/state/Query'
import type { Search } from '../Search'
import { sitesSearchableTogether } from '../searchedTogether'

interface SearchProps {
  search: Search
}

interface Word {
  text: string
  isHot?: boolean
}

const shownWhileFolded = 10

const timePerSite = 8000

type SiteWords = AllHotWords['site_list'][number]

/** Words that the site's search field also shows as hints come first. */
const wordsOf = ({ loop, words }: SiteWords): Word[] => {
  const first = loop.slice(0, 5)
  const others = words.filter(({ word }) => !first.includes(word))
  return [...first.map((text) => ({ text })), ...others.map(({ word, hot = 0 }) => ({ text: word, isHot: hot >= 1 }))]
}

export const HotWordsOfAllSites = observer(function HotWordsOfAllSites({ search }: SearchProps) {
  const lists = hotWords.value?.site_list ?? []
  const sites = sitesSearchableTogether().flatMap(({ id }) => lists.find(({ site_id }) => site_id === id) ?? [])
  const section = useRef<HTMLElement>(null)
  const [index, setRotation] = useRotation(sites.length, section)
  const [isOpen, setIsOpen] = useState(false)
  useEffect(() => void hotWords.loadOnce(), [])
  useReconnected(hotWords.loadOnce)
  const site = sites[index] ?? sites[0]
  if (!site) return null
  const words = wordsOf(site)
  const open = (opens: boolean) => {
    setIsOpen(opens)
    if (opens) setRotation({ index, isOn: false })
  }
  return (
    <Section ref={section} className="pt-15 pb-12">
      <header className="flex items-center">
        <Title />
        <SiteNames sites={sites} currentSite={site} onChange={(chosen) => setRotation({ index: chosen, isOn: !isOpen })} />
      </header>
      <Words
        words={isOpen ? words : words.slice(0, shownWhileFolded)}
        ranks
        onChoose={(keyword) => search.search({ keyword, isHot: true, siteId: site.site_id })}
      />
      {words.length > shownWhileFolded && <ExpandButton isOpen={isOpen} onChange={open} />}
    </Section>
  )
})

/** Shows the next site every 8 seconds. The time starts again when the user chooses a site, even the one that shows. */
function useRotation(siteCount: number, section: RefObject<HTMLElement | null>) {
  const [rotation, setRotation] = useState({ index: 0, isOn: true })
  useEffect(() => {
    if (!rotation.isOn || siteCount < 2 || prefersReducedMotion()) return
    const timer = setInterval(() => {
      if (!foreground.isActive || isUserBusy()) return
      setRotation({ index: (rotation.index + 1) % siteCount, isOn: true })
      // A finger that is on its way to a word must not hit the new one.
      section.current?.animate({ pointerEvents: ['none', 'none'] }, 400)
    }, timePerSite)
    return () => clearInterval(timer)
  }, [rotation, siteCount, section])
  return [rotation.index, setRotation] as const
}

const Title = () => <h2 className="shrink-0 pl-15 font-semibold text-16">热门搜索</h2>

interface SiteNamesProps {
  sites: SiteWords[]
  currentSite: SiteWords
  onChange: (index: number) => void
}

const SiteNames = observer(function SiteNames({ sites, currentSite, onChange }: SiteNamesProps) {
  const strip = useScrollToChosen<HTMLDivElement>(currentSite.site_id, sites.length)
  return (
    <div
      ref={strip}
      className="relative ml-4 flex min-w-0 sideways fades-at-start mask-r-from-[calc(100%-24px)] pr-16 text-13 text-slate"
    >
      {sites.map((site, index) => (
        <button
          key={site.site_id}
          aria-pressed={site === currentSite}
          className="h-36 shrink-0 px-8 aria-pressed:font-medium aria-pressed:text-ink"
          onClick={() => onChange(index)}
        >
          {remoteConfig.siteDetail(site.site_id)?.cnName}
        </button>
      ))}
    </div>
  )
})

export const HotWordsOfSite = observer(function HotWordsOfSite({ search }: SearchProps) {
  const [{ value: words = [], refresh }] = useState(() => new Query(() => searchGetHotWords({ site_id: search.scope })))
  useReconnected(refresh)
  if (!words.length) return null
  const choose = (keyword: string) => {
    sendUserActionEvent({ ns: 'search', mt: 'hotkey', ext: keyword })
    void search.search({ keyword, isHot: true })
  }
  return (
    <Section className="pt-15 pb-12">
      <Title />
      <Words words={words.map(({ word, hot }) => ({ text: word, isHot: hot !== 0 }))} onChoose={choose} />
    </Section>
  )
})

interface WordsProps {
  words: Word[]
  /** Numbers the first five words. */
  ranks?: boolean
  onChoose: (word: string) => void
}

const Words = ({ words, ranks, onChoose }: WordsProps) => (
  <ol className="mt-6 grid grid-cols-2 gap-x-15 px-15">
    {words.map(({ text, isHot }, index) => (
      <li key={text}>
        <button
          className="flex min-h-40 w-full items-center gap-8 text-left text-14 active:opacity-60"
          onClick={() => onChoose(text)}
        >
          {ranks && (index < 5 ? <Rank rank={index + 1} /> : <i className="w-18 shrink-0" />)}
          <span className="min-w-0 truncate">{text}</span>
          {isHot && <Flame size={14} className="-ml-3 shrink-0 fill-[#ffb45c] text-amber" aria-label="热门" />}
        </button>
      </li>
    ))}
  </ol>
)

const medals = ['bg-[#eec760] text-[#713c00]', 'bg-[#d5d8dd]', 'bg-[#ebbf96] text-[#773a01]']

const Rank = ({ rank }: { rank: number }) => (
  <b
    className={`grid size-18 shrink-0 place-items-center rounded-full font-digit font-semibold text-12 leading-none ${medals[rank - 1] ?? 'bg-mist text-slate'}`}
  >
    {rank}
  </b>
)
