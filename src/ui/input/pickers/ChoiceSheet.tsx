import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { ChoiceList } from './ChoiceList'

export interface ChoiceQuestion {
  labels: readonly string[]
  /** The index of the current option. */
  index?: number
  title?: string
  /** A picture before each option's name. */
  pictures?: ReactNode[]
}

/** A sheet with a few options. One tap chooses and closes. Closing it otherwise changes nothing. */
export default observer(function ChoiceSheet({ labels, index, title, pictures, close }: LayerProps<ChoiceQuestion, number>) {
  return (
    <>
      <SheetTitleBar title={title} onClose={close} />
      <div className="pb-9">
        <ChoiceList<number>
          name={title}
          options={labels.map((label, value) => ({ value, label }))}
          value={index}
          onChange={close}
          pictureOf={pictures && ((place) => pictures[place])}
        />
      </div>
    </>
  )
})
