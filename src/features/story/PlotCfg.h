#pragma once

#include "battle/BattleEnums.h"
#include "util/Json.h"
#include "util/TextInfo.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

/// What a step of a plot does.
enum class eActionType : int32_t
{
    HideBattle = 1,
    HideBattleUI = 2,
    BlackScreen = 3,
    MoveCamera = 4,
    TweenCamera = 5,
    IsShowSkip = 6,
    Explain = 7,
    CameraAnimation = 8,
    DynamicText = 9,
    CreateRole = 11,
    DeleteRole = 12,
    Speak = 21,
    PopupSay = 22,
    BattleSay = 23,
    PlaySound = 31,
    PlayAction = 32,
    PlayEffect = 33,
    EmptyTime = 34,
    Animation = 35,
    Idle = 41,
    Rotate = 42,
    Move = 43,
    TriggleGuide = 51,
    BattleOrder = 52,
    AssistEnter = 61,
    ShowBattle = 101,
    ShowBattleUI = 102,
    EndPlot = 103,
    ShowOnlyBattle = 104,
};
ENUM_NAMES(eActionType, HideBattle, HideBattleUI, BlackScreen, MoveCamera, TweenCamera, IsShowSkip, Explain,
           CameraAnimation, DynamicText, CreateRole, DeleteRole, Speak, PopupSay, BattleSay, PlaySound, PlayAction,
           PlayEffect, EmptyTime, Animation, Idle, Rotate, Move, TriggleGuide, BattleOrder, AssistEnter, ShowBattle,
           ShowBattleUI, EndPlot, ShowOnlyBattle)

enum class eDirection : int32_t
{
    Left = 1,
    Right = 2,
};
ENUM_NAMES(eDirection, Left, Right)

enum class eSayDirection : int32_t
{
    Left = 1,
    Right = 2,
};
ENUM_NAMES(eSayDirection, Left, Right)

/// What a plot tells the battle to do.
enum class eBattleOrder : int32_t
{
    EnergyFull = 1,
    MagicFull,
    PlaySkill,
    SwitchCamera,
    AssistHeroIn,
    AssistHeroOut,
    None_Skip,
    ShowBattleCalcView,
    AssistEnterAnimation,
};
ENUM_NAMES(eBattleOrder, EnergyFull, MagicFull, PlaySkill, SwitchCamera, AssistHeroIn, AssistHeroOut, None_Skip,
           ShowBattleCalcView, AssistEnterAnimation)

enum class eBattleResult : int32_t
{
    Win,
    Lose,
    TimesUp,
};
ENUM_NAMES(eBattleResult, Win, Lose, TimesUp)

enum class eSoundType : int32_t
{
    Bg_Sound,
    Effect_Sound,
    Role_Voice_Single,
    Role_Voice_Mutli,
};
ENUM_NAMES(eSoundType, Bg_Sound, Effect_Sound, Role_Voice_Single, Role_Voice_Mutli)

/// A text that writes itself, line by line.
struct DynamicTextCfg
{
    std::string fontStyle; // the font's name
    std::string fontColor;
    int32_t fontSize = 0;
    int32_t perSecondChar = 0;
    std::string perCharEffectTime; // seconds
    std::string nextDelayTime;     // between lines
    int32_t padding = 0;
    std::string continueTime; // that it stays
    bool isFastShow = false;
    std::vector<TextInfo> textList;
};
RECORD_FIELDS(DynamicTextCfg, fontStyle, fontColor, fontSize, perSecondChar, perCharEffectTime, nextDelayTime, padding,
              continueTime, isFastShow, textList)

/// One step of a plot, as the plot files write it. Places, angles and many times are numbers in texts; times are
/// seconds unless told otherwise.
struct PlotCfg
{
    int32_t stepId = 1;    // the steps go by this number
    int32_t delayTime = 0; // before it starts, in milliseconds
    int32_t guideId = 0;
    std::string posId = "0,0";
    eDirection modelDictionary = eDirection::Left; // the side that an actor stands on
    ePlayerCamp modelCamp = ePlayerCamp::Me;
    eBattleOrder battleOrder = eBattleOrder::EnergyFull;
    std::string modelId; // whom it is about
    std::string modelName;
    std::string modelMark = "1";              // tells actors of one model apart
    ePlayerType playType = ePlayerType::HIRE; // MAINPLAYER stands for the player's own role
    eActionType actionType = eActionType::Speak;
    eSayDirection sayDictionary = eSayDirection::Left;
    int32_t isShowSkip = 1;
    std::string sayText;
    int32_t sayDelayTime = 0;
    std::string soundName;
    std::string actionName; // the actor's animation
    std::string effectName;
    std::string effectBind;      // the object that carries the effect
    int32_t effectDelayTime = 0; // how long it lives, in milliseconds
    std::string effectPostion = "0,0";
    std::string skillName;
    std::string movedesPosId = "0,0"; // a place on the grid
    int32_t playAngle = 0;
    std::string cameraPX = "0", cameraPY = "0", cameraPZ = "0"; // of an actor or an effect too
    std::string cameraRX = "0", cameraRY = "0", cameraRZ = "0";
    std::string cameraTweenTime = "0.5";
    std::string blankScreenTime = "0.5"; // to fade in, to stay, to fade out
    std::string continueTime = "0.0";
    std::string hideChangeTime = "0.5";
    std::string cameraAnimationTime = "0.0";
    std::string cameraAnimationName;
    bool use3DMode = false;
    bool isInstant = true; // the plot doesn't wait for it
    bool isStopLastFrame = false;
    bool roleModelIsInBattle = true; // it is about a unit of the battle, not about an actor
    std::shared_ptr<DynamicTextCfg> dynamicTextCfg;
    std::string cameraSize = "1.2";
    double emptyTime = 0;
    std::string animationFile; // a timeline
    std::string sModelId;      // the second speaker
    std::string sModelName;
    std::string sModelMark = "1";
    ePlayerType sModelType = ePlayerType::HIRE;
    std::string sActionName;
    eSayDirection sSayDictionary = eSayDirection::Left;
    bool sUse3DMode = false;
    std::string sCameraSize = "1.2";
    bool canNotSkip = false;
    bool noneStopGame = false; // the battle goes on beside the guide
    eBattleResult result = eBattleResult::Win;
    std::string fontStyle = "MYSH";
    int32_t fontSize = 18;
    std::string fontColor = "ffffff";
    int32_t showCharCount = 10; // in a line
    int32_t showTime = 2500;    // milliseconds
    int32_t fontPaddingY = 0;
    bool isBossMode = false;
    int32_t leftModelId = 0; // who speaks in the battle
    ePlayerType leftModelType = ePlayerType::MAINPLAYER;
    std::string leftSayText;
    int32_t rightModelId = 0;
    ePlayerType rightModelType = ePlayerType::MAINPLAYER;
    std::string rightSayText;
    std::string assistHeadPic;
    std::string assistNamePic;
    eSoundType soundType = eSoundType::Bg_Sound;
    std::string soundManPath; // for the player as a man, or the only one
    std::string soundWomanPath;
};
RECORD_FIELDS(PlotCfg, stepId, delayTime, guideId, posId, modelDictionary, modelCamp, battleOrder, modelId, modelName,
              modelMark, playType, actionType, sayDictionary, isShowSkip, sayText, sayDelayTime, soundName, actionName,
              effectName, effectBind, effectDelayTime, effectPostion, skillName, movedesPosId, playAngle, cameraPX,
              cameraPY, cameraPZ, cameraRX, cameraRY, cameraRZ, cameraTweenTime, blankScreenTime, continueTime,
              hideChangeTime, cameraAnimationTime, cameraAnimationName, use3DMode, isInstant, isStopLastFrame,
              roleModelIsInBattle, dynamicTextCfg, cameraSize, emptyTime, animationFile, sModelId, sModelName,
              sModelMark, sModelType, sActionName, sSayDictionary, sUse3DMode, sCameraSize, canNotSkip, noneStopGame,
              result, fontStyle, fontSize, fontColor, showCharCount, showTime, fontPaddingY, isBossMode, leftModelId,
              leftModelType, leftSayText, rightModelId, rightModelType, rightSayText, assistHeadPic, assistNamePic,
              soundType, soundManPath, soundWomanPath)

/// Reads plot files: "Assets/Config/plot/110102_0.json".
class PlotCfgHelper
{
public:
    using Steps = std::map<int32_t, std::shared_ptr<const PlotCfg>>; // by stepId

    static PlotCfgHelper& Instance();

    /// What a file holds; of two steps with one number the later one counts.
    static Steps Read(const Json::Value& file);
    /// False, and the steps stay as they are, when there is no such file.
    bool LoadPlotConfig(const std::string& fileName);
    /// Of the plot that was loaded last.
    const Steps& GetPlotList() const { return m_steps; }
    /// None for an unknown one.
    std::shared_ptr<const PlotCfg> GetPlotCfg(int32_t stepId) const;

private:
    Steps m_steps;
};
