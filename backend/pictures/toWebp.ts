import sharp from 'sharp'

/** Enlarges drawings for screens with three pixels to a point, since designs have two. */
const sharpness = 1.5

/** Turns an SVG drawing into a WebP file, which browsers show ten times as fast. */
export async function toWebp(drawing: string): Promise<Uint8Array> {
  const webp = /data:image\/webp;base64,([^"]+)/g
  const parts = await Promise.all([...drawing.matchAll(webp)].map(([, data = '']) => toPng(data)))
  const legible = drawing.replace(webp, () => parts.shift() ?? '')
  return sharp(Buffer.from(legible), { density: 72 * sharpness })
    .webp({ quality: 88 })
    .toBuffer()
}

/** Drawings can't contain WebP. */
const toPng = async (webp: string) =>
  `data:image/png;base64,${(await sharp(Buffer.from(webp, 'base64')).png().toBuffer()).toString('base64')}`
