#pragma once

#include "engine/scene/SceneObject.h"
#include "social/ranking/RankingType.h"

namespace engine
{
class ScrollView;
}
class RedPointNode;
class UTree;
struct UTreeData;

/// The menu of the rankings, as the ranking table lists them under their headings.
class UIRankingTree
{
public:
    void InitRankingTree(engine::ScrollView& menu);
    /// Chooses the ranking, which asks the server for it.
    void GotoRanking(eRankingType ranking) const;

private:
    void OnClickCallback(const UTreeData& entry) const;
    void SetTreeRedPointState(const RedPointNode& node) const;

    engine::Ref<engine::ScrollView> m_menu;
    engine::Ref<UTree> m_tree;
};
