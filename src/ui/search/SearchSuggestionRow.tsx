import { Search } from 'lucide-react'

interface SearchSuggestionRowProps {
  text: string
  query: string
  onClick: () => void
}

export const SearchSuggestionRow = ({ text, query, onClick }: SearchSuggestionRowProps) => (
  <button
    className="relative flex h-48 w-full items-center gap-6 px-15 text-left text-15 after:absolute after:inset-x-15 after:bottom-0 after:h-[0.5px] after:bg-line last:after:hidden active:bg-mist"
    // Keeps the focus in the search field. Otherwise the keyboard would close, and the rows would move away under the finger.
    onMouseDown={(event) => event.preventDefault()}
    onClick={() => onClick()}
  >
    <Search className="shrink-0 text-ash" size={16} aria-hidden />
    <MarkedText text={text} query={query} />
  </button>
)

function MarkedText({ text, query }: { text: string; query: string }) {
  const index = text.toLowerCase().indexOf(query.toLowerCase())
  const [start, end] = index < 0 ? [0, 0] : [index, index + query.length]
  return (
    <span className="line-clamp-1 whitespace-pre-wrap break-all">
      {text.slice(0, start)}
      <span className="text-red">{text.slice(start, end)}</span>
      {text.slice(end)}
    </span>
  )
}
