import { showLoadingOverlay } from '~/ui/feedback/feedback'
import './capsule.css'

/** The ball with a prize in it that comes out of a vending machine. It shakes. With `opens`, it flies apart. */
export const Capsule = ({ opens }: { opens?: boolean }) => (
  <div className={`capsule ${opens ? 'opens' : ''}`} aria-hidden>
    <i />
    <i />
  </div>
)

/** Covers the app with a shaking capsule, until the returned function is called. */
export const showCapsule = () => showLoadingOverlay(<Capsule />)
