import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { toggled } from '~/ui/input/choices/option'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import type { RemindersArgs } from '../openers'

export default observer(function PreShipmentConfirmSheet({
  reminders,
  confirmText = '继续发货',
  close,
}: LayerProps<RemindersArgs, boolean>) {
  const [readIndexes, setReadIndexes] = useState<number[]>([])
  return (
    <>
      <SheetTitleBar title="发货前确认" onClose={() => close()} />
      <ul className="grid gap-8 px-15 pb-15">
        {reminders.map(({ title, content, checkbox_text }, index) => {
          const isRead = readIndexes.includes(index)
          return (
            <li key={index}>
              {/* biome-ignore lint/a11y/noLabelWithoutControl: it holds the box */}
              <label
                className={`block whitespace-pre-line rounded-12 p-12 transition-colors ${isRead ? 'bg-mist' : 'bg-butter'}`}
              >
                {title && <b className="block font-semibold text-14 leading-20">{title}</b>}
                {content && <span className="mt-4 block text-13 text-slate leading-19">{content}</span>}
                <span data-section={isRead ? undefined : 'unknown'} className="mt-10 flex items-center gap-8 text-14">
                  <CheckBox checked={isRead} onChange={() => setReadIndexes(toggled(readIndexes, index))} />
                  {checkbox_text || '我已知晓'}
                </span>
              </label>
            </li>
          )
        })}
      </ul>
      <BottomBar>
        <Button variant="secondary" size="large" className="flex-1" onClick={() => close(false)}>
          取消
        </Button>
        <Button
          size="large"
          className="flex-1"
          issue={readIndexes.length < reminders.length && ['unknown', '请先逐项勾选']}
          onClick={() => close(true)}
        >
          {confirmText}
        </Button>
      </BottomBar>
    </>
  )
})
