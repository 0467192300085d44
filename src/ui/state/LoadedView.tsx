import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { Loaded } from './Loaded'
import { useArrivalSpoken } from './moments/useArrivalSpoken'
import { useFresh } from './moments/useFresh'
import { Pending, type PendingProps } from './Pending'
import { Bones } from './skeletons'

interface LoadedViewProps<T> extends Pick<PendingProps, 'instead' | 'isPart'> {
  of: Pick<Loaded<T>, 'value' | 'failure' | 'refresh'> & Partial<Pick<Loaded<T>, 'isBehind' | 'isAlive'>>
  /** An answer like the one to come. Until that is there, the same view is drawn of the sample, in `Bones`. */
  sample?: T
  /** Stands in where the view can't be drawn of a sample. */
  skeleton?: ReactNode
  children: (value: T) => ReactNode
}

/** Draws what was loaded, or says why it is missing and offers to try again. */
export const LoadedView = observer(function LoadedView<T>({ of, sample, skeleton, children, ...failing }: LoadedViewProps<T>) {
  useFresh(of)
  useArrivalSpoken(of.value !== undefined)
  if (of.value !== undefined) return children(of.value)
  return (
    <Pending failure={of.failure} onRetry={of.refresh} {...failing}>
      {sample === undefined ? skeleton : <Bones>{children(sample)}</Bones>}
    </Pending>
  )
})
