export const ThreeDotIndicator = () => (
  <span className="three-dots flex gap-6" aria-hidden>
    <i />
    <i />
    <i />
  </span>
)
