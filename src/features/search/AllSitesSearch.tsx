import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { hotWords } from '~/stores/search/hotWords'
import { Art } from '~/ui/art/Art'
import { RollingHintText } from '~/ui/search/RollingHintText'
import { useRollingHint } from '~/ui/search/useRollingHint'
import { openSearchResultsPage } from './openers'

interface AllSitesSearchProps {
  /** The keyword that is suggested until the box shows a hint of its own. */
  firstWord?: string
  children?: ReactNode
}

/** Passes on the keyword that it shows as a hint. */
export const AllSitesSearch = observer(function AllSitesSearch({ firstWord, children }: AllSitesSearchProps) {
  const hint = useRollingHint(hotWords.all, '可搜索商品中日文名称或原站链接哦～')
  return (
    <div className="flex h-36 min-w-0 flex-1 items-center rounded-full border border-grape bg-white pr-3">
      <button
        className="tap-margin-0/5 flex h-full min-w-0 flex-1 items-center gap-5 rounded-full pl-10 active:opacity-80"
        aria-label={`搜索 ${hint.text}`}
        onClick={() => openSearchResultsPage({ keyword: hint.word ?? firstWord })}
      >
        <Art name="magnifier_icon" className="size-18 shrink-0 text-ash" />
        <RollingHintText text={hint.text} className="text-12 text-slate" />
      </button>
      {children}
    </div>
  )
})
