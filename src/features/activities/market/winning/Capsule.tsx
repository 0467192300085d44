import { showLoadingOverlay } from '~/ui/feedback/feedback'
import './capsule.css'

/** The ball with a prize in it that comes out of a vending machine. */
export const Capsule = ({ opens }: { opens?: boolean }) => (
  <div className={`capsule ${opens ? 'opens' : ''}`} aria-hidden>
    <i />
    <i />
  </div>
)

export const showCapsule = () => showLoadingOverlay(<Capsule />)
