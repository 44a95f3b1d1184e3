/*
 * Gathers what a battle needs to make a unit: ids, name, place, skills, magic weapon, looks and
 * the FightForce sheet. The source is a role table row, a monster record or an army fighter's
 * record. The two record constructors share TakeOver and then look up a table row for the name and
 * the sheet. Magic is written last, since the sheet has to exist first, and only for the main
 * player.
 */
#include "battle/units/BattleRoleData.h"

#include "battle/units/FightForceFactory.h"
#include "battle/units/MonsterTables.h"
#include "core/GameDebug.h"
#include "fashion/FashionHelperExt.h"
#include "hero/RoleCfgHelper.h"
#include "lineup/ArmyInfoHelper.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/SkillCfg.h"

namespace
{
AttrData AttributesOf(const ArmyHero& fighter)
{
    return fighter.attrData ? *fighter.attrData : AttrData();
}

// The flag is set either way. A weapon that the item table doesn't know is logged and leaves the
// sheet marked as without magic.
void ApplyMagic(FightForce& sheet, const ArmyMagic& magic)
{
    const auto row = ItemCfgHelper::getMagicCfg(magic.modelId);
    sheet.SetMagicState(row != nullptr);
    if (row)
    {
        sheet.SetMagic(row, magic.magicPer);
    }
    else
    {
        GameDebug::LogError("magicCfg == null  magicData.ModelId " + std::to_string(magic.modelId));
    }
}

BattleFashionData BuildFashion(const ArmyFashion* worn)
{
    if (!worn)
    {
        return {};
    }
    FashionUsed set;
    set.SuitId = worn->suitId;
    set.WingId = worn->wingId;
    set.PetId = worn->petId;
    const FashionHelperExt::Wing wing = FashionHelperExt::GetWingModelID(&set);
    const int32_t suit = FashionHelperExt::GetSuitModelIdWithDefault(&set, static_cast<eCareerType>(worn->career),
                                                                     static_cast<eSex>(worn->gender), 0);
    // Suit and Pet both hold a lone int32_t, so the braces must keep the struct's order of Suit,
    // Pet, Wing; swapped, those two would still compile.
    return {{suit}, {FashionHelperExt::GetPetModelId(&set)}, {wing.modelId, wing.actionName}};
}

// One skillId fills all three id fields. Listener ids are split at '|' and empty cells dropped:
// "12||15" gives the two listeners 12 and 15.
std::shared_ptr<SkillItem> CreateSkillItem(const SkillCfg& row, const std::string& skillId, int32_t order)
{
    auto item = std::make_shared<SkillItem>();
    item->id = item->ownerId = item->skillId = skillId;
    item->level = row.level;
    item->order = order;
    item->skillRate = row.skillRate;
    item->extraDamage = row.extraDamage;
    item->skillDamage = row.skillDamage;
    for (const std::string_view listener : SplitCell(row.listenerIds, '|'))
    {
        if (!listener.empty())
        {
            item->skillListeners.emplace_back(listener);
        }
    }
    return item;
}
} // namespace

// A sheet that is passed in stays shared with the caller, so ApplyMagic changes it for both.
BattleRoleData::BattleRoleData(const CONFIG_role::RoleCfg& role, bool isMainPlayer, int32_t position,
                               std::shared_ptr<FightForce> fightForce, const tagMagicData* magic)
    : IsMainPlayer(isMainPlayer), UUID(role.roleId), TemplateID(role.roleId), ModelID(role.modelId), Name(role.name),
      Position(position), SkillItems(CreateSkillItems(RoleCfgHelper::GetAllSkill(role.roleId))),
      MagicData(ArmyInfoHelper::buildMagic(magic)),
      m_FightForce(fightForce ? std::move(fightForce) : FightForceFactory::CreateRoleFightForce(role))
{
    if (MagicData && IsMainPlayer)
    {
        ApplyMagic(*m_FightForce, *MagicData);
    }
}

BattleRoleData::BattleRoleData(const ArmyHero& monster)
{
    // Without base info the unit keeps its defaults, among them the sheet that the header creates,
    // so m_FightForce isn't null.
    if (!monster.roleBaseInfo)
    {
        return;
    }
    TakeOver(monster);
    TemplateID = UUID;
    auto row = MonsterHelper::Instance().GetCfg(UUID);
    if (!row)
    {
        GameDebug::LogError("The monster table lacks " + UUID);
        // With a default row the name and the sheet can still be made below.
        row = std::make_shared<CONFIG_battle::Monster>();
    }
    Name = row->name;
    m_FightForce = FightForceFactory::CreateMonsterFightForce(AttributesOf(monster), *monster.roleBaseInfo,
                                                              monster.curAttrData.get(), *row);
}

BattleRoleData::BattleRoleData(const ArmyHero& hero, bool isMainPlayer, std::shared_ptr<ArmyMagic> magic,
                               const ArmyFashion* fashion)
{
    if (!hero.roleBaseInfo)
    {
        return;
    }
    // Has to come before the row lookup, which goes by the ModelID set here and the star level.
    TakeOver(hero);
    IsMainPlayer = isMainPlayer;
    TemplateID = hero.roleBaseInfo->TemplateId();
    const auto row = RoleCfgHelper::GetByModelIdAndStar(ModelID, hero.roleBaseInfo->starLevel);
    Name = row->name;
    m_FightForce =
        FightForceFactory::CreateRoleFightForce(AttributesOf(hero), *hero.roleBaseInfo, hero.curAttrData.get(), *row);
    FashionData = BuildFashion(fashion);
    MagicData = std::move(magic);
    if (MagicData && IsMainPlayer)
    {
        ApplyMagic(*m_FightForce, *MagicData);
    }
}

// Needs roleBaseInfo, which both callers check first. The list of skills is copied, but its items
// stay shared with the record.
void BattleRoleData::TakeOver(const ArmyHero& fighter)
{
    UUID = fighter.roleBaseInfo->id;
    ModelID = fighter.roleBaseInfo->modeId;
    Position = fighter.position;
    PositionOffset = fighter.PositionOffset();
    SkillItems = fighter.skillList;
}

BattleRoleData::SkillList BattleRoleData::CreateSkillItems(const std::vector<std::string>& skillIds)
{
    SkillList items;
    // The index counts skipped ids as well: {"7", "", "9"} gives orders 0 and 2 if both have rows.
    // An empty id never reaches the table.
    for (size_t i = 0; i < skillIds.size(); ++i)
    {
        if (const auto row = skillIds[i].empty() ? nullptr : SkillCfgHelper::Instance().GetCfg(skillIds[i]))
        {
            items.push_back(CreateSkillItem(*row, skillIds[i], static_cast<int32_t>(i)));
        }
    }
    return items;
}
