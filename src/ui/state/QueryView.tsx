import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { useAutoRefresh } from './hooks/useAutoRefresh'
import { useLoadedAnnouncement } from './hooks/useLoadedAnnouncement'
import { Pending, type PendingProps } from './Pending'
import type { Query } from './Query'
import { Skeleton } from './skeletons'

interface QueryViewProps<T> extends Pick<PendingProps, 'instead' | 'isPart'> {
  of: Pick<Query<T>, 'value' | 'failure' | 'refresh' | 'request'>
  /** A record like the one that will come. Until the answer is there, the view is drawn with it, in `Skeleton`. */
  sample?: T
  /** Stands in for the answer where the view can't be drawn with a sample. */
  skeleton?: ReactNode
  children: (value: T) => ReactNode
}

/** Draws an answer. Until it is there, its skeleton shows; if it can't be loaded, the reason and a button to try again. */
export const QueryView = observer(function QueryView<T>({ of, sample, skeleton, children, ...failing }: QueryViewProps<T>) {
  useAutoRefresh(of.request, of.refresh)
  useLoadedAnnouncement(of.value !== undefined)
  if (of.value !== undefined) return children(of.value)
  return (
    <Pending failure={of.failure} onRetry={of.refresh} {...failing}>
      {sample === undefined ? skeleton : <Skeleton>{children(sample)}</Skeleton>}
    </Pending>
  )
})
