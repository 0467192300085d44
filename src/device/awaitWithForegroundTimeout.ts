import { reaction } from 'mobx'
import { foreground } from './foreground'

/**
 * Waits for another app's response while the user is there, and for `most` milliseconds after each return to this app. Then
 * returns undefined.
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
