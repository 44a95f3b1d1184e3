#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;
namespace PeakArenaService
{
class TeamRecord;
}

/// One of the player's teams in the peak arena's main window.
class PeakArenaTeamItem : public engine::Component
{
    COMPONENT(PeakArenaTeamItem, engine::Component)

public:
    static const std::string& GetTemplate();

    /// Chooses this team as the first of two that change places.
    void SellectedCallback(std::function<void()> callback) const;
    /// And as the second.
    void ConfirmCallback(std::function<void()> callback) const;

    /// With its place in the order of battles, from 0.
    void UpdateWithData(const PeakArenaService::TeamRecord& team, int32_t index);
    void SetAlpha(float alpha) const;

    // Two teams change places: nothing is chosen, the first one is to be chosen, the first one has been chosen.

    void ShowDefault() const;
    void ShowSwitchBtn() const;
    void ShowSelectState(int32_t chosenTeam) const;

    /// The player's heroes with these ids.
    static std::vector<std::shared_ptr<tagRoleData>> GetHeros(const std::vector<std::string>& ids);

private:
    void Show(bool badge, bool choose, bool confirm) const;
    void MoveTeamTo(const char* marker) const;

    int32_t teamID = 0;
};
