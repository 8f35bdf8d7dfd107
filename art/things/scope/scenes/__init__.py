"""One function for each scene. At z 0 the narrowest phone's rest view reaches about 4.5 to each side."""
