/*
 * Ranks players by the damage they did in a dungeon chapter. Show asks the server, sorts the reply
 * and opens the window only then. InitData takes the first entry as the best and fills a row for
 * each player, which shows the damage as a share of that best. Places and bars both rest on the
 * order made in Show, so the data must not reach the window unsorted.
 */
#include "guild/dungeon/GroupCopyHurtListView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/dungeon/GrowingBar.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "social/ranking/UIRankingView.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"

#include <algorithm>
#include <iterator>
#include <tuple>

using GroupCopyCmd::ArmyHurtStruct;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GroupCopyHurtListView) {}
COMPONENT_TYPE(GroupCopyHurtRankItem) {}

void GroupCopyHurtListViewLogic::Show(const std::string& mapID)
{
    SCRIPT_OVERRIDE("GroupCopyHurtListViewLogic", "Show", mapID);
    auto request = NetMsg_GroupCopyCmd::getCmdReqMsg(GroupCopyCmd::GET_GROUP_HURT_RANK);
    request.set_id(mapID);
    NetMsg_GroupCopyCmd::send(
        request,
        [](const GroupCopyCmd::GroupCopyCmdRspMsg& reply)
        {
            const auto ranking = std::make_shared<GroupCopyCmd::GroupCopyHurtRank>(reply.hurtrank());
            // Most damage first, then the earlier killtime; full ties keep the server's order.
            // Damage of 500 at time 20, 900 at 30 and 500 at 10 becomes 900, then 500 at 10, then
            // 500 at 20.
            std::stable_sort(ranking->mutable_rankdata()->begin(), ranking->mutable_rankdata()->end(),
                             [](const ArmyHurtStruct& a, const ArmyHurtStruct& b)
                             { return std::tuple(-a.damage(), a.killtime()) < std::tuple(-b.damage(), b.killtime()); });
            UIManager::Instance().ShowView<GroupCopyHurtListView>({.data = ranking});
        });
}

void GroupCopyHurtListView::OnBindViewElements()
{
    OnClick("offset/Exit", [this] { Close(); });
}

void GroupCopyHurtListView::InitData(const ViewData& data)
{
    const Data read = Read<Data>(data);
    const auto ranking = read ? *read : GroupCopyCmd::GroupCopyHurtRank();
    const int64_t best = ranking.rankdata().empty() ? 0 : ranking.rankdata(0).damage();
    UITableExtension::UpdateContainer<GroupCopyHurtRankItem>(
        Find<Table>("offset/Scroll View/Table"), ranking.rankdata(),
        UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/GuildDungeon/Part_GroupCopyRankOfHarm.prefab", Id),
        [best](const ArmyHurtStruct& member, GroupCopyHurtRankItem& row, int32_t place)
        { row.UpdateView(member, place, best); },
        true);
}

void GroupCopyHurtRankItem::UpdateView(const ArmyHurtStruct& member, int32_t place, int64_t bestDamage) const
{
    engine::SceneObject& row = *Owner();
    Find<engine::Picture>(row, "Head/Texture")->SetMainTexture(SpriteUtil::GetHeadImageTexture(member.headicon()));
    SpriteUtil::SetHeadFrameImage(Find<engine::Sprite>(row, "Head/Kuang"), member.headframe());
    const bool isOwn = member.rolename() == GameData::MainRole()->Name();
    // Just the name is escaped: the colour tags around it must still work, while brackets inside
    // the name must not.
    SetText(row, "Name",
            FormatText(isOwn ? "[ff0000]{0}[-]" : "[ff07f0]{0}[-]", engine::Label::Escape(member.rolename())));
    SetText(row, "Level", std::to_string(member.lv()));
    SetText(row, "Number", FormatText("{0:###,###}", member.damage()));

    // Places count from 0. The check also guards the index below, so the number of places with a
    // medal follows the length of rankLevelName.
    const bool hasMedal = place < std::ssize(UIRankingView::rankLevelName);
    Find(row, "RankLabel")->SetActive(!hasMedal);
    Find(row, "Sprite")->SetActive(hasMedal);
    SetText(row, "RankLabel", std::to_string(place + 1));
    if (hasMedal)
    {
        Find<engine::Sprite>(row, "Sprite")->SetSpriteName(UIRankingView::rankLevelName[place]);
    }
    // Measured against the best, not the sum: 450 beside a best of 900 fills half the bar. A best
    // of 0 gives 0 instead of a division by zero.
    const float share = bestDamage > 0 ? static_cast<float>(member.damage()) / static_cast<float>(bestDamage) : 0;
    // If the row already has a GrowingBar, GetOrAdd takes that one, so a repeated update doesn't
    // add a second.
    Find(row, "Progress Bar")->GetOrAdd<GrowingBar>()->GrowTo(share, {.step = 0.05f, .seconds = 0.02f});
}
