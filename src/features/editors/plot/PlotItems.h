#pragma once

#include "story/PlotCfg.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

class FieldType;

/// The lines of the plot editor's form, as its template names them.
enum class ePlotItem : int32_t
{
    DelayTime,
    ModelDirection,
    ModelId,
    ModelType,
    ModelMark,
    ModelName,
    SayDirection,
    PosID,
    SayText,
    SayTime,
    SoundName,
    ActionName,
    EffectName,
    EffectBind,
    EeffectDisappearTime,
    EffectPostion,
    SkillName,
    MovedesPosId,
    PlayAngle,
    CameraLabel,
    CameraPX,
    CameraRX,
    CameraTweenTime,
    ShowChangeTime,
    ContinueTime,
    HideChangeTime,
    GuideId,
    ModelCamp,
    BattleOrder,
    IsShowSkip,
    CameraAnimationName,
    CameraAnimationTime,
    IsUse3DMode,
    IsInstant,
    RoleModelIsInBattle,
    CameraSize,
    EmptyTime,
    Animation,
    S_Tip,
    S_ModelType,
    S_ModelId,
    S_ModelMark,
    S_ModelName,
    S_SayDirection,
    S_ActionName,
    S_Use3DMode,
    S_CameraLabel,
    S_CameraSize,
    BattleSayEditor,
    NoneStopGame,
    BattleResult,
    AssistEnterAnimation,
    SoundType,
    SoundManPath,
    SoundWomanPath,
};
ENUM_NAMES(ePlotItem, DelayTime, ModelDirection, ModelId, ModelType, ModelMark, ModelName, SayDirection, PosID, SayText,
           SayTime, SoundName, ActionName, EffectName, EffectBind, EeffectDisappearTime, EffectPostion, SkillName,
           MovedesPosId, PlayAngle, CameraLabel, CameraPX, CameraRX, CameraTweenTime, ShowChangeTime, ContinueTime,
           HideChangeTime, GuideId, ModelCamp, BattleOrder, IsShowSkip, CameraAnimationName, CameraAnimationTime,
           IsUse3DMode, IsInstant, RoleModelIsInBattle, CameraSize, EmptyTime, Animation, S_Tip, S_ModelType, S_ModelId,
           S_ModelMark, S_ModelName, S_SayDirection, S_ActionName, S_Use3DMode, S_CameraLabel, S_CameraSize,
           BattleSayEditor, NoneStopGame, BattleResult, AssistEnterAnimation, SoundType, SoundManPath, SoundWomanPath)

/// What the editor shows and saves of a step, by the step's kind.
namespace PlotItems
{
using Items = std::vector<ePlotItem>;
using Fields = std::vector<std::string_view>; // of a PlotCfg

/// The lines of a kind; an order to the battle has some of its own. None for a kind that nobody knows.
const Items& Of(eActionType kind);
const Items& Of(eBattleOrder order);

const Fields& SavedFor(eActionType kind);
/// What is said in a battle, without the kinds of the two speakers.
const Fields& OfBattleSay();

/// What the lists offer for an enumeration, in their order: a value and how the writer knows it.
using Words = std::vector<std::pair<int32_t, std::string>>;
const Words& WordsOf(const FieldType& enumeration);
} // namespace PlotItems
