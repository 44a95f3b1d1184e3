/*
 * Fills the battle pool in steps, one for each call of Load(), so that no single call does all the
 * work. InitPreLoader() points s_nextStep at the first step, Load() runs the step it points at and
 * moves it on, and LoadFinish() empties it. Model paths are made from model ids, effect paths from
 * names in the skill tables. Both sides must be set before the steps run, since units come from
 * the battle's teams, or from its waves when the enemy has no roles.
 */
#include "battle/flow/BattleObjectPreLoader.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/skills/SkillEffectCfgMgr.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerCreator.h"
#include "core/PathUtil.h"
#include "core/Pools.h"
#include "engine/base/Log.h"
#include "fashion/FashionHelperExt.h"
#include "fashion/FashionMgr.h"
#include "tables/CellParsers.h"
#include "tables/battle/BattleTables.h"
#include "tables/battle/skillEffect.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>

namespace
{

constexpr const char* UnitObject = "Assets/Prefab/Model/Role/Unit.prefab";
constexpr const char* EmptyUnit = "Assets/Prefab/Model/Role/000000.prefab";
constexpr const char* BossRing = "Assets/Prefab/Effect/Common/fx_boss_diquan.prefab";
constexpr const char* RunEffect = "Assets/Prefab/Effect/Common/fx_Run.prefab";
constexpr const char* OverlayEffect = "Assets/Prefab/Effect/Overlay.prefab";
constexpr const char* UnitShowEffect = "Assets/Prefab/Effect/Common/fx_unit_show.prefab";

/// Used here and there in every battle.
constexpr std::array OtherTemplates = {
    "Assets/Prefab/UI/Battle/HUD/TopTextLevel1.prefab",
    "Assets/Prefab/UI/Battle/HUD/TopTextLevel2.prefab",
    "Assets/Prefab/UI/Battle/HUD/HUDRedBar.prefab",
    "Assets/Prefab/UI/Battle/HUD/HUDGreenBar.prefab",
    "Assets/Prefab/Effect/Common/fx_magic_power_receive.prefab",
    "Assets/Prefab/Effect/Common/fx_magic_power_receive_end.prefab",
    "Assets/Prefab/Effect/Common/Flash_Pre.prefab",
    "Assets/Prefab/BattleCamera/BattleEndCamera.prefab",
    "Assets/Prefab/BattleCamera/BattleEndCameraBoss.prefab",
    "Assets/Prefab/BattleCamera/BattleEndCameraArena.prefab",
};

void Preload(const std::string& path, int32_t amount)
{
    Pools::Preload(PoolType::BATTLE_POOL, path, amount);
}

void PreloadModel(int32_t modelId)
{
    Preload(std::string(PathUtil::ROLE_MODEL_PATH) + std::to_string(modelId) + ".prefab", 1);
}

// --- effects

std::string EffectPath(std::string_view name, int32_t modelId)
{
    const std::string folder = "Assets/Prefab/Effect/";
    // A name with Common in it brings its own folder, others lie in that of the model: "fx_a" for
    // model 12 gives "Assets/Prefab/Effect/12/fx_a.prefab", and "Common/fx_a" gives
    // "Assets/Prefab/Effect/Common/fx_a.prefab".
    const bool isShared = name.find("Common") != std::string_view::npos;
    return folder + (isShared ? "" : std::to_string(modelId) + "/") + std::string(name) + ".prefab";
}

// Takes a table cell with names between commas: "T:Common/fx_a,fx_b" loads the shared fx_a and the
// model's own fx_b, one of each.
void PreloadEffects(std::string_view names, int32_t modelId)
{
    for (std::string_view name : SplitCell(names, ','))
    {
        // Marks of whom the effect belongs to.
        if (name.starts_with("T:") || name.starts_with("A:"))
        {
            // Both marks are two characters long and aren't part of the path.
            name.remove_prefix(2);
        }
        // An empty cell or a bare mark would otherwise give a path with no file name before
        // ".prefab".
        if (!name.empty())
        {
            Preload(EffectPath(name, modelId), 1);
        }
    }
}

/// Of a skill's performance; nothing for an unknown one.
void PreloadSkillEffect(const std::string& effectId, int32_t modelId)
{
    if (const SkillEffectRow row = SkillEffectCfgMgr::GetById(effectId))
    {
        for (const std::string* names : {&row->EffectBeginName, &row->EffectFlyName, &row->EffectEndName,
                                         &row->HitEffectName, &row->EffectLoopName, &row->EffectLoopReleaseName})
        {
            PreloadEffects(*names, modelId);
        }
    }
}

// --- units

void PreloadMagic(const ArmyMagic* magic)
{
    // A role may have no magic weapon; then there is nothing to load.
    const auto weapon = magic ? ItemCfgHelper::getMagicCfg(magic->modelId) : nullptr;
    if (!weapon)
    {
        return;
    }
    const auto skill = PlayerCreator::GetSkillCfg(weapon->skillId, magic->level);
    if (!skill)
    {
        engine::Log::Error("[法宝技能ID错误！请检查Magic配置表！]");
        return;
    }
    // Both effects are loaded whatever the camera setting, unlike those of a role's skills, and
    // from the folder of the weapon's model.
    PreloadSkillEffect(skill->skillEffectId, magic->modelId);
    PreloadSkillEffect(skill->skillEffectId2, magic->modelId);
}

void PreloadUnit(const Battle& battle, const BattleRoleData& role)
{
    const int32_t suit = role.FashionData.Suit.modelId;
    // A suit's model replaces the role's own: with suit 30 and ModelID 12 model 30 is loaded, with
    // suit 0 model 12. The skill effects below still come from the folder of ModelID.
    PreloadModel(suit >= 1 ? suit : role.ModelID);
    PreloadMagic(role.MagicData.get());
    // Low settings leave out the skill effects; the model and the magic weapon's effects are
    // loaded by now.
    if (battle.info.LowSetting)
    {
        return;
    }
    const bool isWithCamera = BattleHooks::Instance().areCameraEffectsOn();
    for (const std::shared_ptr<SkillItem>& item : role.SkillItems)
    {
        // Skills at level 0 are passed over, and so are those without a table row.
        const auto skill = item->level > 0 ? SkillCfgHelper::Instance().GetCfg(item->skillId) : nullptr;
        if (skill)
        {
            // One of the two performances is enough, as the camera setting decides which is
            // loaded.
            PreloadSkillEffect(isWithCamera ? skill->skillEffectId : skill->skillEffectId2, role.ModelID);
        }
    }
}

void PreloadMonster(const Battle& battle, const CONFIG_battle::Monster& monster)
{
    PreloadModel(monster.modeId);
    if (battle.info.LowSetting)
    {
        return;
    }
    for (const std::string& skill :
         {monster.Normal, std::to_string(monster.Enter), std::to_string(monster.Die), monster.Skill02, monster.Skill03})
    {
        // Only the part before the first '_' is the effect's id: "5001_2" looks for "5001".
        // Without a '_' find gives npos, and substr keeps the whole text.
        PreloadSkillEffect(skill.substr(0, skill.find('_')), monster.modeId);
    }
}

// --- the steps

void PreInitCfg(Battle&)
{
    CONFIG_battle::monsterAI::Load();
    CONFIG_battle::skillEffect::Load();
    CONFIG_battle::ListenerCfg::Load();
    CONFIG_battle::magicCfg::Load();
}

/// Nothing is left to do here, but the bar counts on it.
void PreInitBattleUnitDatas(Battle&) {}

void PreloadBattleObject(Battle&)
{
    Preload(UnitObject, 10);
    Preload(OverlayEffect, 1);
    Preload(EmptyUnit, 10);
}

void PreLoadBattlePlayers(Battle& battle)
{
    const BattleRoleControl::Team roles = battle.teams.GetOurTeamAllRoleData();
    for (const BattleRoleControl::Role& role : roles)
    {
        PreloadUnit(battle, *role);
    }
    const int32_t pet = FashionHelperExt::GetPetModelId(FashionMgr::GetFashionUsed().get());
    if (pet > 0)
    {
        PreloadModel(pet);
    }
    // One for each role on our side.
    Preload(RunEffect, static_cast<int32_t>(roles.size()));
}

// Loads the enemy's roles, or the monsters of the waves if there are no roles. Both ways count the
// bosses, whose monster row has a type other than 0, so that there is a ring for each: two bosses
// among five monsters load two rings.
void PreLoadBattleEnemy(Battle& battle)
{
    int32_t bosses = 0;
    const BattleRoleControl::Team roles = battle.teams.GetEnemyTeamAllRoleData();
    for (const BattleRoleControl::Role& role : roles)
    {
        PreloadUnit(battle, *role);
        const auto monster = MonsterHelper::Instance().GetCfg(role->TemplateID);
        // Adds 1 for a boss and 0 for others, also for a role whose TemplateID has no monster row.
        bosses += monster && monster->type != 0;
    }
    if (roles.empty())
    {
        // The waves are set up only in this case, and before their monsters are read.
        battle.waves.InitData();
        for (const BattleMonsterData& data : battle.waves.GetAllMonster())
        {
            PreloadMonster(battle, *data.monster);
            bosses += data.monster->type != 0;
        }
    }
    if (bosses > 0)
    {
        Preload(BossRing, bosses);
    }
}

void PreloadEtc(Battle&)
{
    Preload(UnitShowEffect, 5);
    for (const char* path : OtherTemplates)
    {
        Preload(path, 0);
    }
}

// The tables come first, because the steps for players and enemies look up skill effects. The
// length of this list also sets how far the bar moves with each step.
constexpr std::array Steps = {PreInitCfg,           PreInitBattleUnitDatas, PreloadBattleObject,
                              PreLoadBattlePlayers, PreLoadBattleEnemy,     PreloadEtc};

std::optional<size_t> s_nextStep; // nothing while there is nothing to load

} // namespace

namespace BattleObjectPreLoader
{

void InitPreLoader()
{
    s_nextStep = 0;
}

float Load()
{
    // Without InitPreLoader(), or after the last step, this reports 1 and runs nothing.
    if (!s_nextStep || *s_nextStep == Steps.size())
    {
        LoadFinish();
        return 1;
    }
    // The index moves on before the step runs, so each step is started once.
    Steps[(*s_nextStep)++](Battle::Current());
    // Whole percents, since the division is between integers: with six steps the first gives 100 /
    // 6 = 16, so 0.16, and the sixth gives exactly 1.
    return static_cast<float>(*s_nextStep * 100 / Steps.size()) / 100;
}

void LoadFinish()
{
    s_nextStep.reset();
}

} // namespace BattleObjectPreLoader
