import { expect, test, vi } from 'vitest'
import { aiSearchUploadImage, expressUploadCustomsCertificate } from './upload'

test('a picture made by the app gets a random name, a file keeps its own', async () => {
  const names: string[] = []
  vi.stubGlobal('fetch', async (_: string, { body }: { body: FormData }) => {
    names.push((body.get('file') as File).name)
    return Response.json({ code: 0, data: { key: 'k' } })
  })
  const made = new Blob(['…'], { type: 'image/jpeg' })
  for (const picture of [made, made, new File(['…'], 'receipt.jpg')]) await expressUploadCustomsCertificate(picture)
  expect(names).toEqual([expect.stringMatching(/^.{20}\.png$/), expect.stringMatching(/^.{20}\.png$/), 'receipt.jpg'])
  expect(names[0]).not.toBe(names[1])
})

test('a picture for a search is sent as test.jpg, without its file name', async () => {
  const names: string[] = []
  vi.stubGlobal('fetch', async (_: string, { body }: { body: FormData }) => {
    names.push((body.get('file') as File).name)
    return Response.json({ code: 0, data: '{"key":"k"}' })
  })
  for (const picture of [new Blob(['…']), new File(['…'], '李白的护照.png')]) await aiSearchUploadImage(picture)
  expect(names).toEqual(['test.jpg', 'test.jpg'])
})

test('an uploaded picture without a URL is shown from the phone', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: { key: 'k', url: null } }))
  expect(await expressUploadCustomsCertificate(new Blob(['…']))).toEqual({ key: 'k', url: expect.stringMatching(/^blob:/) })
})
