/*
 * Computes a role's attributes and fighting power by adding every source onto one Sheet.
 * AttributesOf starts with the role's table row, adds quality and levels, takes a snapshot as the
 * base, then adds the other sources and takes the total. The order matters, because shares and
 * growth work on what the sheet holds at that moment. PowerFrom instead puts a single source on
 * the bare table row and returns how much the power rises. Nothing here writes to the records; the
 * caller gets the result.
 */
#include "localserver/RoleAttributes.h"

#include "equipment/inlay/InlayCfg.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "localserver/services/Bonds.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/Fashions.h"
#include "localserver/services/FixEquips.h"
#include "localserver/services/Inlays.h"
#include "localserver/services/MagicWeapons.h"
#include "localserver/services/Skills.h"
#include "localserver/services/Spirits.h"
#include "localserver/services/TaoistArts.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/ConfigMgr.h"
#include "tables/Group/GroupSkillCfg.h"
#include "tables/TaoistMagic/TaoistTables.h"
#include "tables/fashion/FashionTables.h"
#include "tables/fighting/FightingWeightCfg.h"
#include "tables/items/AttributeLines.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/RoleTables.h"
#include "tables/role/SkillCfg.h"
#include "util/BeanOperationUtil.h"
#include "util/Numbers.h"

#include <algorithm>

using CONFIG_AttributeLanguage::AttributeLanguageCfg;
using CONFIG_fashion::FashionEffectCfg;
using CONFIG_fashion::FashionQuantityEffectCfg;
using CONFIG_fighting::FightingWeightCfg;
using CONFIG_role::EquipAttachCfg;
using CONFIG_role::RoleCfg;
using CONFIG_TaoistMagic::TaoistMagicCfg;

namespace localserver
{

namespace
{

/// What the tables add. They name one attack, which is that of the role's kind.
struct Sheet : AttrData
{
    // Kept apart from the two kinds of attack until For is called, so a bonus to plain attack
    // needs no knowledge of the role's kind.
    int32_t attack = 0;
    int32_t attackGrowUp = 0;

    template <Record Row>
    void Add(const Row& row, int32_t times = 1)
    {
        BeanOperationUtil::AddFields(RecordTypeOf<Sheet>(), this, RecordTypeOf<Row>(), &row, times);
    }
    AttrData For(const RoleCfg& form) const
    {
        // Works on a copy, so the sheet can go on growing after a snapshot. With 300 attack and 50
        // physiqueAttack, a role of attackType 1 gets 300 more spiritAttack and keeps the 50.
        AttrData data = *this;
        const bool isSpirit = form.attackType == 1;
        (isSpirit ? data.spiritAttack : data.physiqueAttack) += attack;
        (isSpirit ? data.sAttackGrowUp : data.pAttackGrowUp) += attackGrowUp;
        return data;
    }
};
// ChangeAmount finds fields by name through this list, so an attribute that isn't in it or in the
// base's list can't be raised.
RECORD_FIELDS_AND_BASE(Sheet, AttrData, attack, attackGrowUp)

void AddLevels(Sheet& sheet, int32_t levels)
{
    // Callers pass the level less one, so a role of level 1 gains nothing. The growth must already
    // be on the sheet, as what is added later isn't multiplied any more.
    sheet.life += int64_t{levels} * sheet.lifeGrowUp;
    sheet.attack += levels * sheet.attackGrowUp;
    sheet.physiqueDef += levels * sheet.physicqueDefGrowUp;
    sheet.spiritDef += levels * sheet.spiritDefGrowUp;
    // The tables name no growth for these.
    sheet.Add(AttrData{.critical = 10, .toughness = 10, .lifeReceive = 50, .dodge = 10, .hit = 10}, levels);
    // Grows by a tenth of the present amount for each level: 100 becomes 190 after nine levels.
    sheet.attackVampire += levels * sheet.attackVampire / 10; // or it would soon be nothing beside the life
}

/// To what the call makes of the present amount. What no role has is passed over.
template <class Change>
void ChangeAmount(Sheet& sheet, const std::string& attribute, Change change)
{
    if (const RecordField* field = RecordTypeOf<Sheet>().Find(attribute))
    {
        void* amount = field->type->MakeValue(field->In(&sheet));
        // Goes through a real number, so one change serves fields of different number types.
        SetReal(*field->type, amount, change(RealOf(*field->type, amount)));
    }
}

void AddAmount(Sheet& sheet, const std::string& attribute, int32_t amount)
{
    ChangeAmount(sheet, attribute, [amount](auto now) { return now + amount; });
}

/// By so many 10,000ths of what there is so far.
void RaiseBy(Sheet& sheet, const std::string& attribute, int32_t share)
{
    // Shares build on each other: 2000 raised by 500 becomes 2100, and by another 500 it becomes
    // 2205.
    ChangeAmount(sheet, attribute, [share](auto now) { return now + now * share / 10'000.0; });
}

/// Finds attributes by their names for players.
AttributeFinder FinderIn(Tables& tables)
{
    // The finder outlives this call, so it holds the rows itself. A name that no row has gives
    // null.
    return [names = tables.Get<AttributeLanguageCfg>()](const std::string& name)
    {
        const auto found = std::ranges::find(names, name, [](const auto& each) { return each->chinese; });
        return found == names.end() ? nullptr : *found;
    };
}

/// What an item says of itself, such as "生命+120;暴击+15", and so many 10,000ths more.
void AddLines(Sheet& sheet, Tables& tables, const std::string& lines, int32_t bonus = 0)
{
    constexpr int32_t Whole = 10'000;
    for (const auto& [attribute, value] : ReadAttributeLines(lines, FinderIn(tables)))
    {
        // The bonus is cut to a whole number for each line: 120 with a bonus of 2500 gives 150,
        // while 3 stays 3.
        AddAmount(sheet, attribute, value + value * bonus / Whole);
    }
}

/// With the bonus of its attach level.
void AddPiece(Sheet& sheet, Tables& tables, int32_t item, int32_t attachLevel)
{
    const auto row = tables.Get<HeroEquipCfg>(ConfigMgr::Instance().m_HeroEquipCfg).Find(item);
    const auto attached = tables.Get<EquipAttachCfg>().Find(attachLevel);
    // An unknown item adds nothing, and an attach level without a row adds no bonus.
    AddLines(sheet, tables, row ? row->attrDesc : "", attached ? attached->attriPercent : 0);
}

/// The steps that he has taken, each with the equipment that he gave for it.
void AddQuality(Sheet& sheet, Tables& tables, const std::string& quality)
{
    const auto steps = tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg);
    auto step = steps.Find(quality);
    while (step)
    {
        sheet.Add(*step);
        // Walks backwards, as each row only names the one after it. The rows must not form a
        // circle, or the walk wouldn't end.
        const auto before = std::ranges::find(steps, step->id, [](const auto& each) { return each->nextId; });
        step = before == steps.end() ? nullptr : *before;
        if (step)
        {
            // Only the pieces of earlier steps count here. For a role at the third step these are
            // the pieces of the second and the first; what he wears now is added by AddEquipment.
            std::ranges::for_each(PiecesOf(*step), [&](int32_t piece) { AddPiece(sheet, tables, piece, 0); });
        }
    }
}

void AddEquipment(Sheet& sheet, const Player& player, const std::string& role)
{
    for (const EquipItem& piece : EquipmentOf(player, role))
    {
        AddPiece(sheet, player.world.tables, piece.modelId, piece.level);
    }
}

/// What they say of damage counts in fights alone.
void AddSkills(Sheet& sheet, const Player& player, const std::string& role)
{
    for (const SkillItem& skill : SkillsOf(player, role))
    {
        // A skill at level 0 is passed over, and so is one whose id has no row.
        const auto row = skill.level > 0 ? SkillRows(player).Find(skill.skillId) : nullptr;
        AddLines(sheet, player.world.tables, row ? row->attrDesc : "");
    }
}

/// By the attributes' names for players.
void AddNamed(Sheet& sheet, Tables& tables, const std::vector<std::pair<std::string, int32_t>>& attributes,
              void (*add)(Sheet&, const std::string&, int32_t) = AddAmount)
{
    const AttributeFinder find = FinderIn(tables);
    for (const auto& [name, amount] : attributes)
    {
        if (const auto attribute = find(name))
        {
            // The tables name attributes as players read them, while the sheet knows them by id. A
            // name without a row is skipped.
            add(sheet, attribute->id, amount);
        }
    }
}

/// The arts serve everybody alike. Their first levels are what all players have from birth, and count for nothing.
void AddTaoistArts(Sheet& sheet, Player& player)
{
    const AttributeFinder find = FinderIn(player.world.tables);
    const auto arts = player.world.tables.Get<TaoistMagicCfg>();
    for (const auto& [id, level] : player.states.Get<TaoistArts>().levels)
    {
        const auto art = arts.Find(id);
        for (const auto& [name, formula] : art ? art->getFormulaMap() : TaoistMagicCfg::FormulaMap())
        {
            if (const auto attribute = find(name))
            {
                // If a formula gives 10 for each level, an art at level 5 adds 50 - 10 = 40.
                AddAmount(sheet, attribute->id, formula.getValue(level) - formula.getValue(1));
            }
        }
    }
}

/// What he has learnt in his guild serves everybody alike.
void AddGuildSkills(Sheet& sheet, const Player& player)
{
    Tables& tables = player.world.tables;
    const auto learnt = player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id).studySkill;
    for (const auto& level : tables.Get<GroupSkillLevelCfg>(ConfigMgr::Instance().m_GroupSkillLevelCfg))
    {
        const auto skill = learnt.find(std::to_string(level->skillId));
        // Only the row of exactly the learnt level counts. Someone at level 3 gets the text of row
        // 3 and not those of 1 and 2 as well, so each row has to state the whole effect.
        if (skill != learnt.end() && skill->second->level == level->skillLevel)
        {
            AddLines(sheet, tables, level->skillDesc);
        }
    }
}

/// Amounts first, then shares of all that there is.
void AddFixEquips(Sheet& sheet, const Player& player, const std::string& role)
{
    for (const auto& [attribute, value] : FixEquipAttributes(player, role, FixEquipType::Normal))
    {
        AddAmount(sheet, attribute, value);
    }
    // With 1000 life, an amount of 200 and a share of 1000, the result is 1320. The other way
    // round it would be 1300.
    for (const auto& [attribute, value] : FixEquipAttributes(player, role, FixEquipType::Exp))
    {
        RaiseBy(sheet, attribute, value);
    }
}

void AddBonds(Sheet& sheet, const Player& player, const RoleBaseInfo& role)
{
    const BondBonuses bonuses = BondBonusesOf(player, role.modeId);
    AddNamed(sheet, player.world.tables, bonuses.amounts);
    // The amounts are in by now, so the shares raise them too, along with everything that the
    // sheet held before.
    AddNamed(sheet, player.world.tables, bonuses.shares, RaiseBy);
}

void AddBonus(Sheet& sheet, const CONFIG_fashion::FashionBonus& bonus)
{
    // The five are applied in turn, so a share also raises what an earlier one of the same bonus
    // added. A name that the sheet doesn't know changes nothing.
    const auto add = [&sheet](const std::string& attribute, int32_t value, AttrValueType type)
    { type == AttrValueType::Value ? AddAmount(sheet, attribute, value) : RaiseBy(sheet, attribute, value); };
    add(bonus.attrName1, bonus.attrValue1, bonus.attrValueType1);
    add(bonus.attrName2, bonus.attrValue2, bonus.attrValueType2);
    add(bonus.attrName3, bonus.attrValue3, bonus.attrValueType3);
    add(bonus.attrName4, bonus.attrValue4, bonus.attrValueType4);
    add(bonus.attrName5, bonus.attrValue5, bonus.attrValueType5);
}

/// All that he owns serve him, worn or not, and so does the number of his suits.
void AddFashions(Sheet& sheet, const Player& player, const RoleBaseInfo& role)
{
    Tables& tables = player.world.tables;
    const auto effects = tables.Get<FashionEffectCfg>();
    for (const std::string& id : player.records.Ids(DataSyn::FASHION_ITEM))
    {
        const int64_t fashion = player.records.Number(DataSyn::FASHION_ITEM, id, "fashionId");
        // The same fashion can have a row for each career, so both must match.
        const auto effect =
            std::ranges::find_if(effects, [&](const auto& row)
                                 { return row->id == fashion && row->CareerType == eCareerType(role.careerType); });
        if (effect != effects.end())
        {
            AddBonus(sheet, **effect);
        }
    }
    const int32_t suits = SuitsOf(player);
    std::shared_ptr<const FashionQuantityEffectCfg> reached;
    for (const auto& step : tables.Get<FashionQuantityEffectCfg>())
    {
        // Looks for the highest step reached, whatever the order of the rows, and only that one
        // counts. With steps at 2, 4 and 8, five suits bring the bonus for 4.
        if (step->quantity <= suits && (!reached || step->quantity > reached->quantity))
        {
            reached = step;
        }
    }
    if (reached)
    {
        AddBonus(sheet, *reached);
    }
}

/// The gems that he bears, and what they do together.
void AddGems(Sheet& sheet, const Player& player, const RoleBaseInfo& role)
{
    Tables& tables = player.world.tables;
    std::vector<int32_t> levels;
    for (const InlayItem& inlaid : GemsOf(player, role.id))
    {
        if (const auto gem = tables.Get<GemCfg>(ConfigMgr::Instance().m_GemCfg).Find(inlaid.modelId))
        {
            // The levels are gathered first because the extras below are judged by all gems
            // together. A gem without a row counts for neither.
            levels.push_back(gem->gemLevel);
            AddLines(sheet, tables, gem->attrDesc);
        }
    }
    const auto rules = tables.Get<InlayCfg>(ConfigMgr::Instance().m_InlayCfg).Find(role.modeId);
    // A role without rules goes through three default extras instead, so the loop needs no case of
    // its own.
    for (const InlayExtra& extra : rules ? rules->Extras() : std::array<InlayExtra, 3>())
    {
        const InlayExtra::Tier tier = extra.GetExtraAttr(levels);
        AddLines(sheet, tables, tier.enoughtGetExtraAttr ? tier.value : "");
    }
}

int32_t SkillPower(const Player& player, const std::string& role)
{
    int32_t levels = 0;
    for (const SkillItem& skill : SkillsOf(player, role))
    {
        levels += skill.level;
    }
    // The weight is cut to a whole number before it is multiplied. At a weight of 10, skills of
    // levels 3 and 5 give 80.
    return levels * static_cast<int32_t>(player.world.tables.Get<FightingWeightCfg>().Find("14")->weight);
}

/// The arts give everybody both kinds of attack, and his own is the greater one. Enemies strike with either kind, so
/// each defence counts by half. What decides how often blows hit, and how hard, makes a share more of all that.
int32_t PowerOf(const AttrData& data)
{
    // The weaker kind of attack is left out entirely, together with its exemption. If both are
    // equal, the physique one counts.
    const int32_t attack = data.spiritAttack > data.physiqueAttack ? data.spiritAttack + data.exemptSpiritDef
                                                                   : data.physiqueAttack + data.exemptPhysiqueDef;
    const double strength = static_cast<double>(data.life) / 10 + attack + (data.physiqueDef + data.spiritDef) / 2.0;
    const double luck = (data.critical + data.dodge) / 10'000.0 + (data.hit + data.toughness) / 30'000.0;
    // For example, 10,000 life, 550 attack with its exemption and defences of 200 and 100 make a
    // strength of 1000 + 550 + 150 = 1700. With critical and dodge of 500 each and hit and
    // toughness of 1500 each, luck is 0.2 and the power about 2040.
    return ToInt(strength * (1 + luck));
}

void AddSource(Sheet& sheet, PowerSource source, Player& player, const RoleBaseInfo& role)
{
    // Levels use the growth of the bare table row here, without what the quality may add.
    // Equipment includes the quality, because its steps contain the pieces given for them. Bonds,
    // guild skills, fashions and the magic weapon have no source of their own.
    switch (source)
    {
    case PowerSource::Levels:
        return AddLevels(sheet, role.level - 1);
    case PowerSource::Equipment:
        AddQuality(sheet, player.world.tables, role.qualityId);
        return AddEquipment(sheet, player, role.id);
    case PowerSource::Spirits:
        return AddNamed(sheet, player.world.tables, SpiritAttributesOf(player, role.id));
    case PowerSource::TaoistArts:
        return AddTaoistArts(sheet, player);
    case PowerSource::Gems:
        return AddGems(sheet, player, role);
    case PowerSource::FixEquips:
        return AddFixEquips(sheet, player, role.id);
    case PowerSource::Skills:
        return AddSkills(sheet, player, role.id);
    }
}

} // namespace

RoleAttrData AttributesOf(Player& player, const std::string& role)
{
    Tables& tables = player.world.tables;
    const auto base = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
    const auto form = tables.Get<RoleCfg>().Find(base.TemplateId());
    if (!form)
    {
        return player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, role); // as strong as he has been
    }
    RoleAttrData result{.heroId = role};
    Sheet sheet;
    sheet.Add(*form);
    AddQuality(sheet, tables, base.qualityId);
    // Comes after the row and the quality, since it multiplies the growth found on the sheet: with
    // lifeGrowUp at 25, level 11 adds 10 * 25 = 250 life.
    AddLevels(sheet, base.level - 1);
    // The base holds only the row, quality and levels. It must be taken before the first bonus is
    // added.
    result.roleBaseTotalData = sheet.For(*form);
    AddBonds(sheet, player, base); // first, as their shares mustn't raise what the windows of the others promise
    AddSkills(sheet, player, role);
    AddEquipment(sheet, player, role);
    AddNamed(sheet, tables, SpiritAttributesOf(player, role));
    AddTaoistArts(sheet, player);
    AddGuildSkills(sheet, player);
    AddGems(sheet, player, base);
    AddFixEquips(sheet, player, role);
    // Fashions and the magic weapon serve the main role alone; heroes get nothing from them.
    if (role == player.id)
    {
        AddFashions(sheet, player, base);
        AddNamed(sheet, tables, WeaponAttributesOf(player)); // last, as its window promises neither more nor less
    }
    result.totalData = sheet.For(*form);
    // Skill levels count beside the attributes, so they aren't multiplied by luck.
    result.fighting = PowerOf(result.totalData) + SkillPower(player, role);
    return result;
}

int32_t PowerFrom(PowerSource source, Player& player, const std::string& role)
{
    const auto base = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
    const auto form = player.world.tables.Get<RoleCfg>().Find(base.TemplateId());
    if (!form)
    {
        // Without a table row there is nothing to measure against. AttributesOf falls back on the
        // stored record in this case, but that doesn't tell the sources apart.
        return 0;
    }
    Sheet sheet;
    sheet.Add(*form);
    const int32_t before = PowerOf(sheet.For(*form));
    AddSource(sheet, source, player, base);
    // Each source is measured on its own, so the results needn't add up to the fighting power:
    // luck multiplies the whole strength, and shares find less to raise on a bare sheet. For
    // skills the power of their levels is added, as it never stands on the sheet.
    return PowerOf(sheet.For(*form)) - before + (source == PowerSource::Skills ? SkillPower(player, role) : 0);
}

} // namespace localserver
