import { type ReactNode, useState } from 'react'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { toggled } from '~/ui/input/choices/option'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'

interface AgreementProps {
  notice?: { title: string; msg: string[] }
  heading?: string
  /** Points with the same `key` are ticked together. */
  items: { key?: string; text: string; isOptional?: boolean }[]
  startsTicked?: boolean
  no: string
  yes: string
  /** The answer is only `true` once all required points are ticked. */
  onAnswer: (agrees: boolean) => unknown
  onClose: () => void
  children?: ReactNode
}

export function Agreement({
  notice,
  heading,
  items,
  startsTicked = false,
  no,
  yes,
  onAnswer,
  onClose,
  children,
}: AgreementProps) {
  const keys = items.map(({ key }, index) => key ?? index)
  const [ticked, setTicked] = useState<readonly (string | number)[]>(startsTicked ? keys : [])
  const isTicked = (index: number) => ticked.includes(keys[index] ?? index)
  const isMissing = (index: number) => !isTicked(index) && !items[index]?.isOptional
  return (
    <>
      <SheetTitleBar title={notice?.title} onClose={onClose} />
      <div className="scroller min-h-0 flex-1 overflow-y-auto pb-12">
        {notice && (
          <div className="mx-15 grid gap-12 rounded-12 bg-mist p-12 text-13 text-slate leading-20">
            {notice.msg.map((text) => (
              <p key={text}>{text}</p>
            ))}
          </div>
        )}
        {heading && <h3 className="px-15 pt-15 font-semibold text-15">{heading}</h3>}
        <div className="px-15">
          {items.map(({ text }, index) => (
            // biome-ignore lint/a11y/noLabelWithoutControl: it holds the box
            <label key={index} className="flex gap-10 border-line py-12 text-14 leading-20 not-last:border-b">
              <CheckBox checked={isTicked(index)} onChange={() => setTicked(toggled(ticked, keys[index] ?? index))} />
              <span data-section={isMissing(index) ? 'missing' : undefined}>{text}</span>
            </label>
          ))}
        </div>
        {children}
      </div>
      <BottomBar>
        <Button variant="secondary" className="flex-1" onClick={() => onAnswer(false)}>
          {no}
        </Button>
        <Button
          className="flex-1"
          issue={items.some((_, index) => isMissing(index)) && ['missing', '请先逐项勾选']}
          onClick={() => onAnswer(true)}
        >
          {yes}
        </Button>
      </BottomBar>
    </>
  )
}
