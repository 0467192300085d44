import sharp from 'sharp'

/** Drawings are measured in the design's pixels: two to a point of the screen, and a good screen has three. */
const sharpness = 1.5

/** Makes a photo of a drawing: browsers take ten times as long over the drawing itself. */
export async function print(drawing: string): Promise<Uint8Array> {
  const webp = /data:image\/webp;base64,([^"]+)/g
  const parts = await Promise.all([...drawing.matchAll(webp)].map(([, data = '']) => toPng(data)))
  const legible = drawing.replace(webp, () => parts.shift() ?? '')
  return sharp(Buffer.from(legible), { density: 72 * sharpness })
    .webp({ quality: 88 })
    .toBuffer()
}

/** The only kind that what draws here can read. */
const toPng = async (webp: string) =>
  `data:image/png;base64,${(await sharp(Buffer.from(webp, 'base64')).png().toBuffer()).toString('base64')}`
