/** A small heading between two short bars, over a block of information. */
export const SectionTitleBar = ({ title }: { title: string }) => (
  <h3 className="flex items-center justify-center gap-14 py-15 font-bold text-14 before:h-2 before:w-16 before:bg-ink after:h-2 after:w-16 after:bg-ink">
    {title}
  </h3>
)
