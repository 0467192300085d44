/** A title between two short bars, in the middle of its line. */
export const SectionTitleBar = ({ title }: { title: string }) => (
  <h2 className="flex items-center justify-center gap-14 py-15 font-bold text-14">
    <i className="h-2 w-16 bg-ink" />
    {title}
    <i className="h-2 w-16 bg-ink" />
  </h2>
)
