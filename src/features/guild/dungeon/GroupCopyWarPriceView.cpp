/*
 * Lets a member apply for one item of a chapter's loot or withdraw from it. LootOf joins the
 * table's items with the synced drops and applicants, and the window as well as Apply and Withdraw
 * build on its result. A wish goes to the server without changing anything here; the window
 * redraws when DropAndApplyRecordHolder is synced. The player's place does double duty: 0 means
 * not applied, and from 1 on it is the rank in the queue.
 */
#include "guild/dungeon/GroupCopyWarPriceView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Layout.h"
#include "guild/dungeon/GroupCopyItemIcons.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>
#include <numeric>

using Loot = GroupCopyWarPriceViewLogic::Loot;

COMPONENT_TYPE(GroupCopyWarPriceView) {}

namespace
{

std::string ItemName(int32_t item)
{
    const auto row = ItemCfgHelper::GetConfig(item);
    return row ? row->name : "";
}

// Takes the applicants by value, since sorting must not reorder the caller's list. Places count
// from 1, the earliest first: if the player applied at 30 and others at 10 and 20, the place is 3.
// Without the player among them it is 0.
int32_t PlaceOf(std::vector<ApplyInfo> applicants)
{
    std::ranges::stable_sort(applicants, {}, &ApplyInfo::applyTime);
    const auto self =
        std::ranges::find_if(applicants, [](const ApplyInfo& each) { return GameData::IsMainRole(each.roleID); });
    return self == applicants.end() ? 0 : static_cast<int32_t>(self - applicants.begin()) + 1;
}

/// For what the player applies in the chapter; the item is 0 for nothing.
Loot AppliedFor(const std::string& chapter)
{
    Loot applied;
    for (const Loot& loot : GroupCopyWarPriceViewLogic::LootOf(chapter))
    {
        // A place above 0 marks an item the player has applied for. Should there be several, the
        // last in the table's order wins.
        applied = loot.place > 0 ? loot : applied;
    }
    return applied;
}

// The wish is the command, either to apply or to cancel. The item travels as text, and the reply
// needs no handling because the window follows the sync.
void SendApplyMsg(const std::string& chapter, int32_t item, int32_t wish)
{
    auto request = NetMsg_GroupCopyCmd::getCmdReqMsg(wish);
    request.set_id(chapter);
    request.set_itemid(std::to_string(item));
    NetMsg_GroupCopyCmd::send(request, [] {});
}

std::string QuestionAbout(const Loot& applied)
{
    const std::string name = ItemName(applied.itemID);
    return FormatText(Text(TextKey::AskToGiveUpLoot), name, applied.place, name);
}

/// "掉落4件,你排在第1位"; empty when there is nothing to tell.
std::string TipsOf(const Loot& loot)
{
    std::string text = loot.dropped > 0 ? FormatText(Text(TextKey::LootDropped), loot.dropped) : "";
    // Only an item with neither drops nor applicants has no tip. With 4 dropped and nobody
    // applying, the tip still goes on to name 0 applicants.
    if (loot.applicants == 0 && text.empty())
    {
        return text;
    }
    text += text.empty() ? "" : ",";
    // The player's own place takes precedence over the number of applicants. With 4 dropped and 3
    // others applying, the second part names the 3; once the player is fourth, it names place 4
    // instead.
    return text + (loot.place > 0 ? FormatText(Text(TextKey::YourPlaceForLoot), loot.place)
                                  : FormatText(Text(TextKey::LootApplicants), loot.applicants));
}

} // namespace

void GroupCopyWarPriceViewLogic::ShowView(const std::string& chaterID)
{
    SCRIPT_OVERRIDE("GroupCopyWarPriceViewLogic", "ShowView", chaterID);
    auto request = NetMsg_GroupCopyCmd::getCmdReqMsg(GroupCopyCmd::GET_DROP_APPLY_INFO);
    request.set_id(chaterID);
    // The window opens only when the server has replied, and gets the chapter's id as its data
    // rather than the loot.
    NetMsg_GroupCopyCmd::send(request, [chaterID]
                              { UIManager::Instance().ShowView<GroupCopyWarPriceView>({.data = chaterID}); });
}

std::vector<Loot> GroupCopyWarPriceViewLogic::LootOf(const std::string& chaterID)
{
    const auto row = GroupCopyMapCfgHelper::Instance().GetCfg(chaterID);
    const auto record = DropAndApplyRecordHolder::Instance().getRecord(chaterID);
    // Without a record the map is empty, so the items are still listed, with no drops, applicants
    // or place.
    const auto known = record ? record->daMap : decltype(record->daMap)();
    std::vector<Loot> all;
    // The pieces from SplitCell are views into this string, so it has to live until the loop ends.
    // A chapter without a row has no items.
    const std::string items = row ? row->rewardItems : "";
    for (const std::string_view item : SplitCell(items, ','))
    {
        Loot& loot = all.emplace_back(Loot{.itemID = ParseInt(item)});
        // The map's keys are item ids as text, so 601001 is looked up as "601001".
        if (const auto data = known.find(std::to_string(loot.itemID)); data != known.end())
        {
            // An item can have dropped several times; drops of 3 and 1 make 4.
            loot.dropped = std::accumulate(data->second.dropInfoList.begin(), data->second.dropInfoList.end(), 0,
                                           [](int32_t sum, const DropInfo& drop) { return sum + drop.count; });
            loot.applicants = static_cast<int32_t>(data->second.applyData.size());
            loot.place = PlaceOf(data->second.applyData);
        }
    }
    return all;
}

void GroupCopyWarPriceViewLogic::Apply(const std::string& chaterID, int32_t itemID)
{
    const auto apply = [chaterID, itemID] { SendApplyMsg(chaterID, itemID, GroupCopyCmd::APPLY_WAR_PRICE); };
    const Loot applied = AppliedFor(chaterID);
    // The first application in a chapter is sent at once. Any further one needs the player's
    // consent, since it touches the place already held.
    if (applied.place == 0)
    {
        return apply();
    }
    std::string question = QuestionAbout(applied);
    // For another item the question also explains that a chapter allows one, naming the item held
    // now.
    if (applied.itemID != itemID)
    {
        question += FormatText(Text(TextKey::OneLootPerChapter), ItemName(applied.itemID));
    }
    UIMsgBox::Ask(question, apply);
}

void GroupCopyWarPriceViewLogic::Withdraw(const std::string& chaterID, int32_t itemID)
{
    const Loot applied = AppliedFor(chaterID);
    // Only the item applied for can be given up. With no application the item is 0, so a real item
    // is turned away here too and no request is sent.
    if (applied.itemID != itemID)
    {
        UIMsgTips::Show("申请取消的道具id不正确!,已申请的道具为：" + ItemName(applied.itemID));
        return;
    }
    UIMsgBox::Ask(QuestionAbout(applied),
                  [chaterID, itemID] { SendApplyMsg(chaterID, itemID, GroupCopyCmd::CANCEL_APPLY_ITEM); });
}

// --- the window

void GroupCopyWarPriceView::OnBindViewElements()
{
    OnClick("closeBtn", [this] { Close(); });
}

void GroupCopyWarPriceView::OnShowView()
{
    // Draws what the holder knows already; later syncs then redraw the whole list.
    Refresh();
    untilHidden += DataSynHelper::WhenSynced<DropAndApplyRecordHolder>([this] { Refresh(); });
}

void GroupCopyWarPriceView::Refresh() const
{
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("Scroll View/Grid"), GroupCopyWarPriceViewLogic::LootOf(m_chapter),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/GuildDungeon/Part_AskForEquipment.prefab",
                                                Id),
        [this](const Loot& loot, const Widget& widget)
        {
            SceneObject& row = *widget.Owner();
            GroupCopyItemIcons::ShowOne(*UIUtility::Find(row, "item/Item/Texture"), loot.itemID);
            UIUtility::SetText(row, "item/Item/Name", ItemName(loot.itemID));
            const std::string tips = TipsOf(loot);
            UIUtility::Find(row, "item/Item/Tips")->SetActive(!tips.empty());
            UIUtility::SetText(row, "item/Item/Tips", tips);
            UIUtility::Find(row, "item/Btn_Detail")->SetActive(false);
            // The buttons are named after the state they show: Btn_Apply appears once the player
            // has applied and withdraws, Btn_UnApply appears before that and applies. Exactly one
            // of them is visible in a row.
            UIUtility::Find(row, "item/Btn_Apply")->SetActive(loot.place > 0);
            UIUtility::Find(row, "item/Btn_UnApply")->SetActive(loot.place == 0);
            // Both handlers take the chapter and item by value, as the loot list exists only while
            // the table is being filled.
            UIUtility::SetClick(row, "item/Btn_Apply",
                                [chapter = m_chapter, item = loot.itemID]
                                { GroupCopyWarPriceViewLogic::Withdraw(chapter, item); });
            UIUtility::SetClick(row, "item/Btn_UnApply",
                                [chapter = m_chapter, item = loot.itemID]
                                { GroupCopyWarPriceViewLogic::Apply(chapter, item); });
        },
        true);
}
