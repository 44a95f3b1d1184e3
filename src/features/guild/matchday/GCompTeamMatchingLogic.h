#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

class tagRoleData;
enum class GCompMatchingType : int32_t;

/// A team of three, the player's own or one that chance puts together, looks for enemies and waits for its results.
class GCompTeamMatchingLogic : public PSingleton<GCompTeamMatchingLogic>
{
public:
    using Action = std::function<void()>;
    using RoleList = std::vector<std::shared_ptr<tagRoleData>>;

    GCompTeamMatchingLogic();

    void ShowView(GCompMatchingType type);
    /// With the lineup that he has just confirmed.
    void StartRandomMatch(const RoleList& lineup);
    void ReqRandomMatching(const RoleList& lineup, Action onSuccess);
    /// The action runs with any reply.
    void CancelTeamMatching(Action onReply);
    /// The window's close button: while enemies are looked for, it asks first.
    void QuitBox();
    /// Somebody has cancelled: the window closes, unless the countdown to the fight has begun.
    void TeamMatchCancel();

private:
    RemovalActions m_removals;
};
