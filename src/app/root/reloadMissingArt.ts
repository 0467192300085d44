import { when } from 'mobx'
import { connection } from '~/stores/config/connection'

const assetsUrl = new URL('assets/', document.baseURI).href

export function reloadMissingArt() {
  addEventListener(
    'error',
    ({ target: drawing }) => {
      if (!(drawing instanceof HTMLImageElement) || !drawing.src.startsWith(assetsUrl)) return
      const { src, style } = drawing
      style.visibility = 'hidden'
      drawing.addEventListener('load', () => (style.visibility = ''), { once: true })
      const { reconnects } = connection
      when(
        () => connection.reconnects > reconnects,
        () => {
          // The browser loads a picture again when it gets its URL, even the same one.
          if (drawing.src === src) drawing.src = src
        },
      )
    },
    true,
  )
}
