import { ArrowDown, LoaderCircle } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useRef, useState } from 'react'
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
  const looks = {
    rest: undefined,
    drag: [<ArrowDown key="arrow" className={arrow} />, idle],
    over: [<ArrowDown key="arrow" className={`${arrow} rotate-180`} />, beginRefresh],
    refresh: [<LoaderCircle key="ring" className="size-18 animate-spin" />, loading],
    done,
  }
  return (
    <div
      ref={header}
      className="glides absolute inset-x-0 -top-60 flex h-60 items-center justify-center gap-9 text-12 text-slate"
      role="status"
    >
      {looks[pull.phase]}
    </div>
  )
})
