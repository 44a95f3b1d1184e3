#pragma once

#include "battle/hud/BattleScreen.h"

#include <cstddef>
#include <map>
#include <memory>
#include <string>
#include <vector>

class TeamBattleBattleViewData;
struct MonsterInfo;

/// The screen of team battles: who of both sides fights now, who follows and who is finished. A tap on a team member
/// offers him friendship.
class TeamBattleFightView : public BattleScreen
{
    COMPONENT(TeamBattleFightView, BattleScreen)

public:
    static constexpr ViewID Id = ViewID::UI_Battle_TeamBattle;

    /// None when there is no such view.
    static TeamBattleFightView* ShowView();
    void UpdateView(const TeamBattleBattleViewData& info);
    void SetBattleTime(float seconds) override;
    /// Members, by user id, who needn't be asked again.
    const std::map<std::string, bool>& GetCurInviteState() const { return heroInviteState; }

private:
    /// Where members stand: the one who fights, and the two others. NoMember is nobody's place.
    static constexpr size_t Members = 3;
    static constexpr size_t NoMember = Members;

    void OnBindViewElements() override;

    void SetSelfRoleInfo(const TeamBattleBattleViewData& info);
    void ShowMember(size_t place, const TeamBattleBattleViewData& info, size_t army);
    void SetEnermyRoleInfo(const std::vector<MonsterInfo>& armies);
    void ShowOther(const std::string& slot, const std::string& name, int32_t level, bool isDead) const;
    void HideOthers(const std::string& side) const;

    void SetInviteData();
    void Select(size_t place);
    void UpdateFriendState() const;
    void CheckFriendState(const std::string& userId);
    bool IsFriend(const std::string& userId) const;

    static void BattleInterrupt(int32_t levelType);

    std::string heroPos[Members]; // user ids
    std::map<std::string, bool> heroInviteState;
    std::vector<std::string> friendsInfo; // user ids
    size_t selectIndex = NoMember;
};

/// Shows that screen with what the mode has handed over.
namespace TeamBattleFightLogic
{
TeamBattleFightView* ShowView();
void SetBatteViewData(const std::shared_ptr<TeamBattleBattleViewData>& info);
} // namespace TeamBattleFightLogic
