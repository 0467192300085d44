import medal from '@lobehub/fluent-emoji-3d/assets/1f3c5.webp'
import cup from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import gem from '@lobehub/fluent-emoji-3d/assets/1f48e.webp'
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { drawing, Emoji, Gradient } from '~/ui/art/drawing'
import { levelBand } from './vipLevelStyle'

const colors = [
  ['#FFC10A', '#FE9A03'],
  ['#A66BFF', '#652BFF'],
  ['#00AFFF', '#0070FF'],
  ['#FF7D13', '#F3470E'],
] as const
const prizes = [medal, cup, gem, crown] as const

const maxLevel = 10

const Sign = ({ level }: { level: number }) => (
  <g fill="#fff">
    <path d="M4.2 10.4 3 4.7a.5.5 0 0 1 .8-.5l2 1.6 1.7-2.7a.6.6 0 0 1 1 0l1.7 2.7 2-1.6a.5.5 0 0 1 .8.5l-1.2 5.7a.6.6 0 0 1-.6.5H4.8a.6.6 0 0 1-.6-.5z" />
    <text x="15" y="10.8" fontSize="10" fontWeight="800" fontStyle="italic">
      V{Math.min(level, maxLevel)}
    </text>
  </g>
)

/** White, for a coloured background. */
export const levelIcon = (level: number) => drawing(level < maxLevel ? 28 : 34, 14, <Sign level={level} />)

export function levelBadge(level: number) {
  const width = level < maxLevel ? 31 : 37
  return drawing(
    width,
    14,
    <>
      <Gradient colors={colors[levelBand(level)]} to="right">
        {(background) => <rect width={width} height="14" rx="7" fill={background} />}
      </Gradient>
      <Sign level={level} />
    </>,
  )
}

export function levelUpPicture(level: number) {
  const band = levelBand(level)
  return drawing(
    180,
    120,
    <>
      <g stroke={colors[band][0]} strokeWidth="10" strokeLinecap="round" opacity=".22">
        <path d="M90 62V8M90 62l27-46M90 62 63 16M90 62l47-27M90 62 43 35M90 62h54M90 62H36" />
      </g>
      <Gradient colors={colors[band]}>{(background) => <circle cx="90" cy="64" r="44" fill={background} />}</Gradient>
      <circle cx="90" cy="64" r="37" fill="#fff" opacity=".22" />
      <Emoji src={prizes[band]} x={90} y={62} size={76} />
      <Emoji src={sparkles} x={148} y={34} size={28} />
      <Emoji src={sparkles} x={34} y={88} size={20} rotation={20} />
    </>,
  )
}
