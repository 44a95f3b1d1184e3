#pragma once

// The engine reads enumerations by name too, so their names live there.
#include "engine/base/EnumNames.h"
