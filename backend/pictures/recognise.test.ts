import { expect, test } from 'vitest'
import { loadSharp } from './material.ts'
import { takePhoto } from './photo.ts'
import { recognise } from './recognise.ts'
import { subjectOf } from './subject.ts'

test.each([
  ['on all sides', 'sedan-oak-2', { left: 80, top: 80, width: 240, height: 240 }],
  ['on one side', 'firetruck-dark', { left: 60, top: 0, width: 340, height: 330 }],
])('a photo that was cropped %s still finds its product', async (_, name, area) => {
  const subject = subjectOf(name)
  if (!subject) throw new Error(`${name} shows nothing`)
  const sharp = await loadSharp()
  const cropped = await sharp(await takePhoto(subject, 400))
    .extract(area)
    .jpeg()
    .toBuffer()
  const [{ product }] = await recognise(cropped)
  expect(name).toMatch(product.thing)
})
