/*
 * Defines the component's type; its constructor body is empty.
 */
#include "hero/bonds/HeroFetterPanel.h"

COMPONENT_TYPE(HeroFetterPanel) {}
