#pragma once

#include "core/PSingleton.h"
#include "tables/GotoWay/GotoWayCfg.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace FightGrowth
{
class UserFightingGrowthWaySynData;
}
class UIFightUpMethodView;

/// Where else the player gains the power of one way to grow.
class UIFightUpMethodViewLogic : public PSingleton<UIFightUpMethodViewLogic>
{
public:
    /// The row in the list of screens to go to; none when the table lacks it.
    using Channel = CONFIG_GotoWay::GotoWayCfg::Pointer;

    /// The way and its place in the list; nothing without a way.
    static void Show(const std::shared_ptr<const FightGrowth::UserFightingGrowthWaySynData>& way, int32_t index);

    /// Those of the open window; nothing while there is none.
    std::optional<std::vector<Channel>> LastWayUpArg;

private:
    static void InitMethodView(UIFightUpMethodView& view);
};
