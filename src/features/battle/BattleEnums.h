#pragma once

#include "util/EnumNames.h"

#include <cstdint>

// The enumerations that the folders of the battle share. Most are numbers of table columns; the names of some stand in
// tables or are names of events.

enum class eBattleMode : int32_t
{
    PVE,
    PVP,
    DEAD_TYPE_PVP,
    TOWER,
    FORTUNE,
    THREE_TEAM_PK,
    PVE_DEMO_TEST,
    PROLOGRE_PVE,
    PVE_MAGIC_PREVIEW,
};
ENUM_NAMES(eBattleMode, PVE, PVP, DEAD_TYPE_PVP, TOWER, FORTUNE, THREE_TEAM_PK, PVE_DEMO_TEST, PROLOGRE_PVE,
           PVE_MAGIC_PREVIEW)

/// Where both sides come from. 0 while that isn't known.
enum class BattleSceneType : int32_t
{
    PVE_NORMAL_LOCAL = 1,  // monsters of the battle table
    PVP_NORMAL_SERVER = 2, // an army given with the battle
    PVP_NORMAL_LOCAL = 3,  // an army made here
    PVE_NORMAL_SERVER = 4, // monsters given with the battle
};
ENUM_NAMES(BattleSceneType, PVE_NORMAL_LOCAL, PVP_NORMAL_SERVER, PVP_NORMAL_LOCAL, PVE_NORMAL_SERVER)

namespace BattleEnums
{

enum class eSkillType : int32_t
{
    NONE,
    NORMAL,
    BISHA,
    AUTO,
    TRIGGER,
};
ENUM_NAMES(eSkillType, NONE, NORMAL, BISHA, AUTO, TRIGGER)

enum class eMagicType : int32_t
{
    NONE,
    ZHUXIANJIAN,
    CHIXIONGSHUANBIAN,
};
ENUM_NAMES(eMagicType, NONE, ZHUXIANJIAN, CHIXIONGSHUANBIAN)

/// How far a unit has come in this round.
enum class eUnitBattleStatus : int32_t
{
    StartBattle,
    RunForBattle,
    InBattlePosition,
    RunForTarget,
    Inbattle,
    Outbattle,
};
ENUM_NAMES(eUnitBattleStatus, StartBattle, RunForBattle, InBattlePosition, RunForTarget, Inbattle, Outbattle)

/// How far the battle has come. The checkers judge so; the names are events too.
enum class eBattleStatus : int32_t
{
    None,
    Start,
    Inbattle,
    Outbattle,
    TriggerRunForBattle,
    RunForBattle,
    Win,
    Lose,
    Settle,
    ImmedSettle,
    TimesUp,
    CheckTimesUp,
    BattleEnd,
};
ENUM_NAMES(eBattleStatus, None, Start, Inbattle, Outbattle, TriggerRunForBattle, RunForBattle, Win, Lose, Settle,
           ImmedSettle, TimesUp, CheckTimesUp, BattleEnd)

enum class eAICheckConditionType : int32_t
{
    LifePercent,
    EnemyCount,
    TimeCheck,
};
ENUM_NAMES(eAICheckConditionType, LifePercent, EnemyCount, TimeCheck)

enum class eAICompareType : int32_t
{
    LessThan,
    MoreThan,
};
ENUM_NAMES(eAICompareType, LessThan, MoreThan)

enum class eAIActionType : int32_t
{
    NoAction,
    UniqueAttack,
};
ENUM_NAMES(eAIActionType, NoAction, UniqueAttack)

enum class eUnitActionStatus : int32_t
{
    Normal,
    Paused,
    HightLight,
};
ENUM_NAMES(eUnitActionStatus, Normal, Paused, HightLight)

} // namespace BattleEnums

enum class ePlayerType : int32_t
{
    MAINPLAYER,
    HIRE, // a hero
    MONSTER,
    MONSTER_TINY_BOSS,
    MONSTER_LARGE_BOSS,
    INVISIBLE_NPC, // a place that skills can aim at
    SUMMON_NORMAL, // fights
    SUMMON_ANIMAL, // runs off with treasure
    HIRE_ASSIST,   // a hero whom the story brings
};
ENUM_NAMES(ePlayerType, MAINPLAYER, HIRE, MONSTER, MONSTER_TINY_BOSS, MONSTER_LARGE_BOSS, INVISIBLE_NPC, SUMMON_NORMAL,
           SUMMON_ANIMAL, HIRE_ASSIST)

enum class ePlayerCamp : int32_t
{
    Me,
    Enemy,
    Other,
};
ENUM_NAMES(ePlayerCamp, Me, Enemy, Other)

/// What a unit can be told to do, and the state of its actions that follows.
enum class CharacterEvent : int32_t
{
    None,
    Hurt,
    Run,
    NormalAttack,
    UniqueSkillAttack,
    BattleStartSkill,
    BeginBattleSkill,
    AutoSkillAttack,
    Die,
    Hide,
    Enter,
    StateFinish, // an action has come to its end
    Win,
    Stop, // and idle
    Magic,
    ForceIdle,
    BackToLife,
    ForcePlay,
};
ENUM_NAMES(CharacterEvent, None, Hurt, Run, NormalAttack, UniqueSkillAttack, BattleStartSkill, BeginBattleSkill,
           AutoSkillAttack, Die, Hide, Enter, StateFinish, Win, Stop, Magic, ForceIdle, BackToLife, ForcePlay)

/// Flags of a unit, see CharacterStatusPool.
enum class CharacterStatus : int32_t
{
    Entering,
    StopAI,
    Attackable,
    Paused,
    HightLight,
    HardStraight,
    Idle,
};
ENUM_NAMES(CharacterStatus, Entering, StopAI, Attackable, Paused, HightLight, HardStraight, Idle)

/// The slots of a unit's skills.
enum class SkillType : int32_t
{
    NormalAttack = 1,
    UniqueSkill = 2,
    AutoSkill = 3,
    MagicSkill = 4,
    EnterSkill = 5,
    DieSkill = 6,
    PassiveSkill = 7,
    StartSkill = 8,
    BeginBattleSkill = 9,
};
ENUM_NAMES(SkillType, NormalAttack, UniqueSkill, AutoSkill, MagicSkill, EnterSkill, DieSkill, PassiveSkill, StartSkill,
           BeginBattleSkill)

/// What buffs do to a unit, see RoleStatusControl.
enum class RoleStatusEnum : int32_t
{
    DIZZY,
    SILENCE,
    SHIELD,
    IMMUNEPA,
    IMMUNEMA,
    PUZZLE,       // confused: it fights its own side
    LAUGHED,      // taunted
    HARDSTRAIGHT, // stunned by a hit
    INVINCIBLE,
    VAMPIRE,
    SOLID, // petrified
    GROUP_IMMUNE,
    FLAG,
    LETHARGY,
    RELEASE_START_SKILL,
};
ENUM_NAMES(RoleStatusEnum, DIZZY, SILENCE, SHIELD, IMMUNEPA, IMMUNEMA, PUZZLE, LAUGHED, HARDSTRAIGHT, INVINCIBLE,
           VAMPIRE, SOLID, GROUP_IMMUNE, FLAG, LETHARGY, RELEASE_START_SKILL)

/// What others can ask of or tell a unit's buffs and views, see StatusEventControl.
enum class StatusEventType : int32_t
{
    ATTACKED,
    CAN_RELEASE_PROACTIVE_SKILL,
    CAN_RELEASE_UNIQUE_SKILL,
    CAN_RELEASE_MAGIC_SKILL,
    DAMAGE_SHIELD,
    DAMAGE_PER_HURT,
    REDUCE_ATTACK,
    LAUGHED,
    DIE,
    ENTER,
};
ENUM_NAMES(StatusEventType, ATTACKED, CAN_RELEASE_PROACTIVE_SKILL, CAN_RELEASE_UNIQUE_SKILL, CAN_RELEASE_MAGIC_SKILL,
           DAMAGE_SHIELD, DAMAGE_PER_HURT, REDUCE_ATTACK, LAUGHED, DIE, ENTER)

/// Whose side a passive skill reaches.
enum class eTargetType : int32_t
{
    Attacker,
    Targeter,
    Self,
    Rival,
};
ENUM_NAMES(eTargetType, Attacker, Targeter, Self, Rival)

/// The look of the counter of drops.
enum class BattleViewType : int32_t
{
    CHEST_MODE = 1,
    GOLD_MODE = 2,
};
ENUM_NAMES(BattleViewType, CHEST_MODE, GOLD_MODE)

/// Whether a plot runs, and whether the battle waits for it.
enum class eBattleProcessing : int32_t
{
    None_Plot,
    Strong_Plot,
    Week_Plot, // runs beside the battle
};
ENUM_NAMES(eBattleProcessing, None_Plot, Strong_Plot, Week_Plot)
