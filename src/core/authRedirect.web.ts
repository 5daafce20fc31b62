/** The page there hands its own address to the window that opened it. */
export const authRedirect = {
  url: `${window.location.origin}/signed-in`,
  scheme: window.location.protocol.slice(0, -1),
}
