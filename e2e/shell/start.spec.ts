import { expect, test } from '../fixture.ts'

/** What the app asks for at its first start, and gets late. */
const late = (path: string) => ({ faults: [{ path, kind: 'slow' as const, milliseconds: 4000 }] })

test('a tap on the first screen counts although the configuration is late', async ({ app }) => {
  await app.market(late('/User/getConfig'))
  await app.start()
  await app.button('煤炉').click()
  await expect(app.heading('人气店铺')).toBeVisible()
})
