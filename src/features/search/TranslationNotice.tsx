import { ChevronRight, Languages } from 'lucide-react'
import type { ReactNode } from 'react'

interface TranslationNoticeProps {
  translated: string
  isFindingSimilar?: boolean
  /** Searches for the keyword as the user has typed it. */
  onClick: () => unknown
  children?: ReactNode
}

export const TranslationNotice = ({ translated, isFindingSimilar, onClick, children }: TranslationNoticeProps) => (
  <div className="flex flex-wrap items-center gap-x-6 gap-y-8 px-15 pt-12">
    <button
      className="flex min-w-0 flex-auto items-center gap-6 text-left text-12 text-slate active:opacity-60"
      onClick={() => onClick()}
    >
      <Languages size={16} className="shrink-0" aria-hidden />
      <span className="min-w-0 flex-1 whitespace-pre-line leading-18">
        {isFindingSimilar ? '已为您查找相似商品\n原商品：' : '已自动翻译搜索词为'}
        <span className="inline-flex max-w-full align-bottom">
          {!isFindingSimilar && '“'}
          <b className="truncate font-medium text-ink">{translated}</b>
          {!isFindingSimilar && '”'}
        </span>
        {!isFindingSimilar && '\n轻触屏幕，按原文重新搜索'}
      </span>
      {!children && <ChevronRight size={16} strokeWidth={1.5} className="-mr-4 text-ash" aria-hidden />}
    </button>
    {children}
  </div>
)
