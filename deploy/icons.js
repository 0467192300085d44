// Makes the icons and splash screens of the phone projects from public/icon.svg: `npm run icons`.
// This script draws dist/icons, from which @capacitor/assets makes all sizes.
import { mkdirSync, readFileSync } from 'node:fs'
import sharp from 'sharp'

const icon = readFileSync('public/icon.svg', 'utf8')
// Phones round the corners themselves.
const square = icon.replace(/ rx="11"/, '')
const draw = (svg, size) => sharp(Buffer.from(svg), { density: (72 * size) / 40 })

mkdirSync('dist/icons', { recursive: true })
await draw(square, 1024).toFile('dist/icons/icon-only.png')
await draw(square.replace(/<circle.*(?=<\/svg>)/s, ''), 1024).toFile('dist/icons/icon-background.png')
await draw(icon.replace(/<rect[^>]*>/, ''), 1024).toFile('dist/icons/icon-foreground.png')
const logo = await draw(icon, 600).png().toBuffer()
const white = { create: { width: 2732, height: 2732, channels: 3, background: '#fff' } }
for (const name of ['splash', 'splash-dark'])
  await sharp(white)
    .composite([{ input: logo }])
    .toFile(`dist/icons/${name}.png`)
