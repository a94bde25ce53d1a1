if (top === window && Math.min(innerWidth, screen.width) >= 760)
  location.replace(`/#${location.pathname}${location.search}`);
