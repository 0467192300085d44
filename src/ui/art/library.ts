import { observable } from 'mobx'
import { retryOnReconnect } from '~/stores/config/connection'
import type { ArtTable, Drawing } from './drawing'
import { firstScreen } from './firstScreen'

export type ArtName = keyof typeof firstScreen | keyof typeof import('./tables').tables

const drawings = observable.map<string, Drawing>(firstScreen, { deep: false })
let loading: Promise<unknown> | undefined

/** Loads all drawings that aren't on the first screen. */
export const loadArt = () =>
  (loading ??= retryOnReconnect(async () => drawings.merge((await import('./tables')).tables satisfies ArtTable)))

/** `undefined` while the drawing is loading. */
export function drawingOf(name: ArtName) {
  if (!drawings.has(name)) void loadArt()
  return drawings.get(name)
}

/** Reads the paths by which the back end names the app's own pictures: `assets/tab_bar/home.png`. */
export const ownArt = (path = '') => path.match(/^assets\/(?:.*\/)?(.+)\.png$/)?.[1] as ArtName | undefined
