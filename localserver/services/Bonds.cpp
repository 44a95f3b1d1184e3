#include "hero/bonds/FetterTables.h"
#include "hero/bonds/FettersHelper.h"
#include "hero/bonds/MagicEquipFetterDataHolder.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "playerdata/HeroFettersDataHolder.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/HeroFetter/HeroFetter.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"

#include <algorithm>
#include <map>
#include <utility>

using CONFIG_HeroFetters::FettersBaseCfg;
using CONFIG_HeroFetters::FettersConditionCfg;
using HeroFetter::HeroFetterNotify;

namespace localserver
{

namespace
{

/// 0 for a hero whom the player lacks.
int32_t StarsOf(const Player& player, int32_t model)
{
    for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        if (player.records.Number(DataSyn::ROLE_BASE_ITEM, role, "modeId") == model)
        {
            return static_cast<int32_t>(player.records.Number(DataSyn::ROLE_BASE_ITEM, role, "starLevel"));
        }
    }
    return 0;
}

/// The bond's step for its member with the fewest stars; 0 while one is missing.
int32_t StepOf(const Player& player, const FettersBaseCfg& bond)
{
    int32_t level = INT32_MAX;
    for (const int32_t member : FettersHelper::ParseStr2List(bond.fettersHeroId))
    {
        level = std::min(level, StarsOf(player, member));
    }
    const std::vector<int32_t> groups = FettersHelper::ParseStr2List(bond.fettersConditions);
    int32_t reached = 0;
    int32_t reachedLevel = 0;
    for (const auto& step : player.world.tables.Get<FettersConditionCfg>())
    {
        if (!groups.empty() && step->conditionId == groups.front() && step->conditionLevel <= level &&
            step->conditionLevel > reachedLevel)
        {
            reached = step->uniqueId;
            reachedLevel = step->conditionLevel;
        }
    }
    return reached;
}

void Note(HeroFetterNotify& notice, int32_t bond, HeroFetter::HeroFetterType type)
{
    HeroFetter::HeroFetterInfo& info = *notice.add_fetterinfo();
    info.set_fetterid(static_cast<uint32_t>(bond));
    info.set_type(type);
}

/// Only changed records go out: the client celebrates whatever is new in them.
void UpdateHeroBonds(Player& player, HeroFetterNotify& notice)
{
    for (const auto& bond : player.world.tables.Get<FettersBaseCfg>())
    {
        const std::string hero = std::to_string(bond->heroModelId);
        auto record = player.records.Get<SynHeroFettersData>(DataSyn::HERO_FETTERS, hero);
        const int32_t step = StepOf(player, *bond);
        if (step != 0 && record.GetMatchFettersId(bond->fettersId) != step)
        {
            record.heroModelId = bond->heroModelId;
            record.openList[bond->fettersId].conditionList = {step};
            player.records.Set(DataSyn::HERO_FETTERS, hero, record);
            Note(notice, bond->fettersId, HeroFetter::HeroFetter);
        }
    }
}

/// The highest level that the player's weapons of this kind have; 0 without one.
int32_t WeaponLevel(const Player& player, int32_t item)
{
    int32_t level = 0;
    for (const std::string& stack : player.records.Ids(DataSyn::USER_ITEM_BAG))
    {
        const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, stack);
        if (weapon.modelId == item)
        {
            level = std::max(level, ParseInt(weapon.getExtendAttr(ItemBag::Magic_Level).value_or("1")));
        }
    }
    return level;
}

/// Each bond of the main role with his weapons, at the last step for which all of them have the level.
void UpdateWeaponBonds(Player& player, HeroFetterNotify& notice)
{
    const int64_t model = player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "modeId");
    const auto table =
        player.world.tables.Get<FetterMagicEquipConditionCfg>(ConfigMgr::Instance().m_FetterMagicEquipConditionCfg);
    std::map<int32_t, int32_t> steps; // by bond
    for (const auto& step : table)
    {
        const auto isReached = [&](int32_t item) { return WeaponLevel(player, item) >= step->SubConditionLv(); };
        if (step->type == FetterMagicEquipCfgType::Magic && step->heroModelID == model &&
            std::ranges::all_of(FettersHelper::ParseStr2List(step->itemModelId), isReached))
        {
            steps[step->subType] = step->uniqueId;
        }
    }
    auto record = player.records.Get<SynMagicEquipFetterData>(DataSyn::MAGICEQUIP_FETTER, player.id);
    const std::vector<int32_t> before = std::exchange(record.fetterIDs, {});
    for (const auto& [bond, step] : steps)
    {
        record.fetterIDs.push_back(step);
        if (std::ranges::find(before, step) == before.end())
        {
            Note(notice, step, HeroFetter::MagicFetter);
        }
    }
    if (record.fetterIDs != before)
    {
        record.id = player.id;
        player.records.Set(DataSyn::MAGICEQUIP_FETTER, player.id, record);
    }
}

void UpdateBonds(Player& player)
{
    HeroFetterNotify notice;
    UpdateHeroBonds(player, notice);
    UpdateWeaponBonds(player, notice);
    if (notice.fetterinfo_size() > 0 && !player.session.expired())
    {
        // The records are there first.
        player.world.after({}, [&player, notice] { player.Push(MsgDef::MSG_FETTER_ACTIVITY_NOTIFY, notice); });
    }
}

void WhenDone(Player& player, const Deed& deed)
{
    const bool isWeapon = deed.kind == Deed::Gain && deed.what / 1000 == 602;
    if (deed.kind == Deed::GainHero || deed.kind == Deed::ReachStar || isWeapon)
    {
        UpdateBonds(player);
    }
}

} // namespace

void AddBonds(Services& services)
{
    services.syncForms[DataSyn::HERO_FETTERS] = SyncForm::ListAtLogin;
    services.syncForms[DataSyn::MAGICEQUIP_FETTER] = SyncForm::AlwaysAsList;
    services.forEveryPlayer.push_back(UpdateBonds);
    services.onDeed.push_back(WhenDone);
}

} // namespace localserver
