#pragma once

#include "core/PSingleton.h"

#include <string>

/// Founds a team for one of the difficulties that the player is offered.
class TeamBattleCreateLogic : public PSingleton<TeamBattleCreateLogic>
{
public:
    /// With this difficulty ticked, or none for "-1".
    static void Show(const std::string& hardId);
    static void SetSelectHard(const std::string& hardId);
    /// Leads into the new team's room.
    static void ClickCreateBtnEvent();

    const std::string& SelectHardID() const { return m_SelectHardID; }

private:
    std::string m_SelectHardID;
};
