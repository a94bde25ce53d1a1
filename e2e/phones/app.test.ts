// These areas need the whole app. It takes long to load, so they share it.
import './app/payment';
import './app/screens';
import './app/webPages';
import './app/forms';
import './app/map';
import './app/restart';
