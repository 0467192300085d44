import { drawing, Emoji, Fade } from './drawing'

/** Soft grounds, each from light to deep, with the colour of its shadows and its little marks. */
const tints = {
  lilac: ['#F6F0FF', '#E4D6FF', '#A67BE8'],
  butter: ['#FFFBE3', '#FFEFA6', '#E0B200'],
  sky: ['#EFF7FF', '#CFE5FF', '#5E9FEF'],
  mint: ['#EAFBF3', '#C8F0DD', '#3CB381'],
  rose: ['#FFF1F3', '#FFD6DD', '#EE7D92'],
} as const

type Tint = keyof typeof tints

interface SceneLook {
  tint?: Tint
  /** A small second thing, at the upper right. */
  aside?: string
  turn?: number
}

/** One thing on a soft round ground: how empty lists, results and notices look. */
export const scene = (hero: string, { tint = 'lilac', aside, turn }: SceneLook = {}) => {
  const [light, deep, mark] = tints[tint]
  return drawing(
    150,
    150,
    <>
      <Fade colors={[light, deep]}>{(ground) => <circle cx="75" cy="74" r="56" fill={ground} />}</Fade>
      <ellipse cx="75" cy="113" rx="30" ry="5" fill={mark} opacity=".28" />
      <Emoji src={hero} x={75} y={72} size={78} turn={turn} />
      {aside && <Emoji src={aside} x={117} y={36} size={34} turn={10} />}
      <Sparks color={mark} />
    </>,
  )
}

const Sparks = ({ color }: { color: string }) => (
  <g fill="none" stroke={color} strokeWidth="2.5" strokeLinecap="round">
    <path d="M22 34v8M18 38h8" />
    <circle cx="133" cy="92" r="3.5" opacity=".7" />
    <path d="M14 96h.01M30 127h.01M118 126h.01" strokeWidth="4" opacity=".6" />
  </g>
)
