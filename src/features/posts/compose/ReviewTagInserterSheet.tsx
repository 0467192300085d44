import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { TextInput } from '~/ui/input/fields/TextInput'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { KeywordHighlightText } from '~/ui/text/HighlightedText'
import type { TagQuestion } from './openers'
import { ReviewTagSearch } from './ReviewTagSearch'
import { reviewTagKinds, wordOfTag } from './reviewTags'

const unused = ['0次', '0条']

export default observer(function ReviewTagInserterSheet({ kind, word, tags, isTyping, close }: LayerProps<TagQuestion, string>) {
  const search = usePageState(() => new ReviewTagSearch(kind, tags, word))
  const field = useRef<HTMLInputElement>(null)
  useEffect(() => {
    if (isTyping) field.current?.focus()
  }, [isTyping])
  const { sign, name } = reviewTagKinds[kind]
  const write = (text: string, isComposing: boolean) => (text || isComposing ? search.search(text, isComposing) : close(''))
  /**
   * Returns the typed tag. If only its sign is left, an existing tag is deleted from the text, but a sign that the user has just
   * typed there stays.
   */
  const finish = () => close(search.word ? sign + search.word : word && '')
  return (
    <>
      <SheetTitleBar title={`插入${name}`} onClose={close} />
      <form
        className="mx-15 flex shrink-0 items-center gap-10 rounded-12 bg-mist pl-12"
        onSubmit={(event) => {
          event.preventDefault()
          finish()
        }}
      >
        <TextInput
          ref={field}
          className="h-52 min-w-0 flex-1 bg-transparent text-16 outline-none"
          aria-label={name}
          enterKeyHint="done"
          autoComplete="off"
          value={search.text}
          onFocus={({ target }) => target.setSelectionRange(target.value.length, target.value.length)}
          onChange={write}
        />
        <Button size="small" className="mr-10">
          完成
        </Button>
      </form>
      <ul className="mt-6 h-[32dvh] min-h-150 overflow-y-auto overscroll-contain px-15 pb-15">
        {search.suggestions.map(({ title, total_num }) => (
          <li key={title} className="border-line not-first:border-t">
            <button
              className="flex min-h-46 w-full items-center justify-between gap-12 text-left text-15 active:opacity-60"
              onClick={() => close(sign + wordOfTag(title))}
            >
              <span className="min-w-0 truncate">
                <span className="mr-2 text-blue">{sign}</span>
                <KeywordHighlightText text={wordOfTag(title)} keywords={[search.word]} />
              </span>
              {!unused.includes(total_num) && <span className="shrink-0 text-12 text-slate tabular-nums">{total_num}</span>}
            </button>
          </li>
        ))}
      </ul>
    </>
  )
})
