/*
 * Shows a list of bonds, one entry for each, after the opening animation. OnShowView reports the
 * bonds as shown and starts a timer; FetterShowed then fills the grid and reveals the close
 * button. OnHideView undoes both, so the view can be shown again with other bonds.
 */
#include "hero/bonds/FetterActivieView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "hero/bonds/FettersHelper.h"
#include "hero/bonds/PartFettersCell.h"
#include "playerdata/GameData.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(FetterActivieView) {}

namespace
{

constexpr const char* EntryPath = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FetterActive.prefab";
// Names the delayed call, so that OnHideView can cancel it.
constexpr const char* Listing = "listing";

bool IsMissing(const FetterMember& member)
{
    // Members of other kinds are never taken as missing here.
    return member.kind == FetterMember::Kind::Hero && !GameData::Instance().GetRoleDataByModelId(member.id);
}

} // namespace

void FetterActivieView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderEvent = [] {}; // it closes by its button alone
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
}

void FetterActivieView::OnBindViewElements()
{
    buttonClose = Find("closeBt");
    gridContainer = Find<Grid>("Scroll View/Grid");
    scrollView = Find<ScrollView>("Scroll View");
    bgScale = Find<TweenScale>("ZT/BG");
    OnClick("closeBt", [this] { Close(); });
}

void FetterActivieView::OnShowView()
{
    constexpr float Pause = 0.3f;
    for (const auto& bond : fetters)
    {
        // Reported at once and not after the pause, so it is done even if the view is hidden
        // before its entries appear.
        FetterIdChangeMgr::Instance().ShowedInActiveView(bond->FetterId());
    }
    // There is no way to close by hand until the entries are there.
    buttonClose->SetActive(false);
    CallLater(
        bgScale->duration + Pause, [this] { FetterShowed(); }, Listing);
}

void FetterActivieView::OnHideView()
{
    // Otherwise the call could still come and put entries into a hidden view.
    CancelCalls(Listing);
    // The entries are made anew at each showing, and old ones would stand before them.
    GameUtil::DeleteAllChild(gridContainer->Owner());
}

void FetterActivieView::FetterShowed()
{
    buttonClose->SetActive(true);
    for (const auto& bond : fetters)
    {
        AddFetter(*bond);
    }
    // The grid must have its final size before the scroll view goes back to the start.
    gridContainer->LayOutNow();
    scrollView->ResetPosition();
}

void FetterActivieView::AddFetter(const IBaseFetter& bond)
{
    SceneObject* entry =
        UIUtility::AddChildToTarget(gridContainer->Owner(), UIPoolManager::Instance().GetUITemplate(EntryPath, Id));
    if (entry)
    {
        SetFetterInfo(*entry, bond);
        SetFetterDesc(*entry, bond);
    }
}

/// The first two members; empty when the player lacks one of them.
void FetterActivieView::SetFetterInfo(SceneObject& entry, const IBaseFetter& bond)
{
    std::vector<FetterMember> members = bond.Members();
    // Only shortens: a bond with a single member keeps one.
    members.resize(std::min<size_t>(members.size(), 2));
    const bool areThere = std::ranges::none_of(members, IsMissing);
    const char* place = "PART_Head/Hero";
    for (const FetterMember& member : members)
    {
        // The cell is created even when a member is missing; it just isn't filled. One missing
        // hero leaves both cells empty.
        PartFettersCell* cell = PartFettersCell::Create(member.kind, UIUtility::Find<SceneObject>(entry, place), Id);
        if (cell && areThere)
        {
            cell->Show(bond, member.id);
        }
        // The first member goes to "Hero", the next to "Other".
        place = "PART_Head/Other";
    }
}

void FetterActivieView::SetFetterDesc(SceneObject& entry, const IBaseFetter& bond)
{
    using namespace FettersHelper;
    // The title is the bond's name and level; below it the present effect stands in the active
    // colour and that of the next level in grey.
    const auto set = [&entry](const char* path, const std::string& text)
    { UIUtility::Find<Label>(entry, path)->SetText(text); };
    set("Label", fmt::format("{} 等级.{}", bond.FetterName(), bond.FetterLv()));
    set("Bg/table/Label1", Paint(bond.FetterAttrDesc(), ActiveColor));
    set("Bg/table/Label2", Paint(bond.NextFetterDesc(), GrayColor));
    // Laid out after the texts are set, since their length decides how much room the rows take.
    UIUtility::Find<Table>(entry, "Bg/table")->LayOutNow();
}
