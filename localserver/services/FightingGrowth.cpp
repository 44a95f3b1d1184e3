/*
 * Leads a player up a ladder of titles, each of which asks for a team strength and some materials.
 * His record holds just the key of the present title; NextTitle derives the following one, and the
 * view, the upgrade and the red point all start from there. FillState builds the full view both
 * for the opening request and for the push after an upgrade. A new player must get title "0"
 * first, which BeginWithFirstTitle sees to.
 */
#include "localserver/Player.h"
#include "localserver/RoleAttributes.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Lineups.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/CellParsers.h"
#include "tables/FightingGrowth/FightingGrowthTables.h"
#include "util/Numbers.h"
#include "welfare/growth/FightUpDataHolder.h"

#include <algorithm>

using namespace FightGrowth;
using CONFIG_FightingGrowth::FightingGrowthTitle;
using CONFIG_FightingGrowth::FightingGrowthWayInfo;

namespace localserver
{

namespace
{

using Title = std::shared_ptr<const FightingGrowthTitle>;

/// The last one of all when the table has lost his.
Title PresentTitle(const Player& player)
{
    // The fallback takes the row at size minus one, so the table needs at least one row.
    const auto growth = player.records.Get<QVUserFightingGrowthData>(DataSyn::FIGHTING_GROWTH_DATA, player.id);
    const auto titles = player.world.tables.Get<FightingGrowthTitle>();
    const Title title = titles.Find(growth.currentTitleKey);
    return title ? title : titles[titles.size() - 1];
}

/// None after the last one.
Title NextTitle(const Player& player)
{
    // Keys are numbers without gaps: "4" is followed by "5". A missing number would end the ladder
    // there, as Find then gives nothing and callers take that for the top.
    const int32_t present = ParseInt(PresentTitle(player)->key);
    return player.world.tables.Get<FightingGrowthTitle>().Find(std::to_string(present + 1));
}

std::vector<std::pair<int32_t, int32_t>> Materials(const FightingGrowthTitle& title)
{
    return ParserExtesion::ParsePairIntList(title.itemRequired, ';', ',');
}

void SetTitle(Player& player, const std::string& title)
{
    player.records.Set(DataSyn::FIGHTING_GROWTH_DATA, player.id, QVUserFightingGrowthData{title});
}

void BeginWithFirstTitle(Player& player)
{
    // Only a missing record is filled, so a title already earned survives each later run.
    if (!player.records.Find(DataSyn::FIGHTING_GROWTH_DATA, player.id))
    {
        SetTitle(player, "0");
    }
}

/// What a role owes to it once the tables have nothing more for him.
int32_t EndOf(PowerSource way)
{
    switch (way)
    {
    case PowerSource::Levels:
        return 19922;
    case PowerSource::Skills:
        return 1371;
    case PowerSource::Equipment:
        return 3519;
    case PowerSource::Spirits:
        return 3271;
    case PowerSource::TaoistArts:
        return 4645;
    case PowerSource::Gems:
        return 5652;
    case PowerSource::FixEquips:
        return 7345;
    }
    // A source without a figure adds nothing to the maximum; FillWay then shows the power reached
    // as the maximum.
    return 0;
}

void FillWay(Player& player, const FightingGrowthWayInfo& row, UserFightingGrowthWaySynData& way)
{
    const auto source = static_cast<PowerSource>(ParseInt(row.key));
    int32_t power = 0;
    int32_t most = 0;
    // Both sums run over the heroes of the "copy" lineup, so the maximum grows with their number:
    // three heroes give Skills 3 * 1371 = 4113.
    for (const EmbattleHeroPosition& place : StoredLineup(player, "copy"))
    {
        power += PowerFrom(source, player, place.id);
        most += EndOf(source);
    }
    way.set_key(row.key);
    way.set_name(row.fightingOrigin);
    way.set_currentfighting(power);
    // The figures in EndOf are fixed, and a lineup may exceed them. Taking the larger one keeps
    // the current power from passing its maximum.
    way.set_maxfighting(std::max(power, most));
    way.set_gototype(row.gotoType);
    for (const std::string_view channel : SplitCell(row.growthWay, ';'))
    {
        way.add_gainway(ParseInt(channel));
    }
}

void FillState(Player& player, UserFightingGrowthSynData& state)
{
    const Title present = PresentTitle(player);
    const Title next = NextTitle(player);
    state.set_userid(player.id);
    state.set_currenttitle(present->key);
    state.set_titleicon(present->fightingIcon);
    state.set_currentupkey(present->key);
    state.set_hasnexttitle(next != nullptr);
    state.set_fightingrequired(next ? next->fightingRequired : 0);
    // At the top there is no next title to dereference, so an empty list stands in and no
    // materials are sent.
    for (const auto& [item, count] : next ? Materials(*next) : std::vector<std::pair<int32_t, int32_t>>())
    {
        UpgradeItemRequired& material = *state.add_upgradeitemrequired();
        material.set_itemcfgid(item);
        material.set_itemcount(count);
    }
    for (const auto& row : player.world.tables.Get<FightingGrowthWayInfo>())
    {
        FillWay(player, *row, *state.add_growthwaydata());
    }
}

void Answer(Player& player, const EmptyMessage&, UserFightingGrowthSynData& reply)
{
    FillState(player, reply);
}

bool IsStrongEnough(const Player& player, const FightingGrowthTitle& title)
{
    // Meeting the requirement exactly is enough. The strength is read from the player's global
    // record and not summed up here.
    return player.records.Number(DataSyn::USER_GLOBAL_DATA_SYN, player.id, "fightingTeam") >= title.fightingRequired;
}

void Upgrade(Player& player, const EmptyMessage&, UpgradeFightingTitleResponse& reply)
{
    const Title next = NextTitle(player);
    // The order matters: PayAll takes the materials, so it may run only once the title exists and
    // the strength suffices. A refusal before it costs him nothing.
    reply.set_success(next && IsStrongEnough(player, *next) && player.PayAll(Materials(*next)));
    if (!reply.success())
    {
        return reply.set_tips("条件不足");
    }
    for (const auto& [item, count] : ParserExtesion::ParsePairIntList(next->rewards, ';', ','))
    {
        player.Give(item, count);
    }
    // The title is stored before FillState runs, because that reads the record again and would
    // otherwise describe the old title and its requirements.
    SetTitle(player, next->key);
    // The client celebrates the title that it knows of when the reply comes.
    UserFightingGrowthSynData state;
    FillState(player, state);
    player.Push(MsgDef::MSG_FIGHTING_PUSH_DATA, state);
}

void UpdateRedPoint(Player& player)
{
    const Title next = NextTitle(player);
    // Asks for the same things as Upgrade but only compares amounts, as showing a red point must
    // not spend anything. A title without materials passes on strength alone, since all_of is true
    // for an empty list.
    const auto isHeld = [&player](const auto& material) { return player.Amount(material.first) >= material.second; };
    player.SetRedPoint(157, next && IsStrongEnough(player, *next) && std::ranges::all_of(Materials(*next), isHeld));
}

} // namespace

void AddFightingGrowth(Services& services)
{
    services.Add(MsgDef::MSG_FIGHTING_GROWTH_REQUEST_UI_DATA, Answer);
    services.Add(MsgDef::MSG_FIGHTING_GROWTH_REQUEST_UPGRADE, Upgrade);
    services.forEveryPlayer.push_back(BeginWithFirstTitle);
    services.onSettle.push_back(UpdateRedPoint);
}

} // namespace localserver
