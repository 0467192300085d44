import { beforeEach, expect, test } from 'vitest'
import { loseResponseOf, startMockBackEnd } from '../../testing.ts'
import { Chat } from './Chat'

beforeEach(() => void startMockBackEnd())

const said = ({ messages }: Chat) => messages.slice(1).map(({ text }) => text?.slice(0, 6))

test('two questions get an answer each, and one that is lost on the way can be asked again', async () => {
  const chat = new Chat()
  await chat.ask('手续费多少？会被税吗？')
  expect(said(chat)).toEqual(['手续费多少？', '手续费是商品', '税金低于50'])
  loseResponseOf('/Robot/ask')
  await chat.ask('运费呢')
  expect(said(chat).slice(3)).toEqual(['运费呢', '没有发出去，'])
  expect(chat.isAnswering).toBe(false)
})
