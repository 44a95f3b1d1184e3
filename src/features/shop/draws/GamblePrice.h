#pragma once

#include <string>

namespace engine
{
class SceneObject;
}
class UIGambleDataVo;

/// On a label that has the currency's sprite, "MoneyType" unless it is called otherwise, below it.
void ShowGamblePrice(engine::SceneObject& root, const std::string& label, const UIGambleDataVo& offer,
                     const std::string& icon = "MoneyType");
