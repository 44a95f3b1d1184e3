#pragma once

#include "tables/GeneratedTable.h"

/// What completes a task.
enum class eTaskFinishDef : int32_t
{
    None = -1,
    Player_Level = 1,
    Transfer = 2,
    Player_Quality = 3,
    Change_Career = 4,
    Hero_Count = 5,
    Hero_Star = 6,
    Hero_Equip_Quality = 7,
    Recharge = 8,
    Finish_Section = 9,
    Finish_Copy = 10,
    Section_Star = 11,
    Finish_Elite_Copy = 12,
    Hero_Copy = 13,
    Add_Friend = 14,
    Challage_BattleTower = 15,
};
ENUM_NAMES(eTaskFinishDef, None, Player_Level, Transfer, Player_Quality, Change_Career, Hero_Count, Hero_Star,
           Hero_Equip_Quality, Recharge, Finish_Section, Finish_Copy, Section_Star, Finish_Elite_Copy, Hero_Copy,
           Add_Friend, Challage_BattleTower)

namespace CONFIG_task
{

/// What a task shows, asks for and gives; the server keeps how far the player is.
struct taskCfg : GeneratedTable<taskCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/task/taskCfg.csv", .capacity = 131, .remarks = "remark"};
    int32_t id = 0;
    std::string title;
    std::string icon;
    std::string desc;
    int32_t sortId = 0; // the highest comes first
    int32_t quality = 0;
    int32_t preTask = 0;
    int32_t openLevel = 0;
    int32_t superType = 0;
    int32_t finishType = 0; // eTaskFinishDef
    std::string finishParam;
    std::string reward; // "2_50,801001_3"
    int32_t achievementPoint = 0;
    std::string skip; // "1_110101" leads to that level of the campaign; empty: no button
};
RECORD_FIELDS(taskCfg, id, title, icon, desc, sortId, quality, preTask, openLevel, superType, finishType, finishParam,
              reward, achievementPoint, skip)

} // namespace CONFIG_task
