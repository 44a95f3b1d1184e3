/*
 * Fills the bond tab with a name line and a card for each bond, and plays the change of those that
 * opened or rose. `OnWake` builds the content from a template, and `UpdateView` refills it for
 * each list of bonds. A change is drawn in two parts: the old state at once, the new one through a
 * delayed call. These calls share one tag, so they can be cancelled together when the content is
 * refilled or hidden.
 */
#include "hero/bonds/HeroFetterPanel.h"

#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "hero/bonds/PartFettersDesc.h"
#include "hero/bonds/PartFettersItem.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "ui/UIUtility.h"
#include "ui/View.h"

using engine::Grid;
using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(HeroFetterPanel) {}

namespace
{

constexpr const char* PanelPath = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FetterPanel.prefab";
constexpr const char* Effects = "effects";

SceneObject* Template(const char* path)
{
    return UIPoolManager::Instance().GetUITemplate(path, ViewID::UI_MainViewNew);
}

} // namespace

void HeroFetterPanel::OnWake()
{
    const auto* view = Owner()->GetAbove<View>(); // whose ground would cover the list
    // If the content can't be made, the references stay empty and `UpdateView` stops at its check
    // of `tableFetter`.
    if (SceneObject* content =
            UIUtility::AddChildToTarget(Owner(), Template(PanelPath), view ? view->ID() : ViewID::Invaild))
    {
        tableDesc = Find<Grid>(*content, "Table");
        tableFetter = Find<Grid>(*content, "Scroll View/Grid");
        scrollView = Find<engine::ScrollView>(*content, "Scroll View");
        labelUnlock = Find<SceneObject>(*content, "UnLock");
    }
}

void HeroFetterPanel::OnDisabled()
{
    // A cancelled call doesn't report its effect as shown, so the change can still be played at a
    // later update.
    CancelCalls(Effects);
}

void HeroFetterPanel::UpdateView(const FetterList& bonds)
{
    if (!IsRunning() || !tableFetter)
    {
        return;
    }
    // Pending calls refer to lines and cards that are about to be filled with other bonds, so they
    // must go first.
    CancelCalls(Effects);
    labelUnlock->SetActive(bonds.empty());

    // Lines are made before cards and remembered in the order of `bonds`, so the card at an index
    // finds the line of the same bond.
    std::vector<PartFettersDesc*> lines;
    UITableExtension::UpdateContainer<PartFettersDesc>(
        tableDesc.Get(), bonds, Template(PartFettersDesc::Path),
        [&lines](const auto& bond, PartFettersDesc& line)
        {
            line.SetName(bond->FetterName());
            lines.push_back(&line);
        },
        true);
    UITableExtension::UpdateContainer<PartFettersItem>(
        tableFetter.Get(), bonds, Template(PartFettersItem::Path),
        [this, &lines](const auto& bond, PartFettersItem& card, int32_t index)
        {
            card.SetFetter(*bond);
            SetFetterColor(bond, *lines[index], card);
        },
        true);
    scrollView->ResetPosition();
}

/// What the player hasn't seen yet shows its state of before, and then changes.
void HeroFetterPanel::SetFetterColor(const std::shared_ptr<const IBaseFetter>& bond, PartFettersDesc& line,
                                     PartFettersItem& card)
{
    constexpr float SecondsBefore = 0.5f;
    // Captures the line and card themselves by reference, so a copy of it still works in the
    // delayed call, as long as both objects exist.
    const auto show = [&line, &card](int32_t level, bool isActive, bool withEffect)
    {
        line.SetLevel(level, isActive, withEffect);
        card.SetLevel(level, isActive, withEffect);
    };
    const int32_t id = bond->FetterId();
    const int32_t level = bond->FetterLv();
    const FetterIdChangeMgr& changes = FetterIdChangeMgr::Instance();
    if (!bond->IsActive())
    {
        return show(0, false, false);
    }
    if (!changes.IsActiveOrUpgradeByNotShowEffect(id))
    {
        return show(level, true, false);
    }
    const bool isNew = changes.IsFirstActiveFetter(id);
    // A new bond starts at level 0 and inactive. One that rose to level 3 starts at 2 and active,
    // then turns to 3 after half a second.
    show(isNew ? 0 : level - 1, !isNew, false);
    CallLater(
        SecondsBefore,
        [show, id, level]
        {
            show(level, true, true);
            // Reported only once the effect starts; until then the change counts as unseen.
            FetterIdChangeMgr::Instance().ShowedEffectInRolePanel(id);
        },
        Effects);
}
