import { useRef } from 'react'
import { openGuide } from './GuideOverlay'
import { guides, type UserGuideKind } from './guides'

function Kinds() {
  const target = useRef<HTMLDivElement>(null)
  const first = useRef<HTMLDivElement>(null)
  const second = useRef<HTMLDivElement>(null)
  const show = (kind: UserGuideKind) => openGuide(guides[kind], kind === 'goodsDetailCustomer' ? [first, second] : [target])
  return (
    <>
      {Object.keys(guides).map((kind) => (
        <button key={kind} className="mr-9 mb-9 h-40 rounded-full bg-mist px-15" onClick={() => show(kind as UserGuideKind)}>
          {kind}
        </button>
      ))}
      <div ref={target} className="my-200 grid h-90 place-items-center rounded-9 bg-yellow">
        the target
      </div>
      <div ref={first} className="mb-21 ml-auto grid size-45 place-items-center rounded-full bg-mist">
        1
      </div>
      <div ref={second} className="ml-auto grid size-45 place-items-center rounded-full bg-mist">
        2
      </div>
    </>
  )
}

export default { openGuide: Kinds }
