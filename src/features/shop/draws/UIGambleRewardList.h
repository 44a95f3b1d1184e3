#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "shop/draws/UIGambleDataVo.h"
#include "shop/draws/UIGambleReward.h"

#include <cstdint>
#include <functional>
#include <string>

namespace GambleService
{
class GambleRewardData;
}

/// Reveals the rewards of a draw one by one, ten to a page. Its cells end with it.
class UIGambleRewardList
{
public:
    using SceneObject = engine::SceneObject;

    UIGambleRewardList(UIGambleReward& view, SceneObject& panel, UIGambleReward::Draw draw);
    UIGambleRewardList(const UIGambleRewardList&) = delete;
    ~UIGambleRewardList();

    /// The first page; the others follow by themselves.
    void ShowRewards();
    /// A page that there isn't changes nothing.
    void SetPage(int32_t page);
    /// The same, but its rewards fly in like those of the first one.
    void AutoPageTween(int32_t page);

    // Another screen may come in between. The rewards are then revealed from the start.
    void Pause();
    void Resume();

private:
    void BindButtons();
    void SetPanels(bool isShown) const;
    void RevealPage();
    void RevealCell(int32_t place) const;
    void EndReveal();
    void ChangePage() const;
    void InitPage() const;
    void AutoPage();
    void DestroyItems() const;

    bool HasPage(int32_t page) const;
    int32_t CountOnPage() const;
    const GambleService::GambleRewardData& RewardAt(int32_t place) const;
    SceneObject* CellAt(int32_t place) const;
    SceneObject& Effect() const;
    /// Ten times six.
    bool HasPages() const;

    UIGambleReward& gambleRewardView;
    engine::Ref<SceneObject> rewardGo;
    UIGambleReward::Draw m_draw;
    UIGambleDataVo dataVo;
    int32_t _page = 1;
    bool m_isRevealing = false; // until the player can go on
    RemovalActions m_steps;
};
