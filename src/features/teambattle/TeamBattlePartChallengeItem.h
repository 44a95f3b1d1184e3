#pragma once

#include "engine/scene/SceneObject.h"

#include <memory>

struct StaticMemberTeamInfo;

/// A place in the team's room: a member, or an invitation to come.
class TeamBattlePartChallengeItem : public engine::Component
{
    COMPONENT(TeamBattlePartChallengeItem, engine::Component)

public:
    /// An empty place without a member.
    void ShowItem(const std::shared_ptr<StaticMemberTeamInfo>& member);

    void OnWake() override;

private:
    void ShowMember() const;
    void AddRoleModel();
    void RemoveModel();

    void OnClickIcon() const;
    void OnClickRemove() const;
    static void OnClickInvite();

    std::shared_ptr<StaticMemberTeamInfo> m_CurTeamInfo; // none for an empty place
    engine::Ref<engine::SceneObject> m_RoleModel;
    std::string m_look; // of the figure that is there
};
