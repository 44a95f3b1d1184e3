#pragma once

#include "ui/TipsContent.h"

#include <string>

namespace engine
{
class SceneObject;
}

/// Small pop-ups that tell what an icon stands for. What they say comes from the hooks of the features that know it; an
/// unknown id has no tip.
class CommonTipsLogic
{
public:
    /// For an item, hero or currency: while the object is pressed, or without one now, in the middle of the screen. The
    /// object loses the press handler that it had.
    static void ShowCommonTipsView(engine::SceneObject* obj, const std::string& id, bool isPressHandler,
                                   const std::string& extraDesc = {}, int32_t level = 0);
    /// While the object is pressed.
    static void ShowMonsterTipsView(engine::SceneObject* obj, const std::string& monsterId, bool isBoss);
    /// In the middle of the screen.
    static void ShowHyperCommonTipsView(const LinkedThing& thing);
};

namespace UIItemTipsMgr
{
/// The tip of an item while the object is pressed. The id may have an ending: "801001_5".
void AddItemTip(engine::SceneObject* itemGo, const std::string& itemId);
} // namespace UIItemTipsMgr
