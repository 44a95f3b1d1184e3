#pragma once

#include "engine/scene/Component.h"

class ITeamInfo;

/// An enemy's team: his main role, his magic weapon and his heroes, or question marks for a team that stays secret.
class TeamInfoItem : public engine::Component
{
    COMPONENT(TeamInfoItem, engine::Component)

public:
    void UpdateWithInfo(const ITeamInfo& team);

    /// Where a team is shown, and the parts of the weapon's cell.
    struct Places
    {
        engine::SceneObject& mainRole;
        engine::SceneObject& magic;
        engine::SceneObject& heroes; // a grid or table
        engine::SceneObject& hero;   // copied for each of them
        const char* magicIcon;
        const char* magicFrame;
        const char* magicLevel;
    };
    /// The same for windows that have the parts at places of their own.
    static void ShowTeam(const ITeamInfo& team, const Places& places);
};
