import { Search } from 'lucide-react'

interface SearchSuggestionRowProps {
  text: string
  /** What was typed: red where the text holds it. */
  query: string
  onClick: () => void
}

export function SearchSuggestionRow({ text, query, onClick }: SearchSuggestionRowProps) {
  const start = text.indexOf(query)
  const end = start + query.length
  return (
    <button
      className="relative flex h-48 w-full items-center gap-6 px-15 text-left text-15 after:absolute after:inset-x-15 after:bottom-0 after:h-[0.5px] after:bg-line active:bg-fog"
      onClick={() => onClick()}
    >
      <Search className="shrink-0 text-ash" size={16} aria-hidden />
      <span className="truncate">
        {start < 0 ? (
          text
        ) : (
          <>
            {text.slice(0, start)}
            <mark className="bg-transparent text-red">{text.slice(start, end)}</mark>
            {text.slice(end)}
          </>
        )}
      </span>
    </button>
  )
}
