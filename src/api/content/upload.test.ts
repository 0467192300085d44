import { expect, test, vi } from 'vitest'
import { aiSearchUploadImage, expressUploadCustomsCertificate } from './upload'

test('a picture that the app has made goes by a random name, whatever its format, and a file by its own', async () => {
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

test('a picture to search with goes by one name, which tells nothing of the file on the phone', async () => {
  const names: string[] = []
  vi.stubGlobal('fetch', async (_: string, { body }: { body: FormData }) => {
    names.push((body.get('file') as File).name)
    return Response.json({ code: 0, data: '{"key":"k"}' })
  })
  for (const picture of [new Blob(['…']), new File(['…'], '李白的护照.png')]) await aiSearchUploadImage(picture)
  expect(names).toEqual(['test.jpg', 'test.jpg'])
})

test('a picture that comes back without an address shows as the phone has it', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: { key: 'k', url: null } }))
  expect(await expressUploadCustomsCertificate(new Blob(['…']))).toEqual({ key: 'k', url: expect.stringMatching(/^blob:/) })
})
