/*
 * Draws the list of chapters and the page of rules. UpdateView takes the records from
 * GroupCopyMapRecordHolder, and each item picks one of four looks by the chapter's state, with a
 * button that differs for leaders and members. Opening or resetting a chapter goes through
 * GroupCopyMapOpenLogic or GroupCopyGoOrResetLogic, which call back to have the list drawn again.
 * Chapters changed that way are noted in GroupCopyEffectIDContainer, flash in the next drawing and
 * are then forgotten.
 */
#include "guild/dungeon/GroupCopyMainView.h"

#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/dungeon/GroupCopyFoundItemView.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/dungeon/GroupCopyMapLogic.h"
#include "guild/dungeon/GroupCopyMapOpenLogic.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyRewardDistView.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

using UIUtility::SetText;

COMPONENT_TYPE(GroupCopyMainView) {}
COMPONENT_TYPE(GroupCopyMapItem) {}
COMPONENT_TYPE(GroupCopyRuleView) {}

namespace
{

/// The server may not have noticed yet that the guild has reached the level.
int32_t StatusOf(const GroupCopyMapRecord& chapter)
{
    const auto guild = GroupBaseDataHolder::Instance().get();
    const bool isOpen = guild && guild->groupLevel >= chapter.unlockLv;
    // Only a locked chapter is ever changed here. With unlockLv 5 and a guild of level 5, LOCKING
    // becomes NOTSTART; at level 4 or without a guild it stays locked, and any other status passes
    // through as it is.
    return chapter.status == GroupCopyCmd::LOCKING && isOpen ? GroupCopyCmd::NOTSTART : chapter.status;
}

/// Draws the list if it is still there.
std::function<void()> Redrawing()
{
    return []
    {
        // The view is looked up when the action runs, not when it is made, since the server's
        // answer may come after the player has closed the list. A captured pointer could be stale
        // by then.
        if (auto* const view = UIManager::Instance().GetView<GroupCopyMainView>())
        {
            view->UpdateView();
        }
    };
}

} // namespace

// --- the list

void GroupCopyMainView::InitViewProperty()
{
    Property().viewType = UIViewType::Normal;
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().colliderEvent = [] {};
}

void GroupCopyMainView::OnBindViewElements()
{
    OnClick("offset/Exit", [this] { Close(); });
    OnClick("offset/Button3", [] { GroupCopyRewardDistLogLogic::Show(); });
    OnClick("offset/WarPrice", [] { GroupCopyRewardDistViewLogic::Show(); });
    OnClick("offset/Rule", GroupCopyRuleLogic::Show);
}

void GroupCopyMainView::OnShowView()
{
    untilHidden += GroupCopyMainLogic::LeaveWithoutGuild();
}

void GroupCopyMainView::UpdateView()
{
    // Handing out loot is for the leader and his assistants. This is asked at every drawing, so a
    // change of rank shows the next time.
    Find("offset/WarPrice")->SetActive(GroupCopyMainLogic::IsGroupCopyAdmin());
    UITableExtension::UpdateContainer<GroupCopyMapItem>(
        Find<Table>("offset/Scroll View/Table"), GroupCopyMapRecordHolder::Instance().GetRecordListWithCfg(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/GuildDungeon/Part_MainViewItem.prefab", Id),
        [](const GroupCopyMapItem::Chapter& chapter, GroupCopyMapItem& item)
        {
            item.Update(chapter);
            // The flash is set for every item, not just for changed ones, so that an item used
            // again for another chapter doesn't keep the flash of the former.
            item.ActiveEffect(GroupCopyEffectIDContainer::Exist(chapter->chaterID));
        },
        true);
    // This must come after the container is filled, as the items ask for their ids while it is.
    // Clearing makes a flash last for one drawing: the next one turns it off unless the chapter
    // has been added again.
    GroupCopyEffectIDContainer::Clear();
}

void GroupCopyMainView::OnHideView()
{
    // Expects a GroupCopyMapItem on every child of the table. The ids are already cleared by then,
    // so a flash turned off here stays off until its chapter changes again.
    for (const SceneObject* const child : Find("offset/Scroll View/Table")->Children())
    {
        child->Get<GroupCopyMapItem>()->ActiveEffect(false);
    }
}

// --- a chapter

void GroupCopyMapItem::Update(const Chapter& chapter)
{
    SetText(*Owner(), "Name", chapter->name);
    UIUtility::Find<engine::Picture>(*Owner(), "Head/Texture")
        ->SetMainTexture(AssetManager::LoadRes<engine::Texture>(chapter->chaterIcon));
    UIUtility::Find(*Owner(), "Shuxing")->SetActive(GroupCopyMainLogic::IsGroupCopyAdmin());
    SetText(*Owner(), "Shuxing", std::to_string(chapter->openCost));

    // The corrected status is used from here on, not chapter->status, so that cover, button and
    // texts agree.
    const int32_t status = StatusOf(*chapter);
    const bool isLocked = status == GroupCopyCmd::LOCKING;
    UIUtility::Find(*Owner(), "Cover")->SetActive(isLocked);
    UIUtility::Find(*Owner(), "Button/Background")->SetActive(!isLocked);
    UIUtility::Find<engine::BoxCollider>(*Owner(), "Button")->SetEnabled(!isLocked);
    // The handler shares ownership of the record and keeps the lock state of this drawing. Each
    // Update replaces it, so an item that gets another chapter doesn't answer for the old one.
    UIUtility::SetClick(*Owner(), "",
                        [chapter, isLocked]
                        {
                            if (!isLocked)
                            {
                                GroupCopyPerhapDropView::Show(chapter);
                            }
                        });
    // ShowFinish takes whatever is not locked, not started or under way, so a new status would
    // look like a passed chapter until it gets a branch here.
    isLocked                           ? ShowLock(chapter)
    : status == GroupCopyCmd::NOTSTART ? ShowNotStart(chapter)
    : status == GroupCopyCmd::ONGOING  ? ShowOnGoing(chapter)
                                       : ShowFinish(chapter);
}

void GroupCopyMapItem::ShowLock(const Chapter& chapter) const
{
    ShowProgress(0, Text(TextKey::ChapterNotOpened));
    ShowReward(*chapter, GroupCopyMainLogic::getRewTipsByHours(chapter->extraRewardTime));
    // The button only names the level and gets an empty action; Update has switched its collider
    // off as well. Taps are answered by the cover instead, which is active only in this state.
    ShowButton(FormatText(Text(TextKey::ChapterOpensAtGuildLevel), chapter->unlockLv), {});
    const std::string reason = FormatText(Text(TextKey::ChapterNeedsGuildLevel), chapter->unlockLv);
    UIUtility::SetClick(*Owner(), "Cover", [reason] { UIMsgTips::Show(reason); });
}

void GroupCopyMapItem::ShowNotStart(const Chapter& chapter) const
{
    ShowProgress(0, Text(TextKey::ChapterNotOpened));
    // No reward clock runs before the start, so the configured hours are shown as a duration.
    // ShowOnGoing has a fixed end in rewardTime and counts down to it.
    ShowReward(*chapter, GroupCopyMainLogic::getRewTipsByHours(chapter->extraRewardTime));
    GroupCopyMainLogic::IsGroupCopyAdmin()
        ? ShowButton(Text(TextKey::OpenChapter),
                     [chapter] { GroupCopyMapOpenLogic::OpenFromList(*chapter, Redrawing()); })
        : ShowButton(Text(TextKey::ViewChapter),
                     [] { UIMsgTips::ShowText(ChineseCfgHelper::Instance().GetString("GroupCopyOpenTips")); });
}

void GroupCopyMapItem::ShowOnGoing(const Chapter& chapter) const
{
    // Progress is a fraction: 0.25 fills a quarter of the bar and is written as a percentage.
    ShowProgress(chapter->progress, FormatText("{0:P}", chapter->progress));
    // The text is empty once rewardTime has passed, and ShowReward then hides the whole reward.
    ShowReward(*chapter, GroupCopyMainLogic::getRewardTipsByServerTime(chapter->rewardTime, true));
    // Leaders first choose between going to the map and resetting, while members go straight to
    // the map.
    GroupCopyMainLogic::IsGroupCopyAdmin()
        ? ShowButton(Text(TextKey::ManageChapter), [chapter] { GroupCopyGoOrResetLogic::Show(chapter, Redrawing()); })
        : ShowButton(Text(TextKey::ViewChapter), [chapter] { GroupCopyMapLogic::Show(chapter->chaterID); });
}

void GroupCopyMapItem::ShowFinish(const Chapter& chapter) const
{
    ShowProgress(1, Text(TextKey::ChapterIsPassed));
    ShowReward(*chapter, GroupCopyMainLogic::getFinishTips(chapter->extraRewardTime));
    GroupCopyMainLogic::IsGroupCopyAdmin()
        ? ShowButton(Text(TextKey::ManageChapter),
                     [chapter] { GroupCopyMapOpenLogic::ResetFromList(*chapter, Redrawing()); })
        : ShowButton(Text(TextKey::ViewChapter), [] { UIMsgTips::ShowText(TextKey::OnlyLeadersReset); });
}

void GroupCopyMapItem::ShowProgress(double progress, const std::string& text) const
{
    UIUtility::Find<engine::ProgressBar>(*Owner(), "Progress Bar")->SetValue(static_cast<float>(progress));
    SetText(*Owner(), "Progress Bar/ProgressDesc", text);
}

void GroupCopyMapItem::ShowReward(const GroupCopyMapRecord& chapter, const std::string& text) const
{
    // The icon and its number lie beneath this object and vanish with it, so they can be filled in
    // either case.
    UIUtility::Find(*Owner(), "Premiums")->SetActive(!text.empty());
    SetText(*Owner(), "Premiums", text);
    SetText(*Owner(), "Premiums/Icon/Number", std::to_string(chapter.extraReward));
}

void GroupCopyMapItem::ShowButton(const std::string& text, std::function<void()> onClick) const
{
    SetText(*Owner(), "Button/Label", text);
    UIUtility::SetClick(*Owner(), "Button", std::move(onClick));
}

void GroupCopyMapItem::ActiveEffect(bool isShown) const
{
    auto* const flash = UIUtility::Find(*Owner(), "Fx_Mainviewitem");
    flash->SetActive(false); // it begins anew
    flash->SetActive(isShown);
}

// --- the rules

void GroupCopyRuleView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
    Find<Label>("offset/Scroll View/Label")->SetText(ChineseCfgHelper::Instance().GetString("GroupCopyRule"));
}
