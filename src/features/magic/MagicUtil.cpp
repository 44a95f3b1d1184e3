/*
 * Works out what the magic screens need to know about weapons from item records and tables: levels
 * and aptitudes, fighting values, prices, counts held and skills. It changes neither the items nor
 * the tables, so the results follow the data at the time of the call. Table cells are read as text
 * by shared helpers, with entries parted by a separator and their two numbers by an underscore.
 * Gaps in the data mostly end in a default, an empty list or a skipped entry, some with a line in
 * the log.
 */
#include "magic/MagicUtil.h"

#include "core/GameDebug.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>

namespace
{

std::optional<int32_t> AttributeOf(const tagItemData& weapon, ItemBag::EItemAttributeType attribute)
{
    // Attributes are kept as text. The result stays optional so that callers can choose their own
    // default: level 1, experience 0, or the aptitude that the row starts with.
    return TryParseInt(weapon.getExtendAttr(attribute).value_or(std::string()));
}

MagicUtil::Costs ReadCosts(std::string_view text, char separator)
{
    MagicUtil::Costs costs;
    for (const std::string_view entry : SplitCell(text, separator))
    {
        const auto parts = SplitCell(entry, '_');
        // With ';' as separator, "805001_5;805002_1" gives five of 805001 and one of 805002.
        // Entries that do not have exactly two parts are left out without a message.
        if (parts.size() == 2)
        {
            costs.push_back({.itemID = ParseInt(parts[0]), .itemNum = ParseInt(parts[1])});
        }
    }
    return costs;
}

MagicUtil::Skill SkillAt(std::string_view skill, int32_t level)
{
    // The skill table has one row for each level of a skill, under a key such as "12_3" for skill
    // 12 at level 3. Null means that there is no such row.
    return SkillCfgHelper::Instance().GetCfg(std::string(skill) + "_" + std::to_string(level));
}

constexpr int32_t PassiveSkills = 5; // as the fighting value counts them, however many a weapon has

/// What a row adds to the fighting value; a missing one is logged.
template <class Helper>
float FightingOf(int32_t key)
{
    const auto row = Helper::Instance().GetCfg(std::to_string(key));
    if (!row)
    {
        GameDebug::LogError("no fighting value of magic weapons for " + std::to_string(key));
        return 0;
    }
    // With 100 for the active skill and 20 for a passive one, this gives 100 + 5 * 20 = 200. It
    // serves both the level and the quality table, whose rows have the same two fields.
    return static_cast<float>(row->activeSkillFighting + PassiveSkills * row->passiveSkillFighting);
}

float CoefficientOf(int32_t aptitude)
{
    const auto row = MagicAptitudeFightingCfgHelper::Instance().GetCfg(std::to_string(aptitude));
    if (!row)
    {
        GameDebug::LogError("no fighting value of magic weapons for the aptitude " + std::to_string(aptitude));
    }
    // A missing coefficient drops the levels' part from the fighting value and leaves the stage's
    // part standing.
    return row ? row->coefficient : 0;
}

} // namespace

int32_t MagicItemExt::GetLevel(const tagItemData& weapon)
{
    return AttributeOf(weapon, ItemBag::Magic_Level).value_or(1);
}

int32_t MagicItemExt::GetCurrentExp(const tagItemData& weapon)
{
    return AttributeOf(weapon, ItemBag::Magic_Exp).value_or(0);
}

int32_t MagictagItemDataExt::GetAptitude(const tagItemData& weapon)
{
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    if (!row)
    {
        return 0;
    }
    if (MagicUtil::IsPiece(*row))
    {
        // Pieces have no aptitude of their own, so they answer with the first aptitude of the
        // weapon they make.
        const auto composed = ItemCfgHelper::getMagicCfg(row->composeItemID);
        return composed ? composed->firstAptitude : 0;
    }
    return AttributeOf(weapon, ItemBag::Magic_Aptitude).value_or(row->firstAptitude);
}

bool MagicUtil::IsPiece(const MagicCfg& row)
{
    return row.magicType == static_cast<int32_t>(eItemMagicType::Piece);
}

MagicUtil::Row MagicUtil::RowOf(const Weapon& weapon)
{
    return weapon ? ItemCfgHelper::getMagicCfg(weapon->modelId) : nullptr;
}

int32_t MagicUtil::GetMagicFightValue(int32_t level, int32_t aptitude, int32_t advance)
{
    const float levels = FightingOf<MagicLevelFightingCfgHelper>(level);
    const float stage = FightingOf<MagicQualityFightingCfgHelper>(advance);
    // The aptitude scales the levels' part but not the stage's: 200 from the level, a coefficient
    // of 1.5 and 50 from the stage make 350. In the default rounding mode halves go to the even
    // number, so 350.5 becomes 350 and 351.5 becomes 352.
    return ToInt(std::nearbyint(levels * CoefficientOf(aptitude) + stage));
}

int32_t MagicUtil::GetMagicFightValue(const tagItemData& weapon)
{
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    return GetMagicFightValue(MagicItemExt::GetLevel(weapon), MagictagItemDataExt::GetAptitude(weapon),
                              row ? row->uplevel : 0);
}

// --- costs

TagItemInfo MagicUtil::GetCompseCost(int32_t pieceId)
{
    const auto row = ItemCfgHelper::getMagicCfg(pieceId);
    // These are the coins alone. The pieces themselves are counted separately by the view.
    return {.itemID = static_cast<int32_t>(eSpecialItemId::Coin), .itemNum = row ? row->composeCostCoin : 0};
}

MagicUtil::Costs MagicUtil::GetUpgradeCost(int32_t level)
{
    const auto row = ItemCfgHelper::getMagicExpCfg(level);
    return row ? GetSmeltItemsByString(row->goodsId) : Costs();
}

MagicUtil::Costs MagicUtil::GetAdvanceCost(int32_t modelId)
{
    const auto row = ItemCfgHelper::getMagicCfg(modelId);
    if (!row)
    {
        return {};
    }
    Costs costs = GetItemsByString(row->goods);
    // The money goes to the end, behind the materials, so callers can rely on its place in the
    // list.
    costs.push_back({.itemID = row->upMagicMoneyType, .itemNum = row->upMagicCost});
    return costs;
}

MagicUtil::Costs MagicUtil::GetSmeltCost(int32_t aptitude)
{
    const auto row = MagicSmeltMaterialCfgHelper::Instance().GetCfgByAptitude(aptitude);
    return row ? GetSmeltItemsByString(row->goods) : Costs();
}

MagicUtil::InheritCost MagicUtil::GetInheritCost(int32_t sourceLv, int32_t targetLv)
{
    return GetInheritCost(ItemCfgHelper::getMagicExpCfgMap(), sourceLv, targetLv);
}

MagicUtil::InheritCost MagicUtil::GetInheritCost(const TableRows<MagicExpCfg>& levels, int32_t sourceLv,
                                                 int32_t targetLv)
{
    const auto neededAt = [&levels](int32_t level)
    {
        const auto row = levels.Find(level);
        return int64_t{row ? row->exp : 0};
    };
    // The experience in the source's levels is added up and then spent on the target's, level by
    // level. If levels 1 to 3 need 100, 200 and 300, a source at 4 brings 600. A target at 2 pays
    // 200 and 300, reaches 4 and leaves 100 unused. Levels without a row count as 0.
    int64_t experience = 0;
    for (int32_t level = 1; level < sourceLv; ++level)
    {
        experience += neededAt(level);
    }
    int32_t reached = targetLv;
    for (; reached < sourceLv && experience >= neededAt(reached); ++reached)
    {
        experience -= neededAt(reached);
    }
    // The level reached does not exceed the source's, even where the target began above it. The
    // price is taken from the row of this level, and is 0 without one.
    reached = std::min(reached, sourceLv);
    const auto row = levels.Find(reached);
    return {.cost = {.itemID = row ? row->moneyType : 0, .itemNum = row ? row->cost : 0}, .targetToLevel = reached};
}

int64_t MagicUtil::GetCostCountOwner(int32_t itemId)
{
    // Coins and gold are amounts of the main role and not items in the bag, so they must not be
    // looked up by model id.
    switch (static_cast<eSpecialItemId>(itemId))
    {
    case eSpecialItemId::Coin:
        return GameData::MainRole()->Coin();
    case eSpecialItemId::Gold:
        return GameData::MainRole()->Gold();
    default:
        return GameData::Instance().GetItemCountByModelId(itemId);
    }
}

int64_t MagicUtil::GetMaterialCountOwner(int32_t itemId, const tagItemData& advancing)
{
    // A weapon cannot be its own material. If three of a model are counted and one of them is
    // advancing, two remain. Nothing is taken off when CheckMagicBattle holds for the weapon.
    const bool isItselfCounted = itemId == advancing.modelId && !CheckMagicBattle(advancing.id);
    return GetCostCountOwner(itemId) - (isItselfCounted ? 1 : 0);
}

MagicUtil::Costs MagicUtil::GetItemsByString(std::string_view rewards)
{
    return ReadCosts(rewards, ',');
}

MagicUtil::Costs MagicUtil::GetSmeltItemsByString(std::string_view rewards)
{
    // The level and smelting tables part their entries with ';', the goods for advancing with ','.
    // The readers cannot be swapped: read with ',', "805001_5;805002_1" would be one entry of
    // three parts and be left out.
    return ReadCosts(rewards, ';');
}

// --- skills

MagicUtil::Skill MagicUtil::GetActiveSkill(const MagicCfg& row, int32_t level)
{
    return SkillAt(std::to_string(row.skillId), level);
}

std::vector<MagicUtil::Skill> MagicUtil::GetPassiveSkills(const MagicCfg& row, int32_t level)
{
    std::vector<Skill> skills;
    for (const std::string_view id : SplitCell(row.skillId_passive, ','))
    {
        Skill skill = SkillAt(id, level);
        if (!skill)
        {
            GameDebug::Log(FormatText("no passive skill {0} at level {1}", id, level));
            // Without a row for this level the skill is shown as at level 1. One that lacks that
            // row too is dropped, so the result can be shorter than the list in the cell; the
            // order stays.
            skill = SkillAt(id, 1);
        }
        if (skill)
        {
            skills.push_back(std::move(skill));
        }
    }
    return skills;
}

std::vector<MagicAdvanceData> MagicUtil::GetUnLockSkills(const MagicCfg& row)
{
    std::vector<MagicAdvanceData> skills;
    for (const std::string_view entry : SplitCell(row.Skill_UnLock, ','))
    {
        const auto parts = SplitCell(entry, '_');
        // An entry names a skill and the weapon whose advance unlocks it, as in "12_805001". Empty
        // entries are skipped silently, while others that are too short are logged first.
        if (parts.size() < 2)
        {
            if (!entry.empty())
            {
                GameDebug::LogError(FormatText("可解锁技能{0}，的技能解析错误", row.Skill_UnLock));
            }
            continue;
        }
        const Skill skill = SkillAt(parts[0], 1);
        const Row weapon = ItemCfgHelper::getMagicCfg(ParseInt(parts[1]));
        if (skill && weapon)
        {
            // The text shown as the skill's name is taken from its description, read at level 1.
            skills.push_back({.magicName = weapon->name, .skillName = skill->desc});
            continue;
        }
        // If both rows are missing, the message names the skill.
        GameDebug::LogError(skill ? FormatText("可解锁技能{0}，的法宝{1}配置为空", row.Skill_UnLock, parts[1])
                                  : FormatText("可解锁技能{0}，的技能{1}配置为空", row.Skill_UnLock, parts[0]));
    }
    return skills;
}

int32_t MagicUtil::GetPlusAttrValue(const SkillCfg& skill, int32_t aptitude, int32_t level)
{
    return MagicAptitudeHelper::Instance().GetSkillPlus(skill, aptitude, level);
}
