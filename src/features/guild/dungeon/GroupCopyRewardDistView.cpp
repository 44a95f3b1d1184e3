/*
 * Shows two windows for the loot of the guild's dungeon: what waits to be handed out, and the log
 * of what was. The first is fetched before its window opens and travels as view data, because it
 * comes in an admin reply and not from a record holder. The log window opens at once on what its
 * holder knows and redraws on a sync. Both fill a table from a pooled template, the first with a
 * grid of items nested in each chapter.
 */
#include "guild/dungeon/GroupCopyRewardDistView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "guild/dungeon/ChoseDistMemberView.h"
#include "guild/dungeon/GroupCopyItemIcons.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "net/DataSynHelper.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

using GroupCopyAdmin::ApplyItemData;
using GroupCopyAdmin::ApplyRewardInfo;
using GroupCopyAdmin::ChaterItemData;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GroupCopyRewardDistView) {}
COMPONENT_TYPE(GroupCopyRewardDistLogView) {}

namespace
{

// Sends the request and passes on just the applyinfo part of the reply. The list is a reference
// into that reply, so a caller that needs it later has to copy it.
void AskForLoot(std::function<void(const ApplyRewardInfo&)> show)
{
    NetMsg_GroupCopyAdmin::Send(NetMsg_GroupCopyAdmin::getCommonReqMsg(GroupCopyAdmin::GET_APPLY_REWARD_INFO),
                                [show = std::move(show)](const GroupCopyAdmin::GroupCopyAdminComRspMsg& reply)
                                { show(reply.applyinfo()); });
}

} // namespace

// --- what is there

void GroupCopyRewardDistViewLogic::Show()
{
    SCRIPT_OVERRIDE("GroupCopyRewardDistViewLogic", "Show");
    AskForLoot(
        [](const ApplyRewardInfo& loot) {
            // The window opens only once the reply is there. The list is copied into a shared
            // pointer because the view data outlives this callback.
            UIManager::Instance().ShowView<GroupCopyRewardDistView>(
                {.data = std::make_shared<const ApplyRewardInfo>(loot)});
        });
}

void GroupCopyRewardDistView::OnBindViewElements()
{
    OnClick("closeBtn", [this] { Close(); });
}

void GroupCopyRewardDistView::InitData(const ViewData& data)
{
    const Data loot = Read<Data>(data);
    // Missing data counts as a list without chapters, so the window shows its empty notice.
    UpdateView(loot ? *loot : ApplyRewardInfo());
}

void GroupCopyRewardDistView::OnShowView()
{
    // A sync of the loot records serves only as a signal here: the window shows the admin list,
    // which has to be asked for again. The first drawing is done by InitData, so nothing is drawn
    // at this point.
    untilHidden += DataSynHelper::WhenSynced<DropAndApplyRecordHolder>(
        [view = Ref<GroupCopyRewardDistView>(this)]
        {
            AskForLoot(
                [view](const ApplyRewardInfo& loot)
                {
                    // The reply can come after the window is gone, so the view is held by a Ref
                    // and checked before use.
                    if (view)
                    {
                        view->UpdateView(loot);
                    }
                });
        });
}

void GroupCopyRewardDistView::UpdateView(const ApplyRewardInfo& loot) const
{
    // The notice shows only when there isn't a single chapter; its text is set either way.
    Find("Label")->SetActive(loot.chaterdata().empty());
    Find<Label>("Label")->SetText(ChineseCfgHelper::Instance().GetString("GroupCopyNoPriceItemTips"));
    UITableExtension::UpdateContainer<Widget>(
        Find<Table>("Scroll View/Table"), loot.chaterdata(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/GuildDungeon/Part_FenPeiItem.prefab", Id),
        [time = loot.nexttime()](const ChaterItemData& chapter, const Widget& section)
        { ShowChapter(*section.Owner(), chapter, time); },
        true);
}

void GroupCopyRewardDistView::ShowChapter(SceneObject& section, const ChaterItemData& chapter, int32_t nextTime)
{
    // The reply names a chapter only by id; the title comes from the table. Without a row the
    // title stays blank, but the items are still listed.
    const auto row = GroupCopyMapCfgHelper::Instance().GetCfg(chapter.chaterid());
    SetText(section, "DivideLine/PART_DivideLine", row ? row->name : "");
    UITableExtension::UpdateContainer<Widget>(
        UIUtility::Find<Grid>(section, "Grid"), chapter.itemdata(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/GuildDungeon/Part_Fenpei.prefab", Id),
        [nextTime, id = chapter.chaterid()](const ApplyItemData& item, const Widget& widget)
        {
            SceneObject& cell = *widget.Owner();
            GroupCopyItemIcons::ShowOne(*UIUtility::Find(cell, "item/Item"), item.itemid(), 0.7f);
            SetText(cell, "item/Item/ApplyRoleText/RoleCount", std::to_string(item.applycount()));
            SetText(cell, "item/Item/TimeTips", FormatText(Text(TextKey::HoursToDistribution), nextTime));
            // The click happens long after this drawing, when the message may be gone, so both ids
            // are captured by value.
            UIUtility::SetClick(cell, "item/Btn_Detail",
                                [id, itemId = item.itemid()] { ChoseDistMemberLogic::Chose(id, itemId); });
        },
        true);
}

// --- what was handed out

void GroupCopyRewardDistLogLogic::Show()
{
    SCRIPT_OVERRIDE("GroupCopyRewardDistLogLogic", "Show");
    // The window comes first and shows the log known so far. The reply handler is empty because
    // new entries reach the window through the holder's sync, not through this reply.
    UIManager::Instance().ShowView<GroupCopyRewardDistLogView>();
    NetMsg_GroupCopyCmd::send(NetMsg_GroupCopyCmd::getCmdReqMsg(GroupCopyCmd::GET_DIST_REWARD_LOG), [] {});
}

void GroupCopyRewardDistLogView::OnBindViewElements()
{
    OnClick("offset/Exit", [this] { Close(); });
}

void GroupCopyRewardDistLogView::OnShowView()
{
    updateItemList();
    untilHidden += DataSynHelper::WhenSynced<GroupCopyDistRewardLogHolder>([this] { updateItemList(); });
}

void GroupCopyRewardDistLogView::updateItemList() const
{
    // The records come sorted, the oldest on top. Every sync fills the table anew from the holder,
    // so no list is kept in the view.
    const auto records = GroupCopyDistRewardLogHolder::Instance().getRewardRecord();
    Find("offset/Empty")->SetActive(records.empty());
    UITableExtension::UpdateContainer<Widget>(
        Find<Table>("offset/Scroll View/Table"), records,
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/GuildDungeon/Part_RewardDistLogItem.prefab",
                                                Id),
        [](const std::shared_ptr<DistRewRecordItem>& record, const Widget& widget)
        {
            SceneObject& row = *widget.Owner();
            GroupCopyItemIcons::ShowOne(*UIUtility::Find(row, "Equipment"), record->itemID, 0.7f);
            SetText(row, "Name", Label::Escape(record->roleName));
            SetText(row, "Time", TimeUtil::GetTimeStr(record->captureTime));
            // An entry without a way of getting it is shown as given by the system.
            SetText(row, "DivideStle", record->getType.empty() ? Text(TextKey::GivenBySystem) : record->getType);
        },
        true);
}
