/*
 * Fills an activity page from baseItem: a list of targets and, if isCanGetReward is set, a row of
 * chests over a progress bar. ContentParent runs first and keeps the node that holds both list
 * layouts; Refresh then draws the head, the targets and the chests. Two ActivityTiers serve the
 * two layouts, and one is shown at a time. A click on a chest opens CopyBoxView, from which the
 * claim is sent.
 */
#include "activity/vitality/ActivityVitalityTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/centre/ActivityMainLogic.h"
#include "campaign/CopyBoxView.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "vip/ComGiftCfg.h"

#include <algorithm>

using engine::SceneObject;
using UIUtility::Find;
using UIUtility::SetText;

ActivityVitalityTypeItemView::ActivityVitalityTypeItemView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::activityProgressTemplatePath)
{
}

SceneObject& ActivityVitalityTypeItemView::ContentParent(SceneObject& contentNode)
{
    // ShowTargets uses this node unchecked, so it has to be set before the first Refresh. The
    // page's own content goes under its Progress child.
    m_lists = &contentNode;
    return *Find(contentNode, "Progress");
}

void ActivityVitalityTypeItemView::HideAllSubItem()
{
    m_tiers.Hide();
    m_allTiers.Hide();
    // Hiding may be asked for before ContentParent has set the node, hence the check.
    if (m_lists)
    {
        Find(*m_lists, "ScrollRight")->SetActive(false);
        Find(*m_lists, "ScrollRightAll")->SetActive(false);
    }
    ActivityItemView::HideAllSubItem();
}

void ActivityVitalityTypeItemView::Refresh()
{
    const auto row = baseItem->Cfg();
    ActivityHead::Show(Title(), *row);
    ActivityHead::CountDown(Title(), baseItem->cfgId, row->version, ActivityUtil::PeriodOf(*row));
    ShowTargets();
    // Content holds the chests and the bar, so without chests it is hidden and ShowChests is
    // skipped.
    Content().SetActive(baseItem->isCanGetReward);
    if (baseItem->isCanGetReward)
    {
        ShowChests();
    }
}

void ActivityVitalityTypeItemView::ShowTargets()
{
    const bool hasChests = baseItem->isCanGetReward;
    // Both are hidden first, because isCanGetReward may differ from the last Refresh and the other
    // layout's rows would remain.
    m_tiers.Hide();
    m_allTiers.Hide();
    Find(*m_lists, "ScrollRight")->SetActive(hasChests);
    Find(*m_lists, "ScrollRightAll")->SetActive(!hasChests);
    SceneObject& list = *Find(*m_lists, hasChests ? "ScrollRight" : "ScrollRightAll");
    (hasChests ? m_tiers : m_allTiers)
        .Show(*Find(list, "Grid"), ActivityTargets(*baseItem, ActivityMainLogic::SendGainReqVitalityType));
    Find<engine::ScrollView>(list, "")->ResetPosition();
}

void ActivityVitalityTypeItemView::ShowChests()
{
    auto& chests = baseItem->subBoxItemList;
    // Compares the ids as numbers, since as text "10" would come before "9". This reorders the
    // record's own list.
    std::ranges::stable_sort(chests, {}, [](const Chest& chest) { return ParseInt(chest->cfgId); });
    SceneObject& slots = *Find(Content(), "offset/Table_box");
    // Slots are only added, as copies of the first one, so the prefab must bring at least one.
    // Those beyond the current list are switched off below.
    while (slots.Children().size() < chests.size())
    {
        SceneObject::Copy(*slots.Children().front(), &slots);
    }
    int32_t most = 0;
    for (size_t i = 0; i < slots.Children().size(); ++i)
    {
        slots.Children()[i]->SetActive(i < chests.size());
        if (i < chests.size())
        {
            ShowChest(*slots.Children()[i], chests[i]);
            most = std::max(most, chests[i]->count);
        }
    }
    PlaceChests();
    // The bar is full at the dearest chest: with 60 vitality and chests at 30, 90 and 120 the
    // share is 0.5. The lower bound of 1 prevents a division by zero when there are no chests or
    // all cost nothing.
    const auto share = static_cast<float>(baseItem->activeCount) / static_cast<float>(std::max(most, 1));
    Find<engine::Slider>(Content(), "offset/Progress")->SetValue(most > 0 ? share : 0);
    SetText(Content(), "offset/Label", Text(TextKey::TotalVitality) + std::to_string(baseItem->activeCount));
}

void ActivityVitalityTypeItemView::ShowChest(SceneObject& slot, const Chest& chest) const
{
    const int32_t vitality = baseItem->activeCount;
    Find<engine::Sprite>(slot, "background")->SetSpriteName(chest->taken ? "ect_BaoXiang_02" : "ect_BaoXiang_01");
    // The effect marks a chest that can be taken now: paid for by vitality, and not yet taken.
    Find(slot, "fx_baoxiang")->SetActive(!chest->taken && vitality >= chest->count);
    SetText(slot, "amount", std::to_string(chest->count));
    // The handler shares ownership of the chest and keeps the vitality of this drawing; a later
    // value reaches it through the next Refresh.
    UIUtility::SetClick(slot, {}, [chest, vitality] { OpenChest(chest, vitality); });
}

/// At equal distances, the last one at the bar's end; slots of longer lists before count too.
void ActivityVitalityTypeItemView::PlaceChests() const
{
    const auto& slots = Find(Content(), "offset/Table_box")->Children();
    const float width = Find<engine::Sprite>(Content(), "offset/Progress/bg_progress")->Width();
    const float slotWidth = Find<engine::Sprite>(*slots.front(), "background")->Width();
    for (size_t i = 0; i < slots.size(); ++i)
    {
        // With a width of 400, four slots and a slot width of 50, the positions are 50, 150, 250
        // and 350.
        const float share = static_cast<float>(i + 1) / static_cast<float>(slots.size());
        slots[i]->SetLocalPosition({width * share - slotWidth, 0, 0});
    }
}

void ActivityVitalityTypeItemView::OpenChest(const Chest& chest, int32_t vitality)
{
    const auto fill = [chest, vitality](CopyBoxView& view)
    {
        const auto close = [] { UIManager::Instance().CloseView<CopyBoxView>(); };
        view.SetCloseBtnDelegate(close);
        // The receive button merely closes the box unless the chest can be taken; that case below
        // puts a claim in its place.
        view.SetReceiveBtnDelegate(close);
        // Too little vitality is checked before the taken flag, so it decides when both hold.
        if (chest->count > vitality)
        {
            view.SetCopyBoxClose();
        }
        else if (chest->taken)
        {
            view.SetCopyBoxTaken();
        }
        else
        {
            view.SetCopyBoxCanTake();
            view.SetReceiveBtnDelegate(
                [chest, close]
                {
                    ActivityMainLogic::SendOpenBoxVitalityType(chest->cfgId, chest->giftId);
                    close();
                });
        }
        view.SetTitle(FormatText(ChineseCfgHelper::Instance().GetString("ActivityVitalityRewardTips"), chest->count));
        const auto gift = ComGiftCfgHelper::Instance().GetCfg(chest->giftId);
        // An unknown gift id leaves the box open with an empty list.
        view.UpdateView(gift ? gift->GiftList() : std::vector<GiftCount>());
    };
    UIManager::Instance().OpenView<CopyBoxView>(fill);
}
