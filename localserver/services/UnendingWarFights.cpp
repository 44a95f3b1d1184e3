/*
 * Turns residents of the world into the holders of war dungeons and sets up the battle against
 * them. WarDungeonsAt ranks the residents by power and builds, for each difficulty with a row in
 * the table, an offer that names its holder by uuid. AgainstHolders later finds that offer in the
 * player's chapter record by its dungeon key, builds both armies afresh with their buffs and notes
 * the key in the player's state. TakeWarFight hands this note out once, so it has to be called
 * after the battle was set up.
 */
#include "localserver/services/UnendingWarFights.h"

#include "battle/BattleEnums.h"
#include "battle/rules/BuffTables.h"
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "magic/MagicUtil.h"
#include "playerdata/MagicFamDataHolder.h"
#include "playerdata/RewardText.h"
#include "playerdata/tagItemData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/FieldTypeHelper.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

namespace localserver
{

namespace
{

// Counted from 1 in the keys, so stage 3 of chapter 2 looks for "203_1", "203_2" and "203_3".
constexpr int32_t Difficulties = 3;

struct UnendingWarFight
{
    // Set by AgainstHolders, emptied by TakeWarFight.
    std::string dungeon;
};
RECORD_FIELDS(UnendingWarFight, dungeon)

// --- who holds the dungeons

/// The weakest first.
std::vector<Player*> ResidentsByPower(const Player& player)
{
    std::vector<Player*> residents = PeopleAround(player);
    std::erase_if(residents, [](const Player* person) { return !IsResident(*person); });
    // Stable, so that residents of equal power keep the order in which PeopleAround gave them.
    std::ranges::stable_sort(residents, {}, [](Player* person) { return ProfileOf(*person).fighting; });
    return residents;
}

/// The first of his lineup.
ArmyInfo FirstOf(Player& holder, size_t fighters)
{
    Places places = StoredLineup(holder, "default");
    // The minimum lets resize do nothing but shorten: a lineup with fewer places would otherwise
    // be filled up with blank ones.
    places.resize(std::min(places.size(), fighters));
    return ArmyOf(holder, places);
}

MagicFamTeamInfo::HeroInfo HeroOf(const ArmyHero& fighter)
{
    const RoleBaseInfo& role = *fighter.roleBaseInfo;
    MagicFamTeamInfo::HeroInfo hero{
        .baseInfo = {
            .level = role.level, .quality = role.qualityId, .star = role.starLevel, .tmpId = role.TemplateId()}};
    for (const auto& skill : fighter.skillList)
    {
        hero.skill.push_back({.skillId = skill->skillId, .skillLevel = skill->level});
    }
    return hero;
}

// Built from the same FirstOf that AgainstHolders uses, so the offer shows the fighters of the
// battle. The power is the sum over these fighters, not that of the holder's profile, and the
// length of the hero list later tells the battle how many to bring.
std::shared_ptr<MagicFamTeamInfo::TeamInfo> TeamOf(Player& holder, size_t fighters)
{
    const ArmyInfo army = FirstOf(holder, fighters);
    const Profile profile = ProfileOf(holder);
    auto team = std::make_shared<MagicFamTeamInfo::TeamInfo>();
    team->magic = army.armyMagic;
    team->vip = profile.vip;
    team->name = profile.userName;
    team->career = profile.career;
    team->headId = profile.headImage;
    team->groupName = profile.groupName;
    team->level = profile.level;
    team->uuid = holder.id;
    const auto add = [&team](const ArmyHero& fighter)
    {
        team->hero.push_back(HeroOf(fighter));
        team->teamFighting += fighter.fighting;
    };
    add(*army.player);
    std::ranges::for_each(army.heroList, [&add](const auto& hero) { add(*hero); });
    return team;
}

/// The table's "3_2" is the third-weakest resident with one hero.
std::shared_ptr<MagicFamTeamInfo::TeamInfo> HoldersOf(const std::vector<Player*>& residents, const std::string& enemy)
{
    const auto parts = SplitCell(enemy, '_');
    // Places count from 1 and are held within the list: with 10 residents, "3_2" takes
    // residents[2] with two fighters, himself included, and "12" takes residents[9] with one.
    // There must be at least one resident.
    const size_t place = std::clamp<size_t>(ParseInt(parts.front()), 1, residents.size());
    return TeamOf(*residents[place - 1], parts.size() > 1 ? ParseInt(parts[1]) : 1);
}

std::vector<TagItemInfo> DropsOf(const DungeonsDataCfg& row)
{
    constexpr int32_t FirstItem = 20; // below it are currencies
    std::vector<TagItemInfo> drops = ParseRewards(row.drop, ',', '~');
    std::erase_if(drops, [](const TagItemInfo& drop) { return drop.itemID < FirstItem; });
    return drops;
}

// --- buffs

/// A battle buff's "|物理攻击_2000;法术攻击_2000" as attributes.
AttrData BonusOf(const Player& player, int32_t buffId)
{
    Tables& tables = player.world.tables;
    const auto buff =
        tables.Get<CONFIG_battle::BufferCfg>("Assets/Config/battle/BufferCfg.csv").Find(std::to_string(buffId));
    const auto parts = SplitCell(buff ? buff->BuffValue : std::string_view(), '|');
    AttrData bonus;
    for (const std::string_view entry : SplitCell(parts.size() > 1 ? parts[1] : std::string_view(), ';'))
    {
        const auto nameAndValue = SplitCell(entry, '_');
        // The table translates the Chinese name into the name of a field: for "物理攻击_2000" the row
        // with that Chinese text gives the id, and the field of that id is set from "2000". The
        // search goes on after a match, and rows whose id is no field of AttrData are passed over.
        for (const auto& attribute : tables.Get<CONFIG_AttributeLanguage::AttributeLanguageCfg>())
        {
            const RecordField* const field = RecordTypeOf<AttrData>().Find(attribute->id);
            if (field && attribute->chinese == nameAndValue.front() && nameAndValue.size() > 1)
            {
                FieldTypeHelper::SetFromCell(*field, &bonus, nameAndValue[1]);
            }
        }
    }
    return bonus;
}

/// With what the keys of a table name.
template <class Row>
void StrengthenBy(const Player& player, const std::string& table, const std::vector<int32_t>& keys, ArmyInfo& army)
{
    const auto rows = player.world.tables.Get<Row>(table);
    for (const int32_t key : keys)
    {
        // A key without a row is passed over; one that is listed twice strengthens twice.
        if (const auto row = rows.Find(std::to_string(key)))
        {
            Strengthen(army, BonusOf(player, row->buffId));
        }
    }
}

// --- the battle

/// The magic weapon of the lineup, in his bag; empty for the one that he carries.
std::string WeaponFor(const Player& player)
{
    const auto lineup = player.records.Get<UserMagicSecretData>(DataSyn::MagicSecretData, player.id).secretArmy;
    const auto parts = SplitCell(lineup, '|');
    // The last two parts are the model and the level: a text that ends in "|1001|5" asks for model
    // 1001 at level 5.
    const int32_t model = parts.size() > 1 ? ParseInt(parts[parts.size() - 2]) : 0;
    if (model == 0)
    {
        return {};
    }
    const auto fits = [&](const std::string& item) // he may have several of its kind: the level tells them apart
    {
        const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, item);
        return weapon.modelId != model ? 0 : MagicItemExt::GetLevel(weapon) != ParseInt(parts.back()) ? 1 : 2;
    };
    const auto items = player.records.Ids(DataSyn::USER_ITEM_BAG);
    // The weapon of the right level scores 2, another of the same model 1, anything else 0. So a
    // weapon whose level has changed since the lineup was stored is still found, and a best score
    // of 0 means that he has none.
    const auto best = std::ranges::max_element(items, {}, fits);
    return best == items.end() || fits(*best) == 0 ? "" : *best;
}

BattleSides AgainstHolders(Player& player, const CopyCfg&, const BattleServer::BattleServerPara& battle)
{
    const MagicChapterInfo chapter = WarChapterOf(player, ParseInt(battle.chapterid()));
    const auto dungeon = std::ranges::find(chapter.selectableDungeons, battle.optpara(), &MSDungeonInfo::dungeonKey);
    // A negative index means that he hasn't chosen yet, and any offered dungeon will do. After
    // that it has to be the chosen one; otherwise the battle gets no sides.
    if (dungeon == chapter.selectableDungeons.end() ||
        (chapter.selectedDungeonIndex >= 0 &&
         chapter.selectedDungeonIndex != dungeon - chapter.selectableDungeons.begin()))
    {
        return {};
    }
    // Found by the uuid in the offer and not by his rank, which may have moved since then.
    Player* const holder = FindPerson(player.world, dungeon->enimyTeam->uuid);
    if (!holder)
    {
        return {};
    }
    ArmyInfo own =
        ArmyOf(player, StoredLineup(player, battle.postypekey(), BattleCommon::MagicSecret), {}, WeaponFor(player));
    StrengthenBy<BuffBonusCfg>(player, ConfigMgr::Instance().m_buffBounsCfg, chapter.selectedBuff, own);
    ArmyInfo enemies = FirstOf(*holder, dungeon->enimyTeam->hero.size());
    StrengthenBy<FabaoBuffCfg>(player, ConfigMgr::Instance().m_fabaoBuffCfg, dungeon->monsterBuff, enemies);
    // Noted after all checks, so a battle that doesn't come about leaves the earlier note as it
    // was.
    player.states.Get<UnendingWarFight>().dungeon = dungeon->dungeonKey;
    return {.type = BattleSceneType::PVP_NORMAL_SERVER, .ours = {own}, .enemies = {enemies}};
}

} // namespace

std::string WarChapterId(const Player& player, int32_t chapter)
{
    return fmt::format("{}_{}", player.id, chapter);
}

MagicChapterInfo WarChapterOf(const Player& player, int32_t chapter)
{
    return player.records.Get<MagicChapterInfo>(DataSyn::MagicChapterData, WarChapterId(player, chapter));
}

std::shared_ptr<const DungeonsDataCfg> WarDungeonOf(const Player& player, const std::string& key)
{
    return player.world.tables.Get<DungeonsDataCfg>(ConfigMgr::Instance().m_dungeonDataCfg).Find(key);
}

std::vector<MSDungeonInfo> WarDungeonsAt(Player& player, int32_t chapter, int32_t stage)
{
    const std::vector<Player*> residents = ResidentsByPower(player);
    const auto buffs = player.world.tables.Get<FabaoBuffCfg>(ConfigMgr::Instance().m_fabaoBuffCfg).ToList();
    std::vector<MSDungeonInfo> dungeons;
    for (int32_t difficulty = 1; difficulty <= Difficulties; ++difficulty)
    {
        // Chapter 2 and stage 3 make 203. Stages have to stay below 100, or they would run into
        // the keys of the next chapter.
        const std::string key = fmt::format("{}_{}", chapter * 100 + stage, difficulty);
        if (const auto row = WarDungeonOf(player, key))
        {
            // The stage alone picks the buff, so its difficulties share one: with 5 buffs, stage 7
            // takes buffs[2].
            dungeons.push_back({.dungeonKey = key,
                                .monsterBuff = {buffs[stage % buffs.size()]->Id},
                                .enimyTeam = HoldersOf(residents, row->enimy),
                                .dropItem = DropsOf(*row)});
        }
    }
    return dungeons;
}

std::string TakeWarFight(Player& player)
{
    // The exchange leaves an empty key behind, so one fight can't be counted twice.
    return std::exchange(player.states.Get<UnendingWarFight>().dungeon, {});
}

void AddUnendingWarFights(Services& services)
{
    services.battles[CopyType::COPY_TYPE_WARFARE] = AgainstHolders;
}

} // namespace localserver
