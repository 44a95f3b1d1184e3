#pragma once

#include "engine/scene/Component.h"

#include <string>

/// A difficulty on the main screen.
class TeamBattlePartBossItem : public engine::Component
{
    COMPONENT(TeamBattlePartBossItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/TeamBattle/Part_OragnizeTeamItem.prefab";

    void ShowItem(const std::string& hardId, const std::string& monsterId);
    /// Shown when this is the difficulty, and somebody waits there.
    void UpdateRedPoint(const std::string& hardId, bool isShown) const;

private:
    std::string m_hardID;
};
