#pragma once

#include "support/PlayerTest.h"
