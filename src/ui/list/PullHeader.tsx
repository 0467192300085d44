import { ArrowDown, LoaderCircle } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react'
import { PullToRefresh } from './PullToRefresh'
import './pullToRefresh.css'

/** The header's texts: while the user pulls, when letting go will refresh, during the refresh, and for two seconds after it. */
export interface RefreshTexts {
  idle?: string
  beginRefresh?: string
  loading?: string
  done?: string
}

interface PullHeaderProps {
  scroller: RefObject<HTMLElement | null>
  onRefresh: () => Promise<unknown>
  texts?: RefreshTexts
}

/** The header and the scroller below it return at the same speed. */
export const glides = 'duration-250 ease-out motion-reduce:transition-none'

export const PullHeader = observer(function PullHeader({ scroller, onRefresh, texts = {} }: PullHeaderProps) {
  const header = useRef<HTMLDivElement>(null)
  const [pull] = useState(() => new PullToRefresh())
  useEffect(() => {
    pull.refresh = onRefresh
    pull.lingers = Boolean(texts.done)
  })
  useEffect(() => {
    if (scroller.current && header.current) return pull.attach(scroller.current, header.current)
  }, [pull, scroller])
  const { idle = '继续下拉将开始刷新', beginRefresh = '释放开始刷新', loading = '加载中...', done = '' } = texts
  const arrow = 'size-16 transition-[rotate] duration-200'
  const contents = {
    drag: [<ArrowDown key="arrow" className={arrow} />, idle],
    over: [<ArrowDown key="arrow" className={`${arrow} rotate-180`} />, beginRefresh],
    refresh: [<LoaderCircle key="ring" className="size-18 in-data-pulled:animate-spin" />, loading],
    done,
  }
  const lastContent = useRef<ReactNode>(null)
  // While it slides out, the header keeps what it showed.
  if (pull.phase !== 'rest') lastContent.current = contents[pull.phase] || lastContent.current
  return (
    <div
      ref={header}
      className={`invisible absolute inset-x-0 -top-60 flex h-60 items-center justify-center gap-9 text-12 text-slate transition-[translate,visibility] data-pulled:visible ${glides}`}
      role="status"
    >
      {lastContent.current}
    </div>
  )
})
