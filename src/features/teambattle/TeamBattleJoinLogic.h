#pragma once

#include "core/PSingleton.h"

#include <memory>
#include <string>
#include <vector>

namespace teamBattle
{
class TeamItem;
}

/// The teams that wait for the player, of one difficulty or of all.
class TeamBattleJoinLogic : public PSingleton<TeamBattleJoinLogic>
{
public:
    static constexpr const char* AllDifficulties = "-1";
    using Teams = std::vector<std::shared_ptr<const teamBattle::TeamItem>>;

    /// Asks for the teams first.
    static void Show(const std::string& hardId);
    static void UpdateTeamList(const Teams& teams);
    static void SetSelectHardID(const std::string& hardId);
    static void ClickJoinTeam(const std::string& hardId, const std::string& teamId);

    void ClickCreateBtnEvent() const;
    /// The server chooses a team.
    void ClickFastJoinBtnEvent();
    void ClickUpdateBtnEvent() const;
    /// Another difficulty, or all.
    static void ClickTargetEvent(const std::string& hardId);

    bool CheckIsSingle() const { return m_SelectHardID != AllDifficulties; }
    const std::string& SelectHardID() const { return m_SelectHardID; }
    const Teams& TeamList() const { return m_TeamList; }

private:
    std::string m_SelectHardID;
    Teams m_TeamList;
};
