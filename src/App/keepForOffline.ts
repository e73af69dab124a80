/** On a device, everything that the app shows is installed with it. */
export const keepForOffline = () => {}
