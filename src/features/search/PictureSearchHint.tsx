import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { SharedPreferenceKey } from '~/device/preferences'
import { offByDefault, StoredValue } from '~/stores/storage/StoredValue'

const knowsPictureSearch = new StoredValue(SharedPreferenceKey.guideSearchPic, offByDefault)

/** How long the hint stays at least, in milliseconds. */
const readingTime = 2000

/**
 * Points at the camera to its right until the first touch after two seconds. It blocks nothing, so that touch also does what the
 * user wanted. If the user leaves earlier, it appears again in the next visit.
 */
export const PictureSearchHint = observer(function PictureSearchHint() {
  const isDue = !knowsPictureSearch.value
  useEffect(() => {
    if (!isDue) return
    const end = () => knowsPictureSearch.set(true)
    const timer = setTimeout(() => document.addEventListener('pointerdown', end, true), readingTime)
    return () => {
      clearTimeout(timer)
      document.removeEventListener('pointerdown', end, true)
    }
  }, [isDue])
  if (!isDue) return null
  return (
    <span className="pointer-events-none absolute top-1/2 right-full mr-9 -translate-y-1/2 animate-[fade-in_200ms_300ms_both] whitespace-nowrap rounded-9 bg-yellow px-8 py-7 font-medium text-[length:min(var(--text-13),3.75vw)] leading-[1.3] shadow-soft">
      拍照找同款
      <i className="-right-4 absolute top-1/2 size-9 -translate-y-1/2 rotate-45 rounded-3 bg-yellow" />
    </span>
  )
})
