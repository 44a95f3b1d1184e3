/*
 * Declares the rows behind the assistant's suggestions, keyed by the event they stand for, with a
 * priority and the texts and icon name to show. The enumeration serves both as the key type of the
 * table and as the type of the key field.
 */
#pragma once

#include "tables/GeneratedTable.h"

/// What the assistant of the main screen suggests next.
enum class AssistantEventID : int32_t
{
    // The value that a row's EventIDField has until it is filled in.
    Invaild = 0,
    Sign = 1,
    GetItem = 2,
    HeroAdvance = 3,
    TakeUpEquip = 4,
    DailyQuest = 5,
    UpdateSkill = 6,
    HeroLevelUp = 7,
    GotoCopy = 8,
    FixEquipUp = 9,
    FixEquipAdvance = 10,
    GotoTaoist = 11,
};
ENUM_NAMES(AssistantEventID, Invaild, Sign, GetItem, HeroAdvance, TakeUpEquip, DailyQuest, UpdateSkill, HeroLevelUp,
           GotoCopy, FixEquipUp, FixEquipAdvance, GotoTaoist)

struct Assistant : GeneratedTable<Assistant, AssistantEventID>
{
    // The key names the C++ field EventIDField, so renaming that field means changing this text as
    // well. The columns listed as unread have no field in the record.
    static constexpr TableInfo Info{.path = "Assets/Config/Assistant/Assistant.csv",
                                    .capacity = 13,
                                    .key = "EventIDField",
                                    .unread = "6 OpenCondition, 7 CloseCondition",
                                    .runsSharedAction = false};
    using EventID = AssistantEventID;

    EventID EventIDField{};
    int32_t priority = 0;
    std::string BtnIconName;
    std::string Title;
    std::string Content;
};
RECORD_FIELDS(Assistant, EventIDField, priority, BtnIconName, Title, Content)
