// The device bench exists in the browser build only.
export {}
