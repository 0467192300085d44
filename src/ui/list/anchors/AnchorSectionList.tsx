import { createContext, type ReactNode, useContext, useEffect, useRef } from 'react'
import { Scroller, type ScrollerProps } from '../Scroller'
import type { Anchors } from './Anchors'

const AnchorsContext = createContext<Anchors | undefined>(undefined)

/** Gives the sections in any scroller to the anchors of its index. */
export const AnchorsProvider = AnchorsContext.Provider

/** A group with the name that the index knows it by. */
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

/** Scrolls groups beside an index: what is chosen there comes to the top, and what is at the top is marked there. 100cqh is its height. */
export const AnchorSectionList = ({ anchors, ...rest }: ScrollerProps & { anchors: Anchors }) => (
  <AnchorsProvider value={anchors}>
    <Scroller className="[container-type:size]" {...rest} />
  </AnchorsProvider>
)
