import { pageSettled } from '~/device/idle'
import { useFirstPaint } from '~/ui/state/hooks/useFirstPaint'

const Bone = ({ className }: { className: string }) => (
  <i className={`block rounded-12 bg-mist forced-colors:bg-[CanvasText] ${className}`} />
)
const Words = ({ className }: { className: string }) => <Bone className={`h-12 rounded-6 ${className}`} />

/** Cards that come quickly don't wait for the skeleton to be drawn. */
export const CardPageSkeleton = () => useFirstPaint(pageSettled) && <PageSkeleton />

const PageSkeleton = () => (
  <div className="animate-[fade-in_200ms_both] forced-colors:opacity-20" role="status" aria-label="加载中">
    <div className="grid animate-pulse forced-color-adjust-none gap-9 px-15 motion-reduce:animate-none" aria-hidden>
      <Bone className="-mx-15 aspect-750/294 [clip-path:inset(0_15px_round_12px)]" />
      {['sites', 'services'].map((row) => (
        <div key={row} className="flex justify-between py-7">
          {[1, 2, 3, 4, 5].map((index) => (
            <div key={index}>
              <Bone className="size-48" />
              <Words className="mx-auto mt-8 w-36" />
            </div>
          ))}
        </div>
      ))}
      <Words className="mt-15 h-18 w-90" />
      <div className="grid grid-cols-3 gap-8">
        {[1, 2, 3, 4, 5, 6].map((index) => (
          <div key={index}>
            <Bone className="aspect-square" />
            <Words className="mt-9" />
            <Words className="mt-6 mb-12 w-3/5" />
          </div>
        ))}
      </div>
    </div>
  </div>
)
