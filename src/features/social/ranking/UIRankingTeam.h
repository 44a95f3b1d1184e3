#pragma once

namespace engine
{
class SceneObject;
}
namespace RankService
{
class MsgRankResponse;
}

/// The teams of a player: four heroes and a magic weapon each.
class UIRankingTeam
{
public:
    /// The panel has a slot for each team; those left over are hidden.
    static void UpdateTeamList(engine::SceneObject& panel, const RankService::MsgRankResponse& response);
};
