import { useState } from 'react'
import type { Opened } from '~/navigation/opener'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { Button } from '../Button'
import { WheelPicker } from './WheelPicker'

export interface IndexChoice {
  labels: string[]
  index?: number
  title?: string
}

export default function IndexChoiceSheet({ labels, index = 0, title, close }: Opened<IndexChoice, number>) {
  const [chosen, choose] = useState(Math.min(Math.max(index, 0), labels.length - 1))
  const options = labels.map((label, value) => ({ value, label }))
  return (
    <>
      <SheetTitleBar title={title} onClose={close} />
      <div className="flex px-11">
        <WheelPicker name={title} options={options} value={chosen} onChange={choose} />
      </div>
      <div className="flex px-15 py-9">
        <Button className="flex-1" onClick={() => close(chosen)}>
          确定
        </Button>
      </div>
    </>
  )
}
