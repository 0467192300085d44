import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { useAutoRefresh } from './hooks/useAutoRefresh'
import { useLoadedAnnouncement } from './hooks/useLoadedAnnouncement'
import { PendingView, type PendingViewProps } from './PendingView'
import type { Query } from './Query'
import { Skeleton } from './skeletons'

interface QueryViewProps<T> extends Pick<PendingViewProps, 'fallbackAction' | 'isPart'> {
  query: Pick<Query<T>, 'value' | 'failure' | 'refresh' | 'request'>
  /** A typical value. Until the real one arrives, the view renders this in a `Skeleton`. */
  sample?: T
  /** The skeleton, if a `sample` can't be used. */
  skeleton?: ReactNode
  children: (value: T) => ReactNode
}

export const QueryView = observer(function QueryView<T>({ query, sample, skeleton, children, ...failing }: QueryViewProps<T>) {
  useAutoRefresh(query.request, query.refresh)
  useLoadedAnnouncement(query.value !== undefined)
  if (query.value !== undefined) return children(query.value)
  return (
    <PendingView failure={query.failure} onRetry={query.refresh} {...failing}>
      {sample === undefined ? skeleton : <Skeleton>{children(sample)}</Skeleton>}
    </PendingView>
  )
})
