// A browser brings the number and plural rules of every language.
