#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

/// A difficulty on the main screen, with the challenges that the player has left today. A tap on its boss leads into
/// his team's room, or to those whom he can join.
class TeamBattlePartBossItem : public engine::Component
{
    COMPONENT(TeamBattlePartBossItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/TeamBattle/Part_OragnizeTeamItem.prefab";

    void ShowItem(const std::string& hardId, const std::string& monsterId);
    /// Shown when this is the difficulty, and somebody waits there.
    void UpdateRedPoint(const std::string& hardId, bool isShown) const;

    void OnWake() override;

private:
    void ShowLock(const std::string& bossName) const;
    void SetChanllengeCount();
    void OnClickBossIcon() const;
    void OnClickBuyBtn() const;
    /// So many times today, of so many.
    void AskWhetherToBuy(int32_t bought, int32_t allowed) const;

    std::string m_hardID;
    std::string m_monsterID;
    int32_t leftCount = 0;
};
