#pragma once

#include "util/GameTypes.h"
#include "welfare/worship/UIWorshipDataMgr.h"

#include <cstdint>

namespace engine
{
class SceneObject;
}

/// The list of those who worshipped, one row for each.
class UIWorshipMainList
{
public:
    static void UpdateList(engine::SceneObject* list, eCareerType career);
};

class UIWorshipMainItem
{
public:
    static void UpdateWorshipInfo(engine::SceneObject& row, const WorshipService::WorshipInfo& player);
};

namespace UIWorshipUtils
{
/// How many of them have a reward that can be taken.
int32_t GetWorshipperdCount(const UIWorshipDataMgr::Players& players);
} // namespace UIWorshipUtils
