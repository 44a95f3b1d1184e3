#pragma once

#include "engine/scene/SceneObject.h"
#include "lineup/EmbattleRoleInfo.h"

#include <array>
#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine
{
class Button;
class Grid;
class ScrollView;
class Slider;
} // namespace engine

/// The part of the lineup window from which the player chooses: a row of big heads that scrolls, with a button for each
/// filter. A head once made stays, and is hidden while its role isn't listed.
class EmbattleHeroSelectView
{
public:
    using SceneObject = engine::SceneObject;
    using Callback = std::function<void()>;

    static constexpr const char* BIG_HERO_HEAD_PATH = "Assets/Prefab/UI/MainCity/Copy/PART_Hero_Head_Big.prefab";

    /// On the window's root. Filters and arrows are hidden until they have their callback.
    explicit EmbattleHeroSelectView(SceneObject& window);

    /// The list begins from the left after a click on another filter, else it stays where it is.
    void SetAllHeroCallback(Callback callback) { BindFilter(All, std::move(callback)); }
    void SetFrontHeroCallback(Callback callback) { BindFilter(Front, std::move(callback)); }
    void SetMiddleHeroCallback(Callback callback) { BindFilter(Middle, std::move(callback)); }
    void SetBackHeroCallback(Callback callback) { BindFilter(Back, std::move(callback)); }
    void SetLeftHeroCallback(Callback callback) { BindArrow(m_LeftHeroBtn, -1, std::move(callback)); }
    void SetRightHeroCallback(Callback callback) { BindArrow(m_RightHeroBtn, 1, std::move(callback)); }

    void ChangeToAllHeroState() { MarkFilter(All); }
    void ChangeToFrontHeroState() { MarkFilter(Front); }
    void ChangeToMiddleHeroState() { MarkFilter(Middle); }
    void ChangeToBackHeroState() { MarkFilter(Back); }

    /// The main role comes first, if he is listed.
    void UpdateAllRolePanel(const EmbattleRoleInfo* player, const std::vector<EmbattleRoleInfo>& heroes);
    /// Draws one of those that are listed anew.
    void UpdateRole(const EmbattleRoleInfo& entry);
    /// How far an arrow scrolls, as a share of the whole way.
    float GetMovePercent() const;

private:
    enum Filter
    {
        All,
        Front,
        Middle,
        Back,
        FilterCount,
    };

    void BindFilter(Filter filter, Callback callback);
    void BindArrow(const engine::Ref<engine::Button>& arrow, float direction, Callback callback);
    void MarkFilter(Filter current);
    void ShowHead(const EmbattleRoleInfo& entry);
    SceneObject& HeadOf(const tagRoleData& role);
    void ResetPositionToLeft();

    std::array<engine::Ref<engine::Button>, FilterCount> m_filters;
    engine::Ref<engine::Button> m_LeftHeroBtn;
    engine::Ref<engine::Button> m_RightHeroBtn;
    engine::Ref<engine::Grid> m_AllRoleTable;
    engine::Ref<engine::Slider> m_HeroSliderController;
    Filter m_present = All;
    bool m_IsResetPercent = false;
    std::unordered_map<std::string, engine::Ref<SceneObject>> m_AllRoleContainer; // by template id
    std::vector<SceneObject*> m_CurrRoleContainer;                                // those that are shown
};
