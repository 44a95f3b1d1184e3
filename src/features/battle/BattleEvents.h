#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <string_view>

// What happens in a battle goes over UIEventMgr, each event under the name of its value here. Beside these,
// BattleEnums::eBattleStatus and eUnitBattleStatus are events, and of a main role every CharacterEvent that it changes
// to. Names that differ in letter case alone are different events: "OUT_BATTLE" and "OutBattle", "WIN" and "Win".

/// Raised through BattleEventControl. The argument is the level type unless told otherwise.
enum class BattleEvent : int32_t
{
    READY,
    BEGIN,
    FINISH, // the result is being settled
    EXIT_BATTLE,
    INTERRUPT_BATTLE,
    ROUND_BEGIN,
    ROUND_END, // bool: another round follows
    TIME_UP,
    WIN, // from here on none
    LOSE,
    MEMBER_DEAD, // but for this one: the unit
    IN_BATTLE,
    OUT_BATTLE,
    RUNFOR_BATTLE,
    PAUSE_BATTLE,
    RESUME_BATTLE,
};
ENUM_NAMES(BattleEvent, READY, BEGIN, FINISH, EXIT_BATTLE, INTERRUPT_BATTLE, ROUND_BEGIN, ROUND_END, TIME_UP, WIN, LOSE,
           MEMBER_DEAD, IN_BATTLE, OUT_BATTLE, RUNFOR_BATTLE, PAUSE_BATTLE, RESUME_BATTLE)

enum class BattleUIEvent : int32_t
{
    FORCE_FULL_SKILL, // the unit whose skill is to look ready
};
ENUM_NAMES(BattleUIEvent, FORCE_FULL_SKILL)

/// Points at which the story looks whether a plot is due, and what plots tell the battle.
enum class PlotPlayMgrEnum : int32_t
{
    EndPlot,
    ContinueToBattleForPlot,
    PlayEndingPlot, // the same event as that of PlotStatusEnum
    AllInBattleCheck,
    AssistInFightingPlotStart, // an eBattleProcessing
    CheckTimeTriggerPlot,
    RoleTriggerPlot, // an eBattleProcessing
    OutBattle,
    ShowBattleAndUI,
    SkipPlot,
};
ENUM_NAMES(PlotPlayMgrEnum, EndPlot, ContinueToBattleForPlot, PlayEndingPlot, AllInBattleCheck,
           AssistInFightingPlotStart, CheckTimeTriggerPlot, RoleTriggerPlot, OutBattle, ShowBattleAndUI, SkipPlot)

enum class PlotStatusEnum : int32_t
{
    PlayEndingPlot,
};
ENUM_NAMES(PlotStatusEnum, PlayEndingPlot)

enum class eAIEvent : int32_t
{
    ANEW_FIND_VIEW_TARGET,
};
ENUM_NAMES(eAIEvent, ANEW_FIND_VIEW_TARGET)

/// A unit of ours begins or ends the release of its magic weapon.
enum class eEnumBattleDownView : int32_t
{
    showMagic,
    closeMagic,
};
ENUM_NAMES(eEnumBattleDownView, showMagic, closeMagic)

/// The argument is the unit that has rushed.
enum class TargetRushEvent : int32_t
{
    finished,
    jump,
};
ENUM_NAMES(TargetRushEvent, finished, jump)

enum class eTeamTotalDamageEvent : int32_t
{
    UPDATE_COUNT, // int: steps of damage that the side has reached
    UPDATE_VALUE,
};
ENUM_NAMES(eTeamTotalDamageEvent, UPDATE_COUNT, UPDATE_VALUE)

enum class eCameraMgr : int32_t
{
    mainCameraOn,
    mainCameraOff,
};
ENUM_NAMES(eCameraMgr, mainCameraOn, mainCameraOff)

/// Wins the battle at once.
inline constexpr std::string_view DirectlyWinEvent = "DirectlyWin";
