#pragma once

#include "protocol/FashionService/FashionUsed.h"
#include "social/ranking/RankingType.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <string>

namespace engine
{
class SceneObject;
}
namespace RankService
{
class RankInfo;
}

/// Somebody's portrait, with his level, and beside it his name and marks.
struct PlayerPlate
{
    std::string name;
    int32_t level = 0;
    std::string portrait; // image ids
    std::string frame;
    FashionUsed fashion;
    eSex sex{};
    int32_t vip = 0;

    /// The object has the children "Head", "HeadFrame", "Level" and "Info".
    void Show(engine::SceneObject& plate) const;
};

/// What a row of a ranking shows; the player's own row shows the same and how his place has changed.
namespace RankingRow
{
/// The row has a plate and further children, see Resources/ranking/Row.xml.
void Fill(engine::SceneObject& row, eRankingType ranking, const RankService::RankInfo& info, bool isOwn);
} // namespace RankingRow
