import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { StateAction } from './EmptyStateView'
import type { Loaded } from './Loaded'
import { Pending } from './Pending'
import { useCatchUp } from './useReconnected'

interface LoadedViewProps<T> {
  of: Pick<Loaded<T>, 'value' | 'failure' | 'refresh'> & Partial<Pick<Loaded<T>, 'isBehind' | 'catchUp'>>
  /** Stands in until the answer is there. */
  skeleton: ReactNode
  /** Where to go once the back end has refused. */
  instead?: StateAction
  children: (value: T) => ReactNode
}

/** Draws what was loaded, or says why it is missing and offers to try again. */
export const LoadedView = observer(function LoadedView<T>({ of, skeleton, instead, children }: LoadedViewProps<T>) {
  useCatchUp(of)
  if (of.value !== undefined) return children(of.value)
  return (
    <Pending failure={of.failure} onRetry={of.refresh} instead={instead}>
      {skeleton}
    </Pending>
  )
})
