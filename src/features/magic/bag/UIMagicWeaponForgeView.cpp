/*
 * Draws a strengthening window whose behaviour is supplied entirely from outside. Draw fills in
 * the weapon, SetForgeMaterials lays out the material cells, and RefreshClickMaterialInfo later
 * adjusts one stack's count and reduce button. Touches on a cell travel through BindMaterial to
 * the stored click and press actions with the stack's id. Closing empties the material list and
 * then runs the close action.
 */
#include "magic/bag/UIMagicWeaponForgeView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicCells.h"
#include "playerdata/tagItemData.h"
#include "ui/GameUtil.h"
#include "ui/UITableExtension.h"

#include <utility>

COMPONENT_TYPE(UIMagicWeaponForgeView) {}

namespace
{

constexpr const char* ForgeMaterials = "offset/Right/ScrollView/Grid";

} // namespace

void UIMagicWeaponForgeView::OnBindViewElements()
{
    OnClick("offset/BtnClose",
            [this]
            {
                CloseAndBackToPreView(
                    [view = Ref<UIMagicWeaponForgeView>(this)]
                    {
                        if (view)
                        {
                            view->WhenClosed();
                        }
                    });
            });
}

void UIMagicWeaponForgeView::WhenClosed()
{
    SetForgeMaterials({});
    // The action is taken out of the member before it is called. A second close therefore finds
    // nothing to run, and an action that sets a new one does not have it wiped afterwards.
    if (const auto action = std::exchange(m_closeAction, {}))
    {
        action();
    }
}

void UIMagicWeaponForgeView::InitData(const ViewData& data)
{
    // Opening without data is allowed; the window then keeps what it shows until someone calls
    // Draw.
    if (const Data weapon = Read<Data>(data))
    {
        Draw(*weapon);
    }
}

void UIMagicWeaponForgeView::OnUpdate()
{
    if (m_updateAction)
    {
        m_updateAction();
    }
}

void UIMagicWeaponForgeView::Draw(const MagicForgeDisplay& weapon) const
{
    SceneObject& left = *Find("offset/Bg/Left");
    // The pairs hold references into the weapon, so no text is copied. The first pair spells out
    // its type because the loop's list takes its element type from it.
    for (const auto& [path, text] :
         {std::pair<const char*, const std::string&>{"MagicWeaponItemSmall/LblMagicWeaponName", weapon.name},
          {"MagicWeaponItemSmall/LblMaxLv", weapon.maxLevel},
          {"MagicWeaponItemSmall/LblCurLv", weapon.level},
          {"MagicWeaponItemSmall/Progress Bar/LblCurPercent", weapon.exp},
          {"Intro/LblMagicIntro", weapon.description},
          {"Intro/LblMagicSkillIntro", weapon.skillDescription},
          {"Intro/LabelProperty/AttrName", weapon.attrName}})
    {
        UIUtility::Find<Label>(left, path)->SetText(text);
    }
    for (const auto& [path, sprite] :
         {std::pair<const char*, const std::string&>{"MagicWeaponItemSmall/GeZi", weapon.qualityBox},
          {"MagicWeaponItemSmall/Progress Bar/Foreground", weapon.progressSprite},
          {"Intro/LabelProperty/JiaoBiao", weapon.attrIcon}})
    {
        UIUtility::Find<Sprite>(left, path)->SetSpriteName(sprite);
    }
    GameUtil::LoadHeadIcon(UIUtility::Find<Picture>(left, "MagicWeaponItemSmall/icon"), weapon.icon);
    UIUtility::Find<engine::Slider>(left, "MagicWeaponItemSmall/Progress Bar")->SetValue(weapon.progress);
    // An empty text leaves the label alone, so a text from an earlier Draw stays too.
    if (!weapon.quickForgeText.empty())
    {
        Find<Label>("offset/Right/BtnQuickForge/Label")->SetText(weapon.quickForgeText);
    }
    GameUtil::DisableButton(Find<Button>("offset/Right/BtnQuickForge"), weapon.isQuickForgeDisabled);
    GameUtil::DisableButton(Find<Button>("offset/Right/BtnForge"), weapon.isForgeDisabled);
}

void UIMagicWeaponForgeView::SetForgeBtnClickAction(std::function<void()> action) const
{
    OnClick("offset/Right/BtnForge", std::move(action));
}

void UIMagicWeaponForgeView::SetQuickForgeBtnClickAction(std::function<void()> action) const
{
    OnClick("offset/Right/BtnQuickForge", std::move(action));
}

// --- the materials

void UIMagicWeaponForgeView::SetForgeMaterials(const std::vector<std::shared_ptr<tagItemData>>& materials) const
{
    for (size_t i = 0; i < materials.size(); ++i)
    {
        SceneObject& cell = MagicCells::GetOrMake(*Find(ForgeMaterials), "Item" + std::to_string(i),
                                                  PartRewardItem::GetPartItemTemplate(), Id);
        // A reused cell may have been hidden by an earlier, shorter list.
        cell.SetActive(true);
        auto* const item = cell.GetOrAdd<PartRewardItem>();
        item->SetData(materials[i], false, false, false, true);
        // Nothing has been chosen yet, so there is nothing to take back; RefreshClickMaterialInfo
        // can bring the button up later.
        item->SetReduceShow(false);
        // Binding is repeated for reused cells, or they would go on reporting the id of their
        // former stack.
        BindMaterial(*item, materials[i]->id);
    }
    UITableExtension::HideFrom(*Find(ForgeMaterials), materials.size());
    // Layout waits until the surplus cells are hidden, and the scroll position is reset on the
    // finished grid.
    Find<Grid>(ForgeMaterials)->LayOutNow();
    Find<ScrollView>("offset/Right/ScrollView")->ResetPosition();
}

void UIMagicWeaponForgeView::BindMaterial(PartRewardItem& cell, const std::string& itemId) const
{
    // The id is copied because the handlers outlive this call. The action is looked up at the
    // click, so SetClickAction may come before or after the materials, and without one the click
    // does nothing.
    const auto click = [this, itemId](bool isAdded)
    {
        if (m_clickAction)
        {
            m_clickAction(itemId, isAdded);
        }
    };
    const auto press = [this, itemId](bool isPressed, bool isAdded)
    {
        if (m_pressAction)
        {
            m_pressAction(itemId, isPressed, isAdded);
        }
    };
    // Two lambdas serve four handlers: the item itself reports true for one more, its reduce
    // button false for one less.
    cell.SetItemClickHandler([click] { click(true); });
    cell.SetReduceClickHandler([click] { click(false); });
    cell.SetItemPressHandler([press](bool isPressed) { press(isPressed, true); });
    cell.SetReducePressHandler([press](bool isPressed) { press(isPressed, false); });
}

void UIMagicWeaponForgeView::RefreshClickMaterialInfo(const std::string& itemId, const std::string& count,
                                                      bool showCut) const
{
    for (auto* const cell : Find(ForgeMaterials)->GetAllInSubtree<PartRewardItem>())
    {
        // Each cell needs its item before this runs; SetForgeMaterials sees to that by calling
        // SetData as it makes them. An unknown id changes nothing.
        if (cell->ItemCache()->id == itemId)
        {
            cell->SetReduceShow(showCut);
            cell->SetItemCount(count);
        }
    }
}
