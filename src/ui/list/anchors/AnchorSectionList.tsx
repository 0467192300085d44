import { createContext, type ReactNode, useContext, useEffect, useRef } from 'react'
import { Scroller, type ScrollerProps } from '../Scroller'
import type { Anchors } from './Anchors'

const AnchorsContext = createContext<Anchors | undefined>(undefined)

export const AnchorsProvider = AnchorsContext.Provider

export function AnchorSection({ name, className, children }: { name: string; className?: string; children: ReactNode }) {
  const anchors = useContext(AnchorsContext)
  const section = useRef<HTMLElement>(null)
  useEffect(() => (section.current ? anchors?.add(name, section.current) : undefined), [anchors, name])
  return (
    <section ref={section} className={className}>
      {children}
    </section>
  )
}

/** `100cqh` is the scroller's height. */
export const AnchorSectionList = ({ anchors, ...rest }: ScrollerProps & { anchors: Anchors }) => (
  <AnchorsProvider value={anchors}>
    <Scroller className="[container-type:size]" {...rest} />
  </AnchorsProvider>
)
