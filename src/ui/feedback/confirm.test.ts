import { beforeEach, expect, test, vi } from 'vitest'
import { Layer, layers } from '~/navigation/layers'
import { loadConfirmDialog, showConfirmDialog } from './confirm'

const openPage = () => {
  const page = new Layer('page', () => {})
  layers.push(page)
  page.markOpen()
  return page
}
const answers: unknown[] = []
const ask = (content: string) => void showConfirmDialog({ content }).then((answer) => answers.push(content, answer))
const questions = () => layers.stack.filter(({ kind, phase }) => kind === 'dialog' && phase !== 'leaving')
const shows = (count: number) => vi.waitFor(() => expect(questions().length).toBe(count))

beforeEach(async () => {
  for (const layer of [...layers.stack]) layers.remove(layer)
  answers.length = 0
  openPage()
  await loadConfirmDialog()
})

test('a confirm dialog waits for earlier ones of its own page only', async () => {
  openPage()
  for (const content of ['first', 'second']) ask(content)
  await shows(1)
  const goods = openPage()
  ask('of the goods')
  await shows(2)
  questions()[1]?.close(true)
  goods.close()
  questions()[0]?.close(true)
  await shows(1)
  questions()[0]?.close(true)
  await vi.waitFor(() => expect(answers).toEqual(['of the goods', true, 'first', true, 'second', true]))
})

test('closing a covered page cancels its confirm dialogs', async () => {
  const goods = openPage()
  for (const content of ['first', 'second']) ask(content)
  await shows(1)
  openPage()
  goods.close()
  await vi.waitFor(() => expect(answers).toEqual(['first', false, 'second', false]))
  expect(questions()).toEqual([])
})
