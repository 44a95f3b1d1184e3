/*
 * Defines WireStory with an empty body, so calling it changes nothing.
 */
#include "story/StoryWiring.h"

void WireStory() {}
