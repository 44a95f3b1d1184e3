#pragma once

#include "tables/GeneratedTable.h"
#include "util/ViewID.h"

#include <optional>

// What leads a new player: guides, the steps that they are made of, the conditions of those, and what the girl says who
// explains them.

namespace CONFIG_Guidance
{

enum class guideType : int32_t
{
    Force, // the player can do nothing else
    NonForce,
};
ENUM_NAMES(guideType, Force, NonForce)

enum class SavingModeEnum : int32_t
{
    ForceComplete, // when it is finished, the server is asked what it knows
    DoNotSave,
};
ENUM_NAMES(SavingModeEnum, ForceComplete, DoNotSave)

struct Guidance : GeneratedTable<Guidance, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/Guidance/Guidance.csv", .capacity = 60};
    int32_t key = 0;
    std::string actionList; // "101,102"
    int32_t priority = 0;   // of several that could go on, the highest does; one below 0 never does
    guideType guideTypeField{};
    SavingModeEnum savingMode{};
    bool breakable = false; // others may go on before it is finished
};
RECORD_FIELDS(Guidance, key, actionList, priority, guideTypeField, savingMode, breakable)

enum class ActTypeEnum : int32_t
{
    Hand,
    Hand_MM,   // the girl explains it
    DelayTime, // nothing can be touched for a while
    Send_Cmd,  // commands run, and the player sees nothing of the step
    MM_Dialog, // the girl speaks until the player touches the screen
    ShowNothing,
};
ENUM_NAMES(ActTypeEnum, Hand, Hand_MM, DelayTime, Send_Cmd, MM_Dialog, ShowNothing)

enum class HandDirectionEnum : int32_t
{
    Left,
    Right,
    Up,
    Down,
};
ENUM_NAMES(HandDirectionEnum, Left, Right, Up, Down)

/// One step. Its conditions are ids of the conditions' table.
struct Actions : GeneratedTable<Actions, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/Guidance/Actions.csv", .capacity = 176};
    int32_t key = 0;
    std::string target; // what the player is to touch, by name or path
    ActTypeEnum guideActType{};
    std::string extraParam; // "12;HitTarget()": what the girl says, if she does, and commands
    int32_t openConditionalID = 0;
    int32_t skipConditionalID = 0;
    int32_t offsetX = 0; // of the hand
    int32_t offsetY = 0;
    HandDirectionEnum handDirection{};
    std::string viewID; // the target's
    bool suspressDarkLayer = false;
    bool skipable = false; // the guide also goes on when the step is given up
    float delayTime = 0;
    int32_t checkTarget = 0; // it needs no target while this holds
    int32_t jumpNext = 0;    // the guide may go on without it
    bool isFadeIn = false;
    std::string targetPosition; // a widget to which the hand points for a target of the scene
    float autoClickTime = 0;

    void WhenConstructed();

    /// None for an unknown one.
    std::optional<ViewID> mapViewID() const { return m_view; }
    bool isExecInView(ViewID view) const { return m_view == view; }
    /// The line of the girl.
    std::optional<int32_t> HandMMParam() const { return m_line; }
    const std::vector<std::string>& OtherExtraParam() const { return m_commands; }
    /// A step that gives the screen time before this one; none for most.
    const Pointer& GetDynCmd() const { return m_delay; }

private:
    void ReadExtraParam();

    std::optional<ViewID> m_view;
    std::optional<int32_t> m_line;
    std::vector<std::string> m_commands;
    Pointer m_delay;
};
RECORD_FIELDS(Actions, key, target, guideActType, extraParam, openConditionalID, skipConditionalID, offsetX, offsetY,
              handDirection, viewID, suspressDarkLayer, skipable, delayTime, checkTarget, jumpNext, isFadeIn,
              targetPosition, autoClickTime)

struct Conditionals : GeneratedTable<Conditionals, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/Guidance/Conditionals.csv", .capacity = 116, .unread = "4 desc"};
    static constexpr int32_t True = -1; // these two need no row
    static constexpr int32_t False = -2;

    int32_t key = 0;
    std::string predDef;
    std::string predName; // by which other texts of the guide can use it

    static Pointer GetByKey(int32_t key);
};
RECORD_FIELDS(Conditionals, key, predDef, predName)

struct Conductress : GeneratedTable<Conductress, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/Guidance/Conductress.csv", .capacity = 82};
    int32_t key = 0;
    std::string tip;
    int32_t offsetX = 0; // where she stands
    int32_t offsetY = 0;
    std::string mmIcon; // her portrait below "Assets/Textures/"; none: the usual one
    std::string personName;
    std::string audio;
};
RECORD_FIELDS(Conductress, key, tip, offsetX, offsetY, mmIcon, personName, audio)

} // namespace CONFIG_Guidance
