import { useState } from 'react'
import type { Opened } from '~/navigation/opener'
import { Button } from './Button'
import { WheelPicker } from './WheelPicker'

export interface IndexChoice {
  labels: string[]
  index?: number
  title?: string
}

export default function IndexChoiceSheet({ labels, index = 0, title, close }: Opened<IndexChoice, number>) {
  const [chosen, choose] = useState(Math.min(Math.max(index, 0), labels.length - 1))
  const [options] = useState(() => labels.map((label, value) => ({ value, label })))
  return (
    <div className="px-8 pb-12">
      <header className="flex h-48 items-center justify-between">
        <Button look="text" onClick={() => close()}>
          取消
        </Button>
        <h2 className="truncate font-semibold text-15">{title}</h2>
        <Button look="text" className="text-ink!" onClick={() => close(chosen)}>
          确定
        </Button>
      </header>
      <div className="flex">
        <WheelPicker name={title ?? '选项'} options={options} value={chosen} onChange={choose} />
      </div>
    </div>
  )
}
