import type { ReactNode } from 'react'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'

/** `title` may be HTML. */
export const TitledPart = ({ title, children }: { title: string; children: ReactNode }) => (
  <section>
    <h3 className="mb-10 font-semibold text-16">
      <HtmlContentView html={title} />
    </h3>
    {children}
  </section>
)

export const Pairs = ({ children }: { children: ReactNode }) => (
  <div className="grid grid-cols-[repeat(auto-fit,minmax(max(115px*var(--text-scale,1),40%),1fr))] gap-8">{children}</div>
)
