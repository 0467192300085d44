import { Search, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { usesKeyboard } from '~/navigation/focusRing'
import { Art } from '~/ui/art/Art'
import { TextInput } from '~/ui/input/fields/TextInput'
import type { SearchInputHolder } from './SearchInputHolder'

export interface SearchFieldProps {
  input: SearchInputHolder
  onSearch: (text: string) => void
  onClear?: () => void
  hint?: string
  /** Adds a button that starts (`true`) or stops (`false`) the translation of the keyword. */
  translateTip?: boolean
  onTranslateTip?: () => void
  button?: boolean
  magnifier?: boolean
  boxColor?: string
}

export const SearchField = observer(function SearchField(props: SearchFieldProps) {
  const { input, onSearch, onClear, hint, translateTip, onTranslateTip, boxColor = 'bg-mist' } = props
  const { button = true, magnifier = true } = props
  const search = () => {
    input.blur()
    onSearch(input.text)
  }
  const clear = () => {
    input.setText('')
    onClear?.()
  }
  return (
    <search className={`@container h-36 min-w-0 flex-1 rounded-full ${boxColor}`}>
      <form
        className="flex h-full items-center"
        onSubmit={(event) => {
          event.preventDefault()
          search()
        }}
      >
        {magnifier && (
          <Search className={`ml-12 shrink-0 text-ash ${input.hasText ? '@max-[200px]:hidden' : ''}`} size={17} aria-hidden />
        )}
        <TextInput
          ref={(field) => {
            input.field = field ?? undefined
          }}
          type="search"
          enterKeyHint="search"
          autoComplete="off"
          // While a field has the focus, Chromium cuts off a long hint without dots, so the hint fades out.
          className="h-40 w-0 flex-1 appearance-none bg-transparent pl-9 font-medium text-[length:min(var(--text-13),4.7vw)] outline-none placeholder:font-normal placeholder:text-slate focus:placeholder-shown:[mask-image:linear-gradient(to_left,#0000,#000_16px)] [&::-webkit-search-cancel-button]:hidden"
          placeholder={hint || '商品名称或原站链接'}
          value={input.text}
          onChange={(text) => {
            input.hasFocus = true
            input.setText(text)
          }}
          onFocus={() => {
            input.hasFocus = !usesKeyboard()
          }}
          onBlur={() => {
            input.hasFocus = false
          }}
        />
        {input.hasText && (
          <button
            type="button"
            // A narrow field hides this button until the user types, to leave more space for the text.
            className={`grid h-40 w-30 shrink-0 place-items-center active:opacity-50 ${input.hasFocus ? '' : '@max-[130px]:hidden'}`}
            aria-label="清空"
            // Tapping the icon neither takes the focus from the field nor opens the keyboard.
            onMouseDown={(event) => event.preventDefault()}
            onClick={clear}
          >
            <X size={15} aria-hidden />
          </button>
        )}
        {translateTip !== undefined && (
          <button
            type="button"
            className="grid h-40 min-w-38 shrink-0 place-items-center active:opacity-50"
            aria-label="翻译搜索词"
            aria-pressed={!translateTip}
            onClick={() => onTranslateTip?.()}
          >
            <Art name={`seach_translate_tip_btn_${translateTip ? 'jp' : 'cn'}`} />
          </button>
        )}
        {button && (
          <button className="flex h-40 shrink-0 items-center gap-9 pr-14 pl-3 text-[length:min(var(--text-15),4.7vw)] before:h-14 before:w-px before:bg-line active:opacity-50">
            搜索
          </button>
        )}
      </form>
    </search>
  )
})
