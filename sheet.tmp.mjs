import sharp from 'sharp'
const [out, ...names] = process.argv.slice(2)
const ims = await Promise.all(names.map(async (n) => ({ input: `/tmp/shots/${n}.png`, ...(await sharp(`/tmp/shots/${n}.png`).metadata()) })))
let x = 0
const composite = ims.map(({ input, width }) => { const at = { input, left: x, top: 0 }; x += width + 10; return at })
await sharp({ create: { width: x, height: Math.max(...ims.map((i) => i.height)), channels: 3, background: 'red' } }).composite(composite).png().toFile(`/tmp/shots/${out}.png`)
