import type { Socket } from 'socket.io-client'
import { jsonToInt, jsonToString, jsonToStringList, listOf, record } from '~/api/read'
import { openAiSocket } from '~/api/sockets'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'

const answerLimit = 10_000
const risky = [3001, 3002]
const finished = 3004
const verdict = record({ code: jsonToInt, data: jsonToString })

const mostKept = 100
const keptAnswers = listOf(record({ pid: jsonToString, riskImages: jsonToStringList }))

/** One look at a goods' pictures, which can be broken off. */
export class PictureCheck {
  private socket?: Socket
  private isOver = false

  /** The addresses of those pictures that may not be shown. A host that says nothing in time has nothing against any. */
  async riskyPictures(pid: string, level: 1 | 2): Promise<string[]> {
    const kept = keptAnswers(preferences.readJson(SharedPreferenceKey.goodsRiskImageList))
    const known = kept.find((answer) => answer.pid === pid)
    if (known) return known.riskImages
    const riskImages = await this.ask({ pid, level })
    if (!this.isOver) preferences.write(SharedPreferenceKey.goodsRiskImageList, [...kept, { pid, riskImages }].slice(-mostKept))
    return riskImages
  }

  breakOff() {
    this.isOver = true
    this.socket?.close()
  }

  private async ask(question: object) {
    const found: string[] = []
    this.socket = await openAiSocket('/censor')
    const { socket } = this
    if (this.isOver) socket.close()
    await new Promise<void>((resolve) => {
      setTimeout(resolve, answerLimit)
      socket.on('result', (text: string) => {
        const { code, data } = read(text)
        if (risky.includes(code) && data) found.push(data)
        if (code === finished) resolve()
      })
      socket.emit('goods', JSON.stringify(question))
    })
    socket.close()
    return found
  }
}

function read(text: string) {
  try {
    return verdict(JSON.parse(text))
  } catch (error) {
    writeUserLog('[Goods] result catch error', error)
    return verdict({})
  }
}
