#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class PartEquipItem;
class PartRoleEquipPre;
class PartSkillCell;
class RoleModel;
class tagRoleData;
struct EquipIconData;
struct SkillItem;
struct SkillPointInfo;
namespace CONFIG_role
{
struct RoleCfg;
}

/// The screen of the hero panel. RoleLogic pushes the role into it; its buttons call RoleLogic.
class RoleView : public UIBaseView
{
    COMPONENT(RoleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Role;

    enum class ToggleType : int32_t
    {
        Skill,
        Equip,
        Attr,
        Fetter,
    };

    RoleView();
    ~RoleView() override;

    /// Closed preview, equipment tab, all icons in their places.
    void Init();
    void SetToggle(ToggleType tab);
    ToggleType GetToggleType() const;

    // --- the role

    void RefreshView(const tagRoleData& role, const CONFIG_role::RoleCfg& cfg);
    void RefreshFighting(int32_t power);
    RoleModel* model() const;
    /// Where words about his gains rise from.
    SceneObject* modelEvent() const;

    // --- equipment and what it leads to

    void RefreshEquipList(const std::vector<std::shared_ptr<EquipIconData>>& slots);
    void ItemEffect(int32_t slot);
    PartRoleEquipPre* equipPre() const;
    /// The pieces fly to the model one after another.
    void AdvancePlayMotion(std::function<void()> whenDone);
    /// They come back.
    void AfterUpdateMotion(std::function<void()> whenDone = {});
    void RefreshEvolution(const CONFIG_role::RoleCfg& cfg, int32_t need, int32_t star);
    void SetEvolutionHot(bool isShown);
    void SetAdvanceHot(bool isShown);
    void SetFixequipHot(bool isShown);

    // --- skills (RoleViewSkills.cpp)

    void RefreshSkillList(const std::vector<std::shared_ptr<SkillItem>>& skills, int32_t roleLevel);
    /// One that was raised.
    void RefreshSkillItem(const std::shared_ptr<SkillItem>& skill, int32_t roleLevel);
    void RefreshSkillItemExceptForOrder(int32_t order);
    std::shared_ptr<SkillItem> SkillAt(int32_t order) const;
    void SetSkillBtnEffect(const std::vector<std::shared_ptr<SkillItem>>& skills);
    void ShowSkillHeadInfo();
    /// The points as the server tells them: a new countdown.
    void RefreshSkillCount(SkillPointInfo& points);
    /// Only their number: a countdown that runs goes on.
    void ShowSkillPoints(const SkillPointInfo& points);
    /// Until the server tells of the points again. It goes on unseen.
    void HideSkillCountDown() const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitUIView() override;
    void OnShowView() override;
    void OnActive() override;
    void OnHideView() override;
    void OnApplicationPaused(bool paused) override;
    void ViewWillDestroy() override;

    void BindButtons();
    void BindTabs();
    void BindTab(ToggleType tab, std::function<void(bool isShown)> show);
    Toggle* TabOf(ToggleType tab) const;
    void AddCells();
    void ShowCareerTip(bool isPressed);
    void ShowExperience(const tagRoleData& role);
    void ShowAdvanceButton(bool isReady);
    void FlyToModel(size_t slot, const std::function<void()>& whenLast);
    void ResetEquipIcons();

    // RoleViewSkills.cpp
    void ShowSkillTab(bool isShown);
    void RefreshSkillItemStatus();
    bool StopCountdownWhenFull(SkillPointInfo& points);
    void StartCountdown(SkillPointInfo& points);
    void Tick();
    void ShowSecondsLeft();

    std::unique_ptr<RoleModel> m_model;
    std::vector<Ref<PartEquipItem>> partEquipList;
    std::vector<Ref<PartSkillCell>> partSkillList;
    Ref<SceneObject> m_careerTip; // while the career is pressed
    RemovalAction m_endMask;      // of an advance
    int32_t m_secondsLeft = -1;   // until the next skill point
    RemovalActions m_countdown;   // of those seconds
};
