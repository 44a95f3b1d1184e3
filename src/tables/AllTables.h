#pragma once

#include "tables/TableLoader.h"

#include <vector>

/// Every generated table. A new one is added to the list in the .cpp.
const std::vector<TableLoader*>& AllTables();
