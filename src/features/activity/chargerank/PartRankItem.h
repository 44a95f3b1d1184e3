#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

namespace activityChargeRank
{
class RankItem;
}

/// A place of the ranking by charged gold.
class PartRankItem : public engine::Component
{
    COMPONENT(PartRankItem, engine::Component)

public:
    /// Nobody for a place that is still free. The first one is 1.
    void SetData(const activityChargeRank::RankItem* player, int32_t place) const;
};
