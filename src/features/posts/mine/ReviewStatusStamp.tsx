const stateClasses = {
  /** The post is published, and the user can still improve it. */
  publish: 'bg-yellow text-ink ring-1 ring-ink ring-inset',
  success: 'text-green ring-[1.5px] ring-green ring-inset',
}

interface ReviewStatusStampProps {
  state: keyof typeof stateClasses
  /** The reward that the post has earned, or still could. */
  text: string
}

export const ReviewStatusStamp = ({ state, text }: ReviewStatusStampProps) => (
  <p
    className={`float-right ml-12 max-w-120 rotate-8 rounded-6 px-8 py-4 text-balance text-center text-12 leading-16 empty:hidden ${stateClasses[state]}`}
  >
    {state === 'publish' && <b className="block font-semibold text-13">发布成功</b>}
    {text}
  </p>
)
