const Bone = ({ className }: { className: string }) => <i className={`block rounded-9 bg-fog ${className}`} />

/** Stands for a page of cards until it is there: most begin with a large picture, entries and goods. */
export const CardPageSkeleton = () => (
  <div className="comes-late" role="status" aria-label="加载中">
    <div className="grid animate-pulse gap-24 motion-reduce:animate-none" aria-hidden>
      <Bone className="aspect-[2.35] rounded-none" />
      <div className="flex justify-between px-24">
        {[1, 2, 3, 4, 5].map((place) => (
          <Bone key={place} className="size-48 rounded-full" />
        ))}
      </div>
      <div className="grid grid-cols-2 gap-x-9 gap-y-15 px-15">
        {[1, 2, 3, 4].map((place) => (
          <div key={place}>
            <Bone className="aspect-square" />
            <Bone className="mt-9 h-13 rounded-6" />
            <Bone className="mt-6 h-16 w-2/5 rounded-6" />
          </div>
        ))}
      </div>
    </div>
  </div>
)
