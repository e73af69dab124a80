// Only a browser has a look of its own to mend.
export {}
