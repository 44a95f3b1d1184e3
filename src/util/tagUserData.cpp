/*
 * Defines the component's type with an empty body, naming no field.
 */
#include "util/tagUserData.h"

COMPONENT_TYPE(tagUserData) {}
