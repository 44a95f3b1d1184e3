#pragma once

#include "core/PSingleton.h"

#include <functional>
#include <memory>
#include <vector>

class tagRoleData;

/// The player looks for somebody to fight alone.
class GCompPersonalMatchingLogic : public PSingleton<GCompPersonalMatchingLogic>
{
public:
    using Action = std::function<void()>;
    using RoleList = std::vector<std::shared_ptr<tagRoleData>>;

    /// With the lineup that he has just confirmed.
    void StartPersonalMatching(const RoleList& lineup);
    void PersonalMatching(const RoleList& lineup, Action onSuccess);
    void ShowView();
    /// Asks whether he wants to give up the search.
    void QuitBox();
    /// The action runs with any reply.
    void CancelPersonalMatching(Action onReply);
};
