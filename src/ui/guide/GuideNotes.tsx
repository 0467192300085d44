import type { Guide, Note } from './guides'
import type { Box } from './holes'
import { UserGuideGotItButton, UserGuideTipBubble } from './UserGuideTipBubble'

interface GuideNotesProps {
  guide: Guide
  holes: Box[]
  width: number
  height: number
}

/** The space that a note with its button needs beside the lit area, and the button alone. */
const noteHeight = 240
const buttonHeight = 90

export function GuideNotes({ guide: { notes, hasButton = true, apart }, holes, width, height }: GuideNotesProps) {
  if (apart) return <NotesBeside notes={notes} holes={holes} width={width} height={height} />
  const hole = holes[0] as Box
  const space = { above: hole.top, below: height - hole.bottom }
  const { above, below } = arrangeNotes(notes, space)
  const isButtonAbove = !below.length && space.below < buttonHeight
  return (
    <>
      {/* Notes that don't fit above the lit area begin at the top of the screen, and overlap it. */}
      <div className="absolute inset-x-15 top-9 flex flex-col *:first:mt-auto" style={{ bottom: height - hole.top }}>
        {hasButton && isButtonAbove && <UserGuideGotItButton className="mb-29" />}
        {above.map((note, index) => (
          <PointingNote key={index} note={note} hole={hole} width={width} isAbove />
        ))}
      </div>
      {/* Those that don't fit below it end at the bottom. */}
      <div
        className="absolute inset-x-15 top-0 bottom-9 grid content-start"
        style={{ gridTemplateRows: `minmax(0, ${hole.bottom}px)` }}
      >
        <i />
        {below.map((note, index) => (
          <PointingNote key={index} note={note} hole={hole} width={width} />
        ))}
        {hasButton && !isButtonAbove && <UserGuideGotItButton className="mt-29" />}
      </div>
    </>
  )
}

/** If all notes are on one side, and it is too small for them, they change to the larger one. */
function arrangeNotes(notes: Note[], space: { above: number; below: number }) {
  const above = notes.filter(({ side }) => side === 'above')
  const below = notes.filter(({ side }) => side === 'below')
  if (!below.length && space.above < Math.min(noteHeight, space.below)) return { above: [], below: above }
  if (!above.length && space.below < Math.min(noteHeight, space.above)) return { above: below, below: [] }
  return { above, below }
}

interface PointingNoteProps {
  note: Note
  hole: Box
  width: number
  isAbove?: boolean
}

function PointingNote({ note: { text, at = 0.5 }, hole, width, isAbove }: PointingNoteProps) {
  const point = hole.left + at * (hole.right - hole.left)
  const isRight = point > width / 2
  const side = point < width * 0.38 ? 'justify-self-start' : point > width * 0.62 ? 'justify-self-end' : 'justify-self-center'
  return (
    <div className={`relative grid ${isAbove ? 'pb-36' : 'pt-40'}`}>
      <UserGuideTipBubble text={text} className={`max-w-307 ${side}`} />
      <CurvedArrow
        className={`absolute ${isAbove ? 'bottom-3' : 'top-3 -scale-y-100'} ${isRight ? '-scale-x-100' : ''}`}
        style={{ left: point - 15 - (isRight ? 21 : 9) }}
      />
    </div>
  )
}

const stroke = {
  fill: 'none',
  stroke: '#FFF673',
  strokeWidth: 3,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const

/** Its tip is 9 pixels from its left edge. */
const CurvedArrow = (props: { className: string; style: { left: number } }) => (
  <svg width="30" height="36" aria-hidden="true" {...stroke} {...props}>
    <path d="M25 3C13 7 8 17 9 32M3 25l6 8 7-7" />
  </svg>
)

const NotesBeside = ({ notes, holes, width, height }: Omit<GuideNotesProps, 'guide'> & { notes: Note[] }) => {
  // On a narrow phone, a note takes two lines.
  const halfNote = width < 360 ? 40 : 30
  const topsAtBottom = holes.filter(({ bottom }) => height - bottom < 120).map(({ top }) => top)
  return (
    <>
      {holes.map(({ left, right, top, bottom }, index) => {
        const isLeft = left > width - right
        return (
          <div
            key={index}
            className={`-translate-y-1/2 absolute flex items-center gap-6 ${isLeft ? '' : 'flex-row-reverse'}`}
            style={{
              top: Math.min(height - halfNote, Math.max(halfNote, (top + bottom) / 2)),
              ...(isLeft ? { right: width - left + 6 } : { left: right + 6 }),
            }}
          >
            <UserGuideTipBubble text={notes[index]?.text} />
            <svg width="20" height="16" aria-hidden="true" className={isLeft ? '' : 'rotate-180'} {...stroke}>
              <path d="M2 8h15M11 2l6 6-6 6" />
            </svg>
          </div>
        )
      })}
      <div
        className="absolute inset-x-0 grid"
        style={{ bottom: topsAtBottom.length ? height - Math.min(...topsAtBottom) + 36 : 54 }}
      >
        <UserGuideGotItButton />
      </div>
    </>
  )
}
