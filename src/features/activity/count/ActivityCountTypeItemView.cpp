/*
 * Draws the goals of a whole tab in one list, though they may belong to several activities. On
 * each refresh the goals are paired with their activities, sorted by what the player can do with
 * them, and turned into tiers for the shared list to show.
 */
#include "activity/count/ActivityCountTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivityReward.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIUtility.h"
#include "util/Format.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace
{

/// A goal with the activity that it belongs to.
struct OwnedTier
{
    // Points into the tab's items and doesn't keep them alive, so it serves just while the list is
    // being built.
    const ActivityCountTypeItem* owner;
    ActivityCountTypeItem::SubCfg row;

    bool IsTaken() const { return owner->IsSubItemTaken(row->id); }
    // False sorts before true. With a count of 5, goals of 3 (taken), 5 and 10 come as 5, 10, 3:
    // to claim, not reached, taken. Equal ones go by activity and then by id; the activity's id is
    // compared as text, so "10" comes before "9".
    auto Place() const { return std::tuple(IsTaken(), owner->count < row->awardCount, owner->cfgId, row->id); }
};

std::vector<OwnedTier> TiersOf(const ActivityCountTypeItem& item)
{
    std::vector<OwnedTier> tiers;
    for (auto& row : item.GetAllSubCfgs())
    {
        // A goal is left out when its activity isn't on this tab. The owner is looked up before
        // the row is moved away.
        if (const auto* const owner = item.GetItemById(std::to_string(row->parentCfg)))
        {
            tiers.push_back({owner, std::move(row)});
        }
    }
    std::ranges::sort(tiers, {}, &OwnedTier::Place);
    return tiers;
}

ActivityTier Present(const OwnedTier& tier)
{
    const auto& [owner, row] = tier;
    const auto cfg = owner->Cfg();
    // The claim has copies of the ids and the gift, because the click comes long after the pair of
    // owner and row is gone.
    return {.text = FormatText(row->subTitle, row->awardCount),
            .count = owner->count,
            .needed = row->awardCount,
            .isTaken = tier.IsTaken(),
            .goToType = cfg->goToType,
            .gift = ActivityReward::TextOf(owner->cfgId, cfg->version, row->id, row->awardGift),
            .claim = [activity = owner->cfgId, id = std::to_string(row->id), own = row->awardGift]
            { ActivityMainLogic::SendGainReq(activity, id, own); }};
}

} // namespace

ActivityCountTypeItemView::ActivityCountTypeItemView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::commonContainerTemplatePath)
{
}

void ActivityCountTypeItemView::HideAllSubItem()
{
    m_tiers.Hide();
    ActivityItemView::HideAllSubItem();
}

void ActivityCountTypeItemView::Refresh()
{
    // The head and the countdown belong to the tab's leader; the goals below come from its whole
    // group.
    const auto row = baseItem->Cfg();
    ActivityHead::Show(Title(), *row);
    ActivityHead::CountDown(Title(), baseItem->cfgId, row->version, ActivityUtil::PeriodOf(*row));

    std::vector<ActivityTier> tiers;
    std::ranges::transform(TiersOf(*baseItem), std::back_inserter(tiers), Present);
    m_tiers.Show(*UIUtility::Find(Content(), "offset/ScrollView/Grid"), tiers);
    // Each refresh goes back to the top, where the goals to claim are.
    UIUtility::Find<engine::ScrollView>(Content(), "offset/ScrollView")->ResetPosition();
}
