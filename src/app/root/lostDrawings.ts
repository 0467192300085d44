import { when } from 'mobx'
import { connection } from '~/stores/config/connection'

/** Where the app keeps what came with it. */
const own = new URL('assets/', document.baseURI).href

/** A drawing of the app's own that got lost on the way leaves its place empty, and comes once the back end is back. */
export function bringLostDrawings() {
  addEventListener(
    'error',
    ({ target: drawing }) => {
      if (!(drawing instanceof HTMLImageElement) || !drawing.src.startsWith(own)) return
      const { src, style } = drawing
      style.visibility = 'hidden'
      drawing.addEventListener('load', () => (style.visibility = ''), { once: true })
      const { returns } = connection
      when(
        () => connection.returns > returns,
        () => {
          if (drawing.src === src) drawing.src = src
        },
      )
    },
    true,
  )
}
