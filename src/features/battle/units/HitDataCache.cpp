/*
 * Registers the HitDataCache component type with an empty list of fields.
 */
#include "battle/units/HitDataCache.h"

COMPONENT_TYPE(HitDataCache) {}
