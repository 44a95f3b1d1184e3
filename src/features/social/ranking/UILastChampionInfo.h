#pragma once

#include "engine/scene/SceneObject.h"
#include "social/ranking/RankingType.h"

/// Above the arena's ranking: its last champion, whom players can worship, or a note that there is none.
class UILastChampionInfo
{
public:
    void InitChampionInfo(engine::SceneObject& box, engine::SceneObject& vacant);
    /// Hidden for any other ranking.
    void UpdateChampionInfo(eRankingType ranking) const;

private:
    void Worship() const;

    engine::Ref<engine::SceneObject> m_box;
    engine::Ref<engine::SceneObject> m_vacant;
};
