#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

struct CopyCfg;
namespace GroupCopyBattle
{
class GroupCopyBattleComRspMsg;
}

/// The lineup before a fight in the guild's dungeon. The level is the player's for a while, in which he has to begin.
class GroupCopyEmBattleLogic : public EmbattleBaseLogic, public PSingleton<GroupCopyEmBattleLogic>
{
public:
    /// With the seconds that he has, and how much stronger the guild's donations make him: percent, which the server
    /// gives his army.
    static void ShowView(const std::shared_ptr<const CopyCfg>& copyCfg, int32_t cdTime, double buff);
    double buffValue() const { return m_buffValue; }

    void InitData() override;
    bool IsShowHP() const override { return true; }
    void UpdateRolePanel() override;
    void BeginBattleCallback() override;
    /// Asks before when more heroes could come along.
    void BeginBattleCallback(int32_t levelId, const std::function<void()>& sureAction,
                             const HeroConditionLimit& conditionAction);
    Type GetPositionType() const override;
    std::string GetPositionKey() const override;

private:
    void CountDown(int32_t seconds);
    void RequestCopyBattle();
    void EnterBattle(const GroupCopyBattle::GroupCopyBattleComRspMsg& reply);
    void Refuse(const std::string& reason);

    std::shared_ptr<const CopyCfg> m_CopyCfg;
    double m_buffValue = 0;
    bool m_isBeginning = false; // until the battle is there, or refused
};
