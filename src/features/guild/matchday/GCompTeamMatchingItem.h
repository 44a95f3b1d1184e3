#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>

struct GCompTeamInfo;
namespace groupCompetition
{
class GCMemberScore;
enum GCBattleResult : int;
} // namespace groupCompetition

/// Somebody of the player's team on the left, and whom he fights on the right.
class GCompTeamMatchingItem : public engine::Component
{
    COMPONENT(GCompTeamMatchingItem, engine::Component)

public:
    using Member = std::shared_ptr<const GCompTeamInfo>;

    // None is still looked for.

    void UpdatePlayerA(const Member& member) const;
    void UpdatePlayerB(const Member& member) const;
    void UpdatePlayerAResult(groupCompetition::GCBattleResult result) const;
    void UpdatePlayerBResult(groupCompetition::GCBattleResult result) const;
    /// Whether they are fighting now.
    void UpdateGeneralInfo(bool isFighting) const;

    void InitShowSocreWait() const;
    /// None while it isn't known.
    void UpdateShowScore(const groupCompetition::GCMemberScore* score) const;

private:
    void ShowPlayer(const char* side, const char* placeholder, const Member& member) const;
    void ShowScore(const std::string& personal, const std::string& group, bool isWaiting) const;
};
