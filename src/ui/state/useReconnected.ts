import { reaction } from 'mobx'
import { useEffect } from 'react'
import { connection } from '~/stores/config/connection'

/** Acts when the back end answers again after it was away. */
export const useReconnected = (act: () => unknown) =>
  useEffect(
    () =>
      reaction(
        () => connection.isLost,
        (isLost) => void (isLost || act()),
      ),
    [act],
  )
