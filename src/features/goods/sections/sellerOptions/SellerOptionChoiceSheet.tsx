import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { toggled } from '~/ui/input/choices/option'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'

export interface SellerOptionChoice {
  title: string
  choices: string[]
  chosen: string[]
  isMultiple: boolean
  inChinese: (text: string) => string
}

/** A second tap unselects an answer, so none is possible, too. */
export default observer(function SellerOptionChoiceSheet({
  title,
  choices,
  chosen,
  isMultiple,
  inChinese,
  close,
}: LayerProps<SellerOptionChoice, string[]>) {
  const [selection, setSelection] = useState(chosen)
  const toggle = (choice: string) => setSelection(toggled(selection, choice, !isMultiple))
  return (
    <>
      <SheetTitleBar title={title} onClose={() => close()} />
      <ul className="px-15 pb-9">
        {choices.map((choice) => (
          <li key={choice} className="border-line not-first:border-t py-5">
            <CheckBox checked={selection.includes(choice)} onChange={() => toggle(choice)}>
              {inChinese(choice)}
            </CheckBox>
          </li>
        ))}
      </ul>
      <BottomBar>
        <Button className="flex-1" size="large" onClick={() => close(selection)}>
          确定
        </Button>
      </BottomBar>
    </>
  )
})
