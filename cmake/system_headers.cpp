// Nothing of its own: the precompiled header needs a source that it belongs to.
