// Each test file has a page of its own, but the pages of one browser share what they store.
localStorage.clear()
