import { when } from 'mobx'
import type { Layer } from './layers'

type OpenPage = Pick<Layer, 'phase' | 'close'>

/** For pages that lead on to themselves: whoever comes to the same thing again doesn't find the old page on the way back. */
export function newestPages() {
  const open = new Map<string, OpenPage>()
  return {
    /** The older page about it closes as soon as this one covers it. */
    arrive(about: string, page: OpenPage) {
      const older = open.get(about)
      open.set(about, page)
      if (older) void when(() => page.phase === 'open').then(() => older.close())
    },
    leave(about: string, page: OpenPage) {
      if (open.get(about) === page) open.delete(about)
    },
  }
}
