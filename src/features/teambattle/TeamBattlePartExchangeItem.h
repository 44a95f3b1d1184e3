#pragma once

#include "engine/scene/Component.h"

#include <memory>

struct TeamStoreCfg;

/// Something that the exchange store sells. A tap leads to its purchase.
class TeamBattlePartExchangeItem : public engine::Component
{
    COMPONENT(TeamBattlePartExchangeItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/TeamBattle/Part_TeamFragmentItems.prefab";

    void ShowItem(const std::shared_ptr<const TeamStoreCfg>& goods) const;

private:
    void ShowNameAndGrade(int32_t goodsId) const;
};
