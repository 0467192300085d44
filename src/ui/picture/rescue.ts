const triesPerAddress = 3
const pauseBetweenTries = 100

const rescued = new Map<string, string>()

/** The address that gave a picture earlier in place of its own. */
export const rescuedAddress = (imageUrl: string) => rescued.get(imageUrl)

/**
 * Tries on for a picture whose own address has just failed, and answers the address that gave it in the end.
 * `onTry` hears which of the addresses is asked.
 */
export async function rescuePicture(imageUrl: string, addresses: string[], onTry?: (index: number) => void) {
  for (const [index, address] of addresses.entries()) {
    onTry?.(index)
    for (let tries = address === imageUrl ? 1 : 0; tries < triesPerAddress; tries++) {
      if (tries) await new Promise((resolve) => setTimeout(resolve, pauseBetweenTries))
      if (!(await loads(address))) continue
      if (address !== imageUrl) rescued.set(imageUrl, address)
      return address
    }
  }
}

const loads = (address: string) =>
  new Promise<boolean>((resolve) => {
    const picture = new Image()
    picture.onload = () => resolve(true)
    picture.onerror = () => resolve(false)
    picture.src = address
  })
