#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

struct GCompOnlineMemberSyn;
struct GCompTeamInfo;

/// A member of the player's team, or a place for one.
class GCompTeamMember : public engine::Component
{
    COMPONENT(GCompTeamMember, engine::Component)

public:
    void UpdateView(const std::shared_ptr<GCompTeamInfo>& member) const;

private:
    void ShowArmy(const GCompTeamInfo& member) const;
    void ShowStatus(const std::shared_ptr<GCompTeamInfo>& member) const;
    void Show(const char* part, bool isShown) const;
};

/// Somebody whom the team's leader can invite. Whoever has been invited is left alone for ten seconds.
class GCompTeamOnline : public engine::Component
{
    COMPONENT(GCompTeamOnline, engine::Component)

public:
    void UpdateView(const std::shared_ptr<GCompOnlineMemberSyn>& member);

private:
    void Invite();
    void StartLock();
    void CountLock();

    std::shared_ptr<GCompOnlineMemberSyn> m_member;
    int32_t m_cd = -1; // seconds that are still to be shown; -1 when he can be invited
};
