#pragma once

#include "magic/MagicTables.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace engine
{
class SceneObject;
class Widget;
} // namespace engine
struct MagicCfg;
struct MagicExpCfg;
struct tagItemData;

/// What a weapon's record says of it.
namespace MagicItemExt
{
int32_t GetLevel(const tagItemData& weapon);
/// Within the level.
int32_t GetCurrentExp(const tagItemData& weapon);
} // namespace MagicItemExt

namespace MagictagItemDataExt
{
/// Of a piece that of the weapon which it makes.
int32_t GetAptitude(const tagItemData& weapon);
} // namespace MagictagItemDataExt

/// A skill that a weapon will have once it has become another one.
struct MagicAdvanceData
{
    std::string magicName;
    std::string skillName;
};

/// What all screens of magic weapons go by. Weapons are named by the ids of their records, kinds of them by their
/// items.
namespace MagicUtil
{

using Weapon = std::shared_ptr<tagItemData>;
using Weapons = std::vector<Weapon>;
using TypeRow = MagicTypeCfgHelper::Pointer;
using Row = std::shared_ptr<const MagicCfg>;
using Skill = std::shared_ptr<const SkillCfg>;
using Costs = std::vector<TagItemInfo>;

bool IsPiece(const MagicCfg& row);
/// The row of a weapon or piece; none for none.
Row RowOf(const Weapon& weapon);

/// The only fighting value that the client works out itself. The stage is the uplevel of the weapon's row.
int32_t GetMagicFightValue(int32_t level, int32_t aptitude, int32_t advance);
int32_t GetMagicFightValue(const tagItemData& weapon);

// --- costs

TagItemInfo GetCompseCost(int32_t pieceId);
/// From this level to the next.
Costs GetUpgradeCost(int32_t level);
/// The money comes last.
Costs GetAdvanceCost(int32_t modelId);
Costs GetSmeltCost(int32_t aptitude);
struct InheritCost
{
    TagItemInfo cost;
    int32_t targetToLevel = 0; // what the receiver will have
};
InheritCost GetInheritCost(int32_t sourceLv, int32_t targetLv);
/// The same by the table's rows.
InheritCost GetInheritCost(const TableRows<MagicExpCfg>& levels, int32_t sourceLv, int32_t targetLv);
/// How much the player has of what a cost names.
int64_t GetCostCountOwner(int32_t itemId);
/// The same for an advance: a weapon is never its own material.
int64_t GetMaterialCountOwner(int32_t itemId, const tagItemData& advancing);
/// "1_100,2_5"
Costs GetItemsByString(std::string_view rewards);
/// "1_100;2_5"
Costs GetSmeltItemsByString(std::string_view rewards);

// --- skills

/// None where the table has no such level.
Skill GetActiveSkill(const MagicCfg& row, int32_t level);
/// A skill that lacks the level is there at its first.
std::vector<Skill> GetPassiveSkills(const MagicCfg& row, int32_t level);
std::vector<MagicAdvanceData> GetUnLockSkills(const MagicCfg& row);
int32_t GetPlusAttrValue(const SkillCfg& skill, int32_t aptitude, int32_t level);

// --- the player's weapons. The one that he carries isn't in his bag.

/// None for an unknown id.
Weapon GetMagicByID(const std::string& id);
/// Whether he carries it.
bool CheckMagicBattle(const std::string& id);
MagicType GetMagicTypeByModelID(int32_t modelID);
/// The carried one, pieces that are enough, weapons, other pieces; the best ones first.
Weapons GetUserMagicByType(MagicType type);
bool CheckMagicGeted(int32_t modelId);
/// In their order; only those of which the player has something, if asked for.
std::vector<TypeRow> GetAllMagicType(bool selectNone);
/// What the handbook shows of a type.
std::vector<Row> GetCfgMagicListByType(MagicType type);
/// Those that can take over the weapon's growth.
Weapons GetInheritSelectMagics(const std::string& magicId);
/// The carried weapon, or none in its place, and the best twenty of the others.
Weapons GetCanDressMagic();
/// The ids of all weapons of a kind.
std::set<std::string> GetMagicIds(int32_t modelId);
/// The one that has come since then; empty, with a line in the log, when none has.
std::string GetNewMagic(int32_t modelId, const std::set<std::string>& before);

// --- models

/// Puts a model of 3D into a view, in place of the holder's present one. It is drawn right after the widget and appears
/// at the end of the frame. None when there is no such model.
engine::SceneObject* AddMagicModel(engine::Widget* widget, int32_t modelId, engine::SceneObject& parent, bool clip,
                                   int32_t depth);

} // namespace MagicUtil
