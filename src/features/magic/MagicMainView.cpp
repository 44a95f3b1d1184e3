/*
 * Draws the weapon window from the state in MagicMainLogic. Buttons call the logic, which changes
 * its state and calls UpdateView here; that refreshes the right part, the buttons on top and,
 * unless told otherwise, the list on the left. The right side is a part object taken from
 * MagicViewFactory, which gets the chosen weapon's id and a callback that plays the success
 * banner. Two flags in the logic steer a redraw and are put back once used.
 */
#include "magic/MagicMainView.h"

#include "core/AssetManager.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "magic/MagicCells.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicTypeItemComponent.h"
#include "magic/MagicUtil.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "ui/UITableExtension.h"

using engine::Tween;

COMPONENT_TYPE(MagicMainView) {}

namespace
{

constexpr const char* RowTemplate = "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/MagicNew/Part_MagicButton.prefab";
constexpr const char* BannerTemplate =
    "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/MagicNew/Part_MagicSuccess.prefab";

// Ties each part to its button and click handler. Both the binding of clicks and SetBtnState walk
// this table, so a part added here gets its click, its visibility and its light together.
constexpr struct
{
    MagicViewType part;
    const char* button;
    void (MagicMainLogic::*onClick)();
} Parts[] = {
    {MagicViewType::UpgradeView, "BtnUpgrade", &MagicMainLogic::ClickUpgradeBtnEvent},
    {MagicViewType::AdvanceView, "BtnEvolution", &MagicMainLogic::ClickAdvanceBtnEvent},
    {MagicViewType::SmeltView, "BtnMelting", &MagicMainLogic::ClickSmeltBtnEvent},
    {MagicViewType::InheritView, "BtnInherit", &MagicMainLogic::ClickInheritBtnEvent},
};

std::string ButtonPath(const char* button)
{
    return std::string("offset/TopButtonList/") + button;
}

bool IsSmeltingHidden()
{
    constexpr int32_t HidesSmelting = 26;
    return PublicDataCfgHelper::Instance().GetPublicDataValueById(HidesSmelting) == 1;
}

} // namespace

void MagicMainView::OnBindViewElements()
{
    Find("offset/mask")->SetActive(false);
    BindBanner();
    for (const auto& part : Parts)
    {
        // The member pointer is copied into the lambda, which outlives the loop variable.
        OnClick(ButtonPath(part.button), [onClick = part.onClick] { (MagicMainLogic::Instance().*onClick)(); });
    }
    OnClick("offset/BtnPicture", [] { MagicMainLogic::Instance().ClickHandbookBtnEvent(); });
    OnClick("offset/CloseBtn",
            [this]
            {
                MagicMainLogic::Instance().OnClickCloseBtnEvent();
                Close();
            });
}

void MagicMainView::OnShowView()
{
    // Asks the logic rather than drawing directly, so the drawing happens only if the UI manager
    // counts this window as showing.
    MagicMainLogic::Instance().UpdateView();
}

void MagicMainView::OnActive()
{
    MagicMainLogic::Instance().UpdateView();
}

void MagicMainView::OnHideView()
{
    // No part may have been drawn yet, and the banner may have failed to load, so both are
    // checked. Ending the success and hiding the banner keeps a half-played one from still being
    // there when the window is shown again.
    if (m_SelectShowView)
    {
        m_SelectShowView->EndSuccess();
    }
    if (m_SuccessObj)
    {
        m_SuccessObj->SetActive(false);
    }
}

void MagicMainView::ViewWillDestroy()
{
    if (m_SelectShowView)
    {
        // The part is destroyed and let go before the factory is cleared, so the window keeps no
        // reference to it.
        m_SelectShowView->DestroyView();
        m_SelectShowView = nullptr;
    }
    MagicViewFactory::Instance().Clear();
}

void MagicMainView::UpdateView()
{
    UpdateRightView();
    SetBtnState();
    MagicMainLogic& logic = MagicMainLogic::Instance();
    // The flag serves one redraw. It is cleared here, so the next UpdateView draws the list again
    // unless somebody sets it anew.
    if (logic.GetOnlyUpdateRightView())
    {
        logic.SetOnlyUpdateRightView(false);
    }
    else
    {
        UpdateSelectList();
    }
}

// --- the right side

void MagicMainView::UpdateRightView()
{
    const MagicMainLogic& logic = MagicMainLogic::Instance();
    const MagicViewType part = logic.GetSelectViewType();
    // At this point m_SelectShowView is still the old part. Going from upgrade to smelting hides
    // the upgrade part first, and only then is the pointer replaced. On the first draw there is no
    // part to hide.
    if (m_PreShowView != part)
    {
        m_PreShowView = part;
        if (m_SelectShowView)
        {
            m_SelectShowView->HideView();
        }
    }
    m_SelectShowView = MagicViewFactory::Instance().GetView(part);
    if (m_SelectShowView)
    {
        // The callback holds a Ref to the window and tests it before use, so a part that reports
        // its success late does not count on the window still existing.
        m_SelectShowView->ShowSelectMagicView(*Find("offset/RightViewRoot"), logic.GetSelectMagic(),
                                              [view = Ref<const MagicMainView>(this)](const std::string& sprite)
                                              {
                                                  if (view)
                                                  {
                                                      view->FunSuccessAction(sprite);
                                                  }
                                              });
    }
}

void MagicMainView::SetInheritSelectMagic(const std::string& magicId) const
{
    if (m_SelectShowView)
    {
        m_SelectShowView->SetInheritSelectMagic(magicId);
    }
}

void MagicMainView::SetBtnState() const
{
    const MagicMainLogic& logic = MagicMainLogic::Instance();
    const auto row = MagicUtil::RowOf(MagicUtil::GetMagicByID(logic.GetSelectMagic()));
    for (const auto& part : Parts)
    {
        SceneObject* const button = Find(ButtonPath(part.button));
        // Without a row, or for a piece, all the buttons are hidden. The smelting button can also
        // be switched off by the public data table.
        button->SetActive(row && !MagicUtil::IsPiece(*row) &&
                          (part.part != MagicViewType::SmeltView || !IsSmeltingHidden()));
        UIUtility::Find(*button, "Light")->SetActive(part.part == logic.GetSelectViewType());
    }
    // Laid out last, when it is settled which buttons are visible.
    Find<Grid>("offset/TopButtonList")->LayOutNow();
}

// --- the left side

void MagicMainView::UpdateSelectList() const
{
    auto* const table = Find<Table>("offset/LeftButtonList/Scroll View/Table");
    size_t count = 0;
    for (const auto& type : MagicUtil::GetAllMagicType(true))
    {
        // Rows are reused by their numbered names. If five types were listed before and three are
        // now, rows 0 to 2 are filled again and HideFrom gets 3, the number in use, to deal with
        // the rest.
        SceneObject& row =
            MagicCells::GetOrMake(*table->Owner(), "Part_MagicButton_" + std::to_string(count++), RowTemplate, Id);
        row.SetActive(true);
        row.GetOrAdd<MagicTypeItemComponent>()->ShowItem(type);
    }
    UITableExtension::HideFrom(*table->Owner(), count);
    table->LayOutNow();
    MagicMainLogic& logic = MagicMainLogic::Instance();
    if (logic.GetResetLeftScroll())
    {
        Find<ScrollView>("offset/LeftButtonList/Scroll View")->ResetPosition();
    }
    // Going back to the top is the default. Whoever wants to keep the scroll position must pass
    // false before each redraw of the list; a redraw of the right side alone leaves the flag as it
    // is.
    logic.SetResetLeftScroll(true);
}

// --- the banner

void MagicMainView::BindBanner()
{
    m_SuccessObj = AddWidget(BannerTemplate);
    if (!m_SuccessObj)
    {
        return;
    }
    m_SuccessObj->SetActive(false);
    // The banner puts itself away when the tween on "Sign" ends. That tween therefore decides how
    // long the whole banner stays.
    UIUtility::Find<TweenPosition>(*m_SuccessObj, "Sign")
        ->onFinished.Add([banner = m_SuccessObj] { banner->SetActive(false); });
}

void MagicMainView::FunSuccessAction(const std::string& sprite) const
{
    if (!m_SuccessObj)
    {
        return;
    }
    m_SuccessObj->SetActive(true);
    UIUtility::Find<Sprite>(*m_SuccessObj, "Sign")->SetSpriteName(sprite);
    // Every tween is set back before it plays, so a second success during the first starts the
    // banner from the beginning.
    for (Tween* const tween : Tween::Of(*m_SuccessObj))
    {
        tween->ResetToStart();
        tween->PlayForward();
    }
}
