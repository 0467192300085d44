import type { Socket } from 'socket.io-client'
import { expect, test } from 'vitest'
import { aiSettings } from '~/api/client/sockets'
import { startMockBackEnd } from '~backend/testing'
import { RiskyPictures } from './RiskyPictures'

/** A host that sends these verdicts for any item, and disconnects. Returns the list of events that it receives. */
function hostSaying(...verdicts: object[]) {
  const received: string[][] = []
  const listeners = new Map<string, (text: string) => void>()
  const socket = {
    on: (event: string, listener: (text: string) => void) => listeners.set(event, listener) && socket,
    off: () => socket,
    close: () => socket,
    emit(event: string, text: string) {
      received.push([event, text])
      if (event !== 'goods') return
      for (const each of verdicts) listeners.get('result')?.(JSON.stringify(each))
      listeners.get('disconnect')?.('transport close')
    },
  }
  aiSettings.connect = async () => socket as unknown as Socket
  return received
}

test('pictures found risky before a lost connection stay hidden, and are checked again', async () => {
  startMockBackEnd()
  const pictures = new RiskyPictures()
  const received = hostSaying({ code: 3001, data: '/1.jpg' })
  expect(await pictures.fetchRisky('m1', 1)).toEqual(['/1.jpg'])
  expect(received).toEqual([['goods', '{"pid":"m1","level":1}']])
  hostSaying({ code: 3001, data: '/1.jpg' }, { code: 3002, data: '/2.jpg' }, { code: 3004 })
  expect(await pictures.fetchRisky('m1', 1)).toEqual(['/1.jpg', '/2.jpg'])
  hostSaying()
  expect(await pictures.fetchRisky('m1', 1)).toEqual(['/1.jpg', '/2.jpg'])
})
