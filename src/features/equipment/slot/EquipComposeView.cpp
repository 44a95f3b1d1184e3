/*
 * Draws the way in pathList as a row of cells, together with one of two parts: the recipe if the
 * last item has steps to compose, its sources if it has none. OnWake creates both parts and has to
 * run before the other methods, which use them unchecked. Taps go to EquipComposeLogic, which
 * changes pathList and comes back through UpdateView. PlayAction draws a longer way of its own and
 * leaves pathList alone until the animation ends.
 */
#include "equipment/slot/EquipComposeView.h"

#include "campaign/CopyLevelDetailsLogic.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "equipment/ComposeMgr.h"
#include "equipment/slot/EquipComposeLogic.h"
#include "equipment/slot/PartComposeItem.h"
#include "equipment/slot/PartEquipCompose.h"
#include "items/screens/PartEquipGain.h"
#include "net/DataSynHelper.h"
#include "playerdata/UserHolders.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

COMPONENT_TYPE(EquipComposeView) {}

using UIUtility::Find;

void EquipComposeView::OnWake()
{
    engine::SceneObject* const recipe =
        UIPoolManager::Instance().GetUITemplate(PartEquipCompose::Template, ViewID::EquipInfo);
    compose = UIUtility::AddPartToTarget<PartEquipCompose>(Find(*Owner(), "offset/Compose"), recipe);
    compose->mateOnClick = [](int32_t material) { EquipComposeLogic::Instance().MateOnClick(material); };
    gain = Find(*Owner(), "offset/Gain")->Add<PartEquipGain>();
    Owner()->SetLocalPosition({190, -37, 0});
    UIUtility::SetClick(*Owner(), "offset/BtnCompose", [] { EquipComposeLogic::Instance().ComposeOnClick(); });

    // Levels that were swept may bring materials, or be closed now.
    subscriber += UIEventMgr::Register(CopeLevelEvents::StageRemainCountUpdate, [this] { UpdateView(); });
    subscriber += DataSynHelper::WhenSynced<UserGameDataHolder>([this] { UpdateView(); });
}

// The recipe part gets its data only in the branch of UpdateView that has steps, so the cost
// belongs to the last recipe shown.
int32_t EquipComposeView::Cost() const
{
    return compose->Cost();
}

void EquipComposeView::UpdateView()
{
    const int32_t item = EquipComposeLogic::Instance().curId();
    ShowPath(EquipComposeLogic::Instance().pathList);
    const std::vector<int32_t> steps = ComposeMgr::GetComposeIds(item);
    // The two parts exclude each other, and the same test picks the text of the button: for an
    // item without steps it leads back.
    compose->Owner()->SetActive(!steps.empty());
    gain->Owner()->SetActive(steps.empty());
    if (steps.empty())
    {
        gain->SetData(item);
        TxtShow(TextKey::GoBack);
    }
    else
    {
        compose->SetData(item, steps);
        // More than one step means that some materials have to be made before the item itself.
        TxtShow(steps.size() > 1 ? TextKey::ComposeAll : TextKey::Compose);
    }
}

void EquipComposeView::ShowPath(const std::vector<int32_t>& path) const
{
    auto* const grid = Find<engine::Grid>(*Owner(), "offset/Scroll View/Grid");
    // The row is built anew on each call, so cells of an earlier way must go first.
    GameUtil::DeleteAllChild(grid->Owner());
    for (size_t i = 0; i < path.size(); ++i)
    {
        if (PartComposeItem* const cell = PartComposeItem::Create(grid->Owner(), PartComposeItem::PathIcon))
        {
            // Only the last entry is marked, as it is the item that curId returns.
            cell->SetPathItemData(path[i], i + 1 == path.size());
            cell->OnClick = [](int32_t item) { EquipComposeLogic::Instance().PathItemOnClick(item); };
        }
    }
    grid->LayOutNow();
}

void EquipComposeView::TxtShow(TextKey text) const
{
    Find<engine::Label>(*Owner(), "offset/BtnCompose/Label")->SetText(Text(text));
}

void EquipComposeView::PlayAction()
{
    const std::vector<int32_t>& steps = compose->NeedComposeIds();
    // Without a step there is nothing to play, and rbegin() + 1 below would run past the end.
    if (steps.empty())
    {
        return;
    }
    // The deepest step is made first and stands last.
    std::vector<int32_t> path = EquipComposeLogic::Instance().pathList;
    // The last step is the shown item, which already ends the path, so it is left out. Path {1}
    // with steps {3, 2, 1} becomes {1, 2, 3}.
    path.insert(path.end(), steps.rbegin() + 1, steps.rend());
    ShowPath(path);
    // The closure owns its copy of the way and shortens it with each call, from {1, 2, 3} to {1,
    // 2} and so on, while pathList stays as it is.
    compose->ActionComplete = [this, path]() mutable
    {
        path.pop_back();
        ShowPath(path);
    };
    compose->PlayAction(
        [this]
        {
            // This steps back and redraws only if the way has more than one entry. UpdateView
            // covers the equipment itself, whose path stays the same.
            EquipComposeLogic::RefreshComposeList();
            UpdateView();
        });
}
