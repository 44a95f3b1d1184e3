#pragma once

#include "ui/UIBaseView.h"
#include "util/RecordFields.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class PartRewardItem;
struct tagItemData;

/// What the older strengthening window shows of a weapon: texts and sprites as they are.
struct MagicForgeDisplay
{
    std::string icon;
    std::string qualityBox;
    std::string name;
    std::string maxLevel;
    std::string level;
    std::string exp;
    std::string description;
    std::string skillDescription;
    std::string attrIcon;
    std::string attrName;
    float progress = 0;
    std::string progressSprite;
    std::string quickForgeText; // empty: as the template has it
    bool isQuickForgeDisabled = false;
    bool isForgeDisabled = false;
};
RECORD_FIELDS(MagicForgeDisplay, icon, qualityBox, name, maxLevel, level, exp, description, skillDescription, attrIcon,
              attrName, progress, progressSprite, quickForgeText, isQuickForgeDisabled, isForgeDisabled)

/// The older window for strengthening a weapon, for scripts. It shows what it is given and tells what is touched; what
/// that does is up to whoever opens it. Materials are named by the ids of their stacks.
class UIMagicWeaponForgeView : public UIBaseView
{
    COMPONENT(UIMagicWeaponForgeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIMagicWeaponForge;
    using Data = std::shared_ptr<MagicForgeDisplay>;
    /// Whether it is one more or one less.
    using ClickAction = std::function<void(const std::string& itemId, bool isAdded)>;
    using PressAction = std::function<void(const std::string& itemId, bool isPressed, bool isAdded)>;

    void Draw(const MagicForgeDisplay& weapon) const;
    void SetForgeMaterials(const std::vector<std::shared_ptr<tagItemData>>& materials) const;
    /// With the button that takes one back, or without.
    void RefreshClickMaterialInfo(const std::string& itemId, const std::string& count, bool showCut) const;

    void SetForgeBtnClickAction(std::function<void()> action) const;
    void SetQuickForgeBtnClickAction(std::function<void()> action) const;
    void SetClickAction(ClickAction action) { m_clickAction = std::move(action); }
    void SetPressAction(PressAction action) { m_pressAction = std::move(action); }
    /// In every frame.
    void SetUpdateAction(std::function<void()> action) { m_updateAction = std::move(action); }
    /// Once, when it has closed.
    void SetCloseAction(std::function<void()> action) { m_closeAction = std::move(action); }

private:
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnUpdate() override;

    void BindMaterial(PartRewardItem& cell, const std::string& itemId) const;
    void WhenClosed();

    ClickAction m_clickAction;
    PressAction m_pressAction;
    std::function<void()> m_updateAction;
    std::function<void()> m_closeAction;
};
