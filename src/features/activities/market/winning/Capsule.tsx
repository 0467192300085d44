import { showLoadingOverlay } from '~/ui/feedback/feedback'
import './capsule.css'

/** The ball that comes out of the machine, with a prize in it. It shakes, and once it is to open, it flies apart. */
export const Capsule = ({ opens }: { opens?: boolean }) => (
  <div className={`capsule ${opens ? 'opens' : ''}`} aria-hidden>
    <i />
    <i />
  </div>
)

/** Covers the app with one that shakes, until the answered function is called. */
export const showCapsule = () => showLoadingOverlay(<Capsule />)
