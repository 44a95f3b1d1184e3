#pragma once

#include "core/PSingleton.h"

#include <memory>

namespace groupCompetition
{
class GCPushMemberScoreRspMsg;
}

/// What the fights of a team have brought.
class TeamMatchBattleResultLogic : public PSingleton<TeamMatchBattleResultLogic>
{
public:
    using TeamResult = std::shared_ptr<const groupCompetition::GCPushMemberScoreRspMsg>;

    /// Nothing without a result.
    void ShowView(const TeamResult& result);
};
