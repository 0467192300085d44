import { Lightbulb } from 'lucide-react'
import type { ServiceItem } from '~/api/checkout/services'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'

/** What a service is, point by point. */
export const Paragraphs = ({ of }: { of: ServiceItem }) =>
  of.content.map(({ title, desc }) => (
    <div key={title + desc} className="text-12 text-slate leading-18">
      <HtmlContentView html={title} className={desc ? 'text-ink' : ''} />
      {desc && <HtmlContentView html={desc} />}
    </div>
  ))

export const TipBox = ({ html }: { html: string }) =>
  html && (
    <div className="flex gap-6 rounded-12 bg-cream p-9 text-12 text-amber leading-18">
      <Lightbulb size={15} className="mt-1 shrink-0" aria-hidden />
      <HtmlContentView html={html} />
    </div>
  )
