import { observer } from 'mobx-react-lite'
import { type CSSProperties, useEffect } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { CelebrationRays } from '~/ui/feedback/popups/Celebration'
import { Die } from '../Die'
import './thrownDie.css'

const shownFor = 1800

export default observer(function ThrownDie({ points, close }: LayerProps<{ points: number }>) {
  useEffect(() => {
    console.debug('[Dice Dialog] start animation')
    const end = setTimeout(close, shownFor)
    return () => clearTimeout(end)
  }, [close])
  return (
    <>
      <h2 className="sr-only">掷出{points}点</h2>
      <button className="grid h-[100cqh] w-[100cqw] place-items-center outline-none" onClick={() => close()}>
        {/* The rays of light appear once the die is there. */}
        <span className="relative grid size-126 place-items-center" style={{ '--after': '400ms' } as CSSProperties}>
          <CelebrationRays />
          <span className="dice-thrown relative">
            <Die points={points} lands size={110} />
          </span>
        </span>
      </button>
    </>
  )
})
