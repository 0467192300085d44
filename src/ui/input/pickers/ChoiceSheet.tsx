import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { ChoiceList } from './ChoiceList'

export interface ChoiceQuestion {
  labels: readonly string[]
  index?: number
  title?: string
  pictures?: ReactNode[]
}

export default observer(function ChoiceSheet({ labels, index, title, pictures, close }: LayerProps<ChoiceQuestion, number>) {
  return (
    <>
      <SheetTitleBar title={title} onClose={close} />
      <div className="pb-9">
        <ChoiceList<number>
          ariaLabel={title}
          options={labels.map((label, value) => ({ value, label }))}
          value={index}
          onChange={close}
          pictureOf={pictures && ((index) => pictures[index])}
        />
      </div>
    </>
  )
})
