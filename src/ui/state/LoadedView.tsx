import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { Loaded } from './Loaded'
import { useArrivalSpoken } from './moments/useArrivalSpoken'
import { useFresh } from './moments/useFresh'
import { Pending, type PendingProps } from './Pending'
import { Bones } from './skeletons'

interface LoadedViewProps<T> extends Pick<PendingProps, 'instead' | 'isPart'> {
  of: Pick<Loaded<T>, 'value' | 'failure' | 'refresh' | 'answer'>
  /** A record like the one that will come. Until the answer is there, the view is drawn with it, in `Bones`. */
  sample?: T
  /** Stands in for the answer where the view can't be drawn with a sample. */
  skeleton?: ReactNode
  children: (value: T) => ReactNode
}

/** Draws an answer. Until it is there, its skeleton shows; if it can't be loaded, the reason and a button to try again. */
export const LoadedView = observer(function LoadedView<T>({ of, sample, skeleton, children, ...failing }: LoadedViewProps<T>) {
  useFresh(of.answer, of.refresh)
  useArrivalSpoken(of.value !== undefined)
  if (of.value !== undefined) return children(of.value)
  return (
    <Pending failure={of.failure} onRetry={of.refresh} {...failing}>
      {sample === undefined ? skeleton : <Bones>{children(sample)}</Bones>}
    </Pending>
  )
})
