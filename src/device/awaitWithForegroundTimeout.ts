import { reaction } from 'mobx'
import { foreground } from './foreground'

/**
 * Waits for another app's response while the user is there, and for `timeout` milliseconds after each return to this app. Then
 * returns undefined.
 */
export function awaitWithForegroundTimeout<T>(promise: Promise<T>, timeout = 1000): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout>
  let stop = () => {}
  const timeUp = new Promise<undefined>((resolve) => {
    const follow = (isActive: boolean) => {
      clearTimeout(timer)
      if (isActive) timer = setTimeout(() => resolve(undefined), timeout)
    }
    stop = reaction(() => foreground.isActive, follow, { fireImmediately: true })
  })
  return Promise.race([promise, timeUp]).finally(() => {
    stop()
    clearTimeout(timer)
  })
}
