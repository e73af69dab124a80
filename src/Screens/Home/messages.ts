export const messages = {
  pellumo: { id: 'home.pellumo', defaultMessage: 'Pellumo' },
  appVersion: { id: 'home.appVersion', defaultMessage: 'App Version {version} ({build})' },
}
