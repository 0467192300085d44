import './die.css'

/** The places of the spots on each side, in a grid of three by three: row and column. */
const spots = ['', '22', '13 31', '13 22 31', '11 13 31 33', '11 13 22 31 33', '11 13 21 23 31 33']
/** How each side is placed on the cube, and how the cube is turned to bring that side to the front. */
const sides = [
  { points: 1, lies: '', turn: '' },
  { points: 2, lies: 'rotateX(90deg)', turn: 'rotateX(-90deg)' },
  { points: 3, lies: 'rotateY(90deg)', turn: 'rotateY(-90deg)' },
  { points: 4, lies: 'rotateY(-90deg)', turn: 'rotateY(90deg)' },
  { points: 5, lies: 'rotateX(-90deg)', turn: 'rotateX(90deg)' },
  { points: 6, lies: 'rotateY(180deg)', turn: 'rotateY(180deg)' },
]
/** The side at the right of each side, which is in the shade. */
const shaded = [0, 3, 3, 6, 1, 3, 4]

/** The number that counts is on top, and is the largest side. */
const fromAbove = 'rotateX(-58deg) rotateY(-32deg) rotateX(90deg)'

interface DieProps {
  points: number
  /** The result of the throw isn't known yet. */
  isRolling?: boolean
  lands?: boolean
  size?: number
}

export const Die = ({ points, isRolling, lands, size = 64 }: DieProps) => (
  <span
    className="die"
    data-rolling={isRolling || undefined}
    data-lands={lands || undefined}
    style={{ fontSize: size }}
    role="img"
    aria-label={`${points}点`}
  >
    <span style={{ transform: `${fromAbove} ${sides[points - 1]?.turn}` }}>
      {sides.map((side) => (
        <i
          key={side.points}
          style={{ transform: side.lies }}
          data-light={side.points === points ? 'full' : side.points === shaded[points] ? 'little' : undefined}
        >
          {spots[side.points]?.split(' ').map((spot) => (
            <b key={spot} style={{ gridArea: `${spot[0]} / ${spot[1]}` }} data-one={side.points === 1 || undefined} />
          ))}
        </i>
      ))}
    </span>
  </span>
)
