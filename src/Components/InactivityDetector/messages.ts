/**
 * Texts for a dialog that announces a coming logout; whoever formats desc has to supply a value
 * named secondsLeft.
 */
export const messages = {
  title: { id: 'inactivityModal.title', defaultMessage: "It looks like you're away!" },
  desc: { id: 'inactivityModal.desc', defaultMessage: "We'll log you out  in {secondsLeft} Seconds" },
  stayLogged: { id: 'inactivityModal.stayLogged', defaultMessage: 'Stay Logged In' },
  logout: { id: 'inactivityModal.logout', defaultMessage: 'Logout' },
}
