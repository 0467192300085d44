import { reaction } from 'mobx'
import { foreground } from './foreground'

/**
 * Waits for an answer from another app as long as the user is there, and for `most` milliseconds after each return to this app.
 * Returns nothing when that was not enough.
 */
export function awaitWithForegroundTimeout<T>(answer: Promise<T>, most = 1000): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout>
  let stop = () => {}
  const timeUp = new Promise<undefined>((resolve) => {
    const follow = (isActive: boolean) => {
      clearTimeout(timer)
      if (isActive) timer = setTimeout(() => resolve(undefined), most)
    }
    stop = reaction(() => foreground.isActive, follow, { fireImmediately: true })
  })
  return Promise.race([answer, timeUp]).finally(() => {
    stop()
    clearTimeout(timer)
  })
}
