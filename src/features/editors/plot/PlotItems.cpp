/*
 * Holds the tables that steer the plot editor: which lines of the form a kind of step shows, which
 * fields are saved for it, and which words the lists offer for an enumeration. The lookups return
 * references to tables built once and kept, so callers need not copy them. A kind without an entry
 * shows no lines, yet is saved with the fields common to most kinds. An enumeration, in contrast,
 * must have its words here.
 */
#include "editors/plot/PlotItems.h"

#include <algorithm>
#include <map>

using PlotItems::Fields;
using PlotItems::Items;
using PlotItems::Words;

namespace
{

// Lines are shared between kinds: CameraPX and CameraRX also serve CreateRole and PlayEffect. A
// kind left out here gets an empty list from Find.
std::map<eActionType, Items> ItemsByKind()
{
    using enum ePlotItem;
    return {
        {eActionType::BlackScreen, {ShowChangeTime, ContinueTime, HideChangeTime, IsInstant}},
        {eActionType::Explain, {SayText, ShowChangeTime, ContinueTime, HideChangeTime, IsInstant}},
        {eActionType::MoveCamera, {CameraLabel, CameraPX, CameraRX}},
        {eActionType::TweenCamera, {CameraLabel, CameraPX, CameraRX, CameraTweenTime, IsInstant}},
        {eActionType::CameraAnimation, {CameraAnimationName, CameraAnimationTime, IsInstant}},
        {eActionType::IsShowSkip, {IsShowSkip}},
        {eActionType::CreateRole,
         {ModelId, ModelMark, ModelType, ModelCamp, CameraPX, CameraRX, RoleModelIsInBattle, ActionName}},
        {eActionType::DeleteRole, {ModelId, ModelMark, ModelCamp, RoleModelIsInBattle}},
        {eActionType::Speak, {ModelId, ModelMark, SayDirection, SayText, SayTime}},
        {eActionType::PopupSay, {ModelId,     ModelMark,     ModelName,    ModelType,    SayDirection,   SayText,
                                 ActionName,  IsUse3DMode,   CameraPX,     CameraRX,     CameraSize,     S_Tip,
                                 S_ModelType, S_ModelId,     S_ModelMark,  S_ModelName,  S_SayDirection, S_ActionName,
                                 S_Use3DMode, S_CameraLabel, S_CameraSize, SoundManPath, SoundWomanPath}},
        {eActionType::BattleSay, {BattleSayEditor, IsInstant}},
        {eActionType::PlaySound, {ModelType, SoundType, SoundManPath, SoundWomanPath}},
        {eActionType::PlayAction, {ModelId, ModelMark, ActionName}},
        {eActionType::PlayEffect, {EffectName, EffectBind, CameraPX, CameraRX, EeffectDisappearTime, IsInstant}},
        {eActionType::EmptyTime, {EmptyTime}},
        {eActionType::Animation, {Animation, IsInstant}},
        {eActionType::Idle, {ModelId, ModelMark}},
        {eActionType::Rotate, {ModelId, ModelMark, PlayAngle}},
        {eActionType::Move, {ModelId, ModelMark, MovedesPosId, IsInstant}},
        {eActionType::TriggleGuide, {GuideId, NoneStopGame}},
        {eActionType::BattleOrder, {BattleOrder}},
        {eActionType::AssistEnter, {ContinueTime, AssistEnterAnimation}},
    };
}

// A step of the kind BattleOrder has just the line for the order in the table above; these are the
// further lines for the order chosen there. Orders that are left out have none.
std::map<eBattleOrder, Items> ItemsByOrder()
{
    using enum ePlotItem;
    return {
        {eBattleOrder::EnergyFull, {ModelCamp, ModelId}},   {eBattleOrder::PlaySkill, {ModelCamp, ModelId, SkillName}},
        {eBattleOrder::AssistHeroIn, {ModelId, ModelMark}}, {eBattleOrder::AssistHeroOut, {ModelId, ModelMark}},
        {eBattleOrder::ShowBattleCalcView, {BattleResult}},
    };
}

// Returns a reference into the map, or to a shared empty list. The map must therefore outlive the
// result, which is why both callers keep theirs static.
template <class Key>
const Items& Find(const std::map<Key, Items>& items, Key key)
{
    static const Items None;
    const auto found = items.find(key);
    return found == items.end() ? None : found->second;
}

// --- what is saved

const Fields Always = {"delayTime", "isStopLastFrame", "actionType", "isInstant"};

// Joins the lists as they are, without dropping duplicates. The names are views, so their text has
// to last as long as the tables do.
Fields operator+(const Fields& some, const Fields& others)
{
    Fields all = some;
    all.insert(all.end(), others.begin(), others.end());
    return all;
}

// Calls a function instead of reading a constant, so the names are there in time although this is
// set up at program start.
const Fields OfSpeakers = PlotItems::OfBattleSay() + Fields{"leftModelType", "rightModelType"};
const Fields OfAssistant = {"assistHeadPic", "assistNamePic"};

/// All but what belongs to one kind alone, and what isn't saved like the others.
Fields OfMostKinds()
{
    // Works by exclusion: a new field of PlotCfg is saved for most kinds by itself, unless it is
    // named here. Of the sound fields only soundType is kept out; the paths stay in, since
    // PopupSay has lines for them too.
    const Fields others = OfSpeakers + OfAssistant + Fields{"stepId", "soundType", "canNotSkip", "dynamicTextCfg"};
    Fields fields;
    for (const RecordField& field : RecordTypeOf<PlotCfg>().Fields())
    {
        if (std::ranges::find(others, field.name) == others.end())
        {
            fields.emplace_back(field.name);
        }
    }
    return fields;
}

// --- what the writer reads

const Words Kinds = {
    {1, "隐藏战斗&UI"},   {2, "隐藏战斗UI"}, {3, "渐变黑屏"},     {7, "黑屏说话"},   {4, "移动摄相机"},
    {5, "缓动摄相机"},    {8, "摄像机动画"}, {9, "动态文字"},     {6, "显示跳过"},   {11, "创建角色"},
    {12, "删除角色"},     {21, "人物说话"},  {22, "弹窗对话"},    {23, "战斗对话"},  {31, "播放声音"},
    {32, "播放动作"},     {33, "播放特效"},  {34, "空白时间"},    {35, "剧情动画"},  {41, "待机状态"},
    {42, "角色角度"},     {43, "人物移动"},  {51, "触发引导"},    {52, "战斗指令"},  {61, "助战入场"},
    {101, "显示战斗&UI"}, {104, "显示战斗"}, {102, "显示战斗UI"}, {103, "结束剧情"},
};
// As for the kinds, the number is the enumeration's value and the sequence is the one the list
// shows. The two are independent: among the kinds, 104 stands between 101 and 102.
const Words Orders = {
    {1, "角色能量满"}, {2, "法宝能量满"}, {3, "播放技能"},   {4, "切换UI镜头"},
    {5, "助战上场"},   {6, "助战离场"},   {7, "不显示跳过"}, {8, "结算战斗"},
};
// Shared by eDirection and eSayDirection, so a change to one word alters both lists.
const Words Sides = {{1, "左"}, {2, "右"}};

} // namespace

const Items& PlotItems::Of(eActionType kind)
{
    static const std::map<eActionType, Items> All = ItemsByKind();
    return Find(All, kind);
}

const Items& PlotItems::Of(eBattleOrder order)
{
    static const std::map<eBattleOrder, Items> All = ItemsByOrder();
    return Find(All, order);
}

const Fields& PlotItems::OfBattleSay()
{
    static const Fields Names = {"fontStyle",    "fontSize",     "fontColor",   "showCharCount",
                                 "fontPaddingY", "showTime",     "isBossMode",  "leftModelId",
                                 "leftSayText",  "rightModelId", "rightSayText"};
    return Names;
}

// The three special kinds save their own fields in place of the common ones, not on top of them.
// AssistEnter, for example, has the four of Always, the two pictures of the assistant and
// continueTime: seven in all.
const Fields& PlotItems::SavedFor(eActionType kind)
{
    static const std::map<eActionType, Fields> Special = {
        {eActionType::BattleSay, Always + OfSpeakers},
        {eActionType::PlaySound, Always + Fields{"soundType", "playType", "soundManPath", "soundWomanPath"}},
        {eActionType::AssistEnter, Always + OfAssistant + Fields{"continueTime"}},
    };
    static const Fields Others = OfMostKinds();
    const auto found = Special.find(kind);
    return found == Special.end() ? Others : found->second;
}

// Looks up by the address of the type's description, so the argument must be the very object that
// FieldTypeOf returns. An enumeration without an entry makes at() throw; one that gets a list in a
// form has to be added here.
const Words& PlotItems::WordsOf(const FieldType& enumeration)
{
    static const std::map<const FieldType*, Words> All = {
        {&FieldTypeOf<eActionType>(), Kinds},
        {&FieldTypeOf<eBattleOrder>(), Orders},
        {&FieldTypeOf<eDirection>(), Sides},
        {&FieldTypeOf<eSayDirection>(), Sides},
        {&FieldTypeOf<ePlayerType>(), {{0, "角色"}, {1, "佣兵"}, {2, "怪物"}, {3, "怪物"}, {4, "怪物"}}},
        {&FieldTypeOf<ePlayerCamp>(), {{0, "我方"}, {1, "敌方"}}},
        {&FieldTypeOf<eBattleResult>(), {{0, "胜利"}, {1, "失败"}, {2, "超时"}}},
        {&FieldTypeOf<eSoundType>(), {{0, "背景音乐"}, {1, "特效音乐"}, {2, "互斥人声"}, {3, "混合人声"}}},
        {&FieldTypeOf<FontDirection>(), {{0, "Horizotal"}, {1, "Vertical"}}},
    };
    return All.at(&enumeration);
}
