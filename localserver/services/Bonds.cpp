/*
 * Works out which bonds a player's heroes, weapons and pieces of equipment have reached, stores
 * them as records, tells the client about new ones and turns them into bonuses. Hero bonds have a
 * record for each hero and are looked at again after a deed that changes heroes or stars; the
 * others share one record for the player, which UpdateBondsWithSteps works out anew at every
 * settling. Both ways store the record before they call UpdateAttributes, because BondBonusesOf
 * reads the stored records.
 */
#include "localserver/services/Bonds.h"

#include "equipment/FixNormEquipDataItemHolder.h"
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
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"

#include <algorithm>
#include <map>
#include <set>
#include <utility>

using CONFIG_HeroFetters::FettersBaseCfg;
using CONFIG_HeroFetters::FettersConditionCfg;
using HeroFetter::HeroFetterNotify;

namespace localserver
{

namespace
{

bool IsWeapon(int64_t item)
{
    // Weapons are the models from 602000 to 602999.
    return item / 1000 == 602;
}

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
        // Only the first group named in the bond counts. Members with 5 and 3 stars make the level
        // 3, so of steps for 1, 3 and 4 stars the one for 3 is taken. A missing member makes it 0,
        // and as reachedLevel starts at 0 no step can pass.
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
    std::set<std::string> noted; // several heroes share a bond, each under an id of his own
    for (const auto& bond : player.world.tables.Get<FettersBaseCfg>())
    {
        const std::string hero = std::to_string(bond->heroModelId);
        auto record = player.records.Get<SynHeroFettersData>(DataSyn::HERO_FETTERS, hero);
        const int32_t step = StepOf(player, *bond);
        // A step of 0 leaves the record as it is, so a bond once opened isn't taken back here. An
        // unchanged step is skipped to keep the record from being sent again.
        if (step != 0 && record.GetMatchFettersId(bond->fettersId) != step)
        {
            record.heroModelId = bond->heroModelId;
            record.openList[bond->fettersId].conditionList = {step};
            player.records.Set(DataSyn::HERO_FETTERS, hero, record);
            // The rows of heroes who share a bond have the same conditions cell. Each hero's
            // record is written, but the client hears of the bond once.
            if (noted.insert(bond->fettersConditions).second)
            {
                Note(notice, bond->fettersId, HeroFetter::HeroFetter);
            }
        }
    }
}

/// The highest level of the player's weapons of each kind.
std::map<int32_t, int32_t> HighestWeaponLevels(const Player& player)
{
    std::map<int32_t, int32_t> levels;
    for (const std::string& stack : player.records.Ids(DataSyn::USER_ITEM_BAG))
    {
        if (IsWeapon(player.records.Number(DataSyn::USER_ITEM_BAG, stack, "modelId")))
        {
            const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, stack);
            int32_t& level = levels[weapon.modelId];
            // Of several weapons of one kind the highest level counts, and one without a stored
            // level counts as 1.
            level = std::max(level, ParseInt(weapon.getExtendAttr(ItemBag::Magic_Level).value_or("1")));
        }
    }
    return levels;
}

/// By the hero's model and the kind of the piece: "201001_3".
std::map<std::string, int64_t> StarsOfPieces(const Player& player)
{
    std::map<std::string, int64_t> stars;
    for (const std::string& id : player.records.Ids(DataSyn::FIX_NORM_EQUIP))
    {
        const auto piece = player.records.Get<FixNormEquipDataItem>(DataSyn::FIX_NORM_EQUIP, id);
        // The key is made from the owner's model instead of his id, because the steps in the table
        // name heroes by model.
        const int64_t model = player.records.Number(DataSyn::ROLE_BASE_ITEM, piece.ownerId, "modeId");
        stars[std::to_string(model) + "_" + piece.cfgId] = piece.star;
    }
    return stars;
}

TableRows<FetterMagicEquipConditionCfg> StepRows(const Player& player)
{
    return player.world.tables.Get<FetterMagicEquipConditionCfg>(ConfigMgr::Instance().m_FetterMagicEquipConditionCfg);
}

/// Where the bonds with weapons and with heroes' own equipment stand: the last step of each whose demands are met. The
/// weapons' belong to the main role; a hero's piece needs as many stars as the step's number.
std::vector<int32_t> ReachedSteps(const Player& player, int64_t ownModel)
{
    const auto levels = HighestWeaponLevels(player);
    const auto stars = StarsOfPieces(player);
    const auto amount = [](const auto& amounts, const auto& key)
    {
        const auto found = amounts.find(key);
        // A weapon or piece that he lacks counts as 0, which fails any demand above that.
        return found == amounts.end() ? 0 : found->second;
    };
    const auto isReached = [&](const FetterMagicEquipConditionCfg& step)
    {
        if (step.type == FetterMagicEquipCfgType::FixEquip)
        {
            return amount(stars, std::to_string(step.heroModelID) + "_" + step.itemModelId) >= step.conditionLevel;
        }
        return step.heroModelID == ownModel &&
               std::ranges::all_of(FettersHelper::ParseStr2List(step.itemModelId),
                                   [&](int32_t item) { return amount(levels, item) >= step.SubConditionLv(); });
    };
    std::map<std::pair<FetterMagicEquipCfgType, std::string>, int32_t> steps; // by bond
    for (const auto& step : StepRows(player))
    {
        if (isReached(*step))
        {
            // A later row of the same bond replaces an earlier one, so the table has to list a
            // bond's steps from low to high. With steps 1 and 2 both met, step 2 is what remains.
            steps[{step->type, step->DictKey()}] = step->uniqueId;
        }
    }
    // The map is sorted by bond, so the same steps come out in the same order each time.
    // UpdateBondsWithSteps needs this, as it compares the whole list with the stored one.
    std::vector<int32_t> reached;
    for (const auto& [bond, step] : steps)
    {
        reached.push_back(step);
    }
    return reached;
}

void UpdateHeroBonds(Player& player)
{
    HeroFetterNotify notice;
    UpdateHeroBonds(player, notice);
    if (notice.fetterinfo_size() > 0)
    {
        player.UpdateAttributes();
        // Without a session nobody is there to celebrate; the records and attributes are up to
        // date all the same. The notice is copied into the task, since the local one is gone by
        // the time it runs.
        if (!player.session.expired())
        {
            // After the reply, with which the client would show it at once, before the new hero's scene.
            player.world.after({}, [&player, notice] { player.Push(MsgDef::MSG_FETTER_ACTIVITY_NOTIFY, notice); });
        }
    }
}

/// Whose bonds with weapons have been looked at last.
struct BondsState
{
    // 0 until the first look, which therefore counts as a new career too.
    int64_t model = 0;
};
RECORD_FIELDS(BondsState, model)

void WhenDone(Player& player, const Deed& deed)
{
    // These deeds change what StarsOf finds, and with it the step of a hero bond.
    if (deed.kind == Deed::GainHero || deed.kind == Deed::ReachStar)
    {
        UpdateHeroBonds(player);
    }
}

/// "物理攻击_10;生命_100"
void ReadBonuses(const std::string& cell, std::vector<std::pair<std::string, int32_t>>& bonuses)
{
    for (const std::string_view bonus : SplitCell(cell, ';'))
    {
        // A part that doesn't split into exactly a name and a number is passed over, so an empty
        // cell adds nothing.
        if (const auto parts = SplitCell(bonus, '_'); parts.size() == 2)
        {
            bonuses.emplace_back(parts[0], ParseInt(parts[1]));
        }
    }
}

} // namespace

BondBonuses BondBonusesOf(const Player& player, int32_t model)
{
    BondBonuses bonuses;
    const auto add = [&bonuses](const auto& step)
    {
        ReadBonuses(step.fettersAttrData, bonuses.amounts);
        ReadBonuses(step.fettersPrecentAttrData, bonuses.shares);
    };
    const auto heroSteps = player.world.tables.Get<FettersConditionCfg>();
    const auto bonds = player.records.Get<SynHeroFettersData>(DataSyn::HERO_FETTERS, std::to_string(model));
    for (const auto& [bond, reached] : bonds.openList)
    {
        // The records hold just the ids of steps; the amounts come from the table at the time of
        // asking, and an id that it lacks adds nothing.
        if (const auto step = heroSteps.Find(bonds.GetMatchFettersId(bond)))
        {
            add(*step);
        }
    }
    const auto steps = StepRows(player);
    for (const int32_t reached :
         player.records.Get<SynMagicEquipFetterData>(DataSyn::MAGICEQUIP_FETTER, player.id).fetterIDs)
    {
        // This record covers all of the player's heroes, unlike the ones above, so the steps of
        // other models have to be left out.
        if (const auto step = steps.Find(reached); step && step->heroModelID == model)
        {
            add(*step);
        }
    }
    return bonuses;
}

void UpdateBondsWithSteps(Player& player)
{
    const int64_t model = player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "modeId");
    // A new career has a window of its own: what comes with it isn't celebrated.
    const bool isNewCareer = std::exchange(player.states.Get<BondsState>().model, model) != model;
    auto record = player.records.Get<SynMagicEquipFetterData>(DataSyn::MAGICEQUIP_FETTER, player.id);
    // The record now holds the new steps and before the old ones. Nothing is written or sent if
    // they are equal, which matters because this runs at every settling. The career was noted
    // above, ahead of that return, so a change of career silences just this one look.
    const std::vector<int32_t> before = std::exchange(record.fetterIDs, ReachedSteps(player, model));
    if (record.fetterIDs == before)
    {
        return;
    }
    record.id = player.id;
    player.records.Set(DataSyn::MAGICEQUIP_FETTER, player.id, record);
    player.UpdateAttributes();
    HeroFetterNotify notice;
    const auto table = StepRows(player);
    for (const int32_t id : record.fetterIDs)
    {
        const auto step = table.Find(id);
        const bool isPiece = step->type == FetterMagicEquipCfgType::FixEquip;
        const auto isSameAndAsHigh = [&](int32_t other)
        {
            const auto old = table.Find(other);
            return old && old->type == step->type && old->DictKey() == step->DictKey() &&
                   old->conditionLevel >= step->conditionLevel;
        };
        // A step is announced if its bond had none as high before: going from level 1 to 2 is,
        // falling from 3 to 2 isn't. Pieces belong to heroes, so a new career doesn't silence
        // them.
        if (std::ranges::none_of(before, isSameAndAsHigh) && (isPiece || !isNewCareer))
        {
            Note(notice, id, isPiece ? HeroFetter::FixEquipFetter : HeroFetter::MagicFetter);
        }
    }
    if (notice.fetterinfo_size() > 0)
    {
        player.Push(MsgDef::MSG_FETTER_ACTIVITY_NOTIFY, notice);
    }
}

void AddBonds(Services& services)
{
    services.syncForms[DataSyn::HERO_FETTERS] = SyncForm::ListAtLogin;
    services.syncForms[DataSyn::MAGICEQUIP_FETTER] = SyncForm::AlwaysAsList;
    // The lambda picks the function with one parameter, as two share this name.
    services.forEveryPlayer.push_back([](Player& player) { UpdateHeroBonds(player); });
    services.forEveryPlayer.push_back(UpdateBondsWithSteps);
    services.onDeed.push_back(WhenDone);
    // Levels of weapons and stars of pieces have no deed in WhenDone, so their bonds are looked at
    // whenever things settle.
    services.onSettle.push_back(UpdateBondsWithSteps);
}

} // namespace localserver
