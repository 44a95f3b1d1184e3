#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// What a daily task asks for. The client shows them all alike; the server counts by it.
enum class TaskType : int32_t
{
    QV_Lanch = 1, // meals, each at its time of the day
    QV_Dinner = 2,
    QV_Supper = 3,
    Dup_Normal = 4,
    Dup_Elite = 5,
    Gold_Point = 6,
    Hero_SkillUpgrade = 7,
    Altar = 8,
    Hero_Strength = 9,
    DailyType10 = 10,
    DailyType11 = 11,
    DailyType12 = 12,
    DailyType13 = 13,
    DailyPower = 14,
    DailyWJZH = 15,
    DailyConst = 16,
    DailyJBZD = 17,
};
ENUM_NAMES(TaskType, QV_Lanch, QV_Dinner, QV_Supper, Dup_Normal, Dup_Elite, Gold_Point, Hero_SkillUpgrade, Altar,
           Hero_Strength, DailyType10, DailyType11, DailyType12, DailyType13, DailyPower, DailyWJZH, DailyConst,
           DailyJBZD)

struct DailyActivityCfg
{
    int32_t id = 0;
    int32_t sortNum = 0; // the lowest comes first
    TaskType taskType{};
    int32_t taskFinishType = 0;
    std::string finishCondition; // how much it takes
    std::string title;
    std::string taskIcon;
    std::string description;
    std::string reward;         // "2:50;801001:3"
    int32_t gotoType = 0;       // where its button leads, see DailyActivityLogic.cpp; 0: no button
    std::string startCondition; // a meal's hours: "12:00-14:00"
    int32_t taskClassify = 0;   // until it is done: 1 shows a text, 2 the progress and the button
    int32_t maxLevel = 0;
    int32_t vip = 0;
    int32_t maxVip = 0;
    std::string mapId;
};
RECORD_FIELDS(DailyActivityCfg, id, sortNum, taskType, taskFinishType, finishCondition, title, taskIcon, description,
              reward, gotoType, startCondition, taskClassify, maxLevel, vip, maxVip, mapId)

class DailyActivityCfgHelper : public ICfgHelper<DailyActivityCfgHelper, DailyActivityCfg>
{
public:
    /// None when the table lacks it.
    static Pointer GetTaskCfgById(int32_t id) { return Instance().GetCfg(std::to_string(id)); }
    void ReLoad() override;
};
