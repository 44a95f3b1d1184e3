/*
 * Describes the activities that count something and the goals in them, as two tables. A goal names
 * its activity in parentCfg, and the player's records name rows of both tables by their ids as
 * text.
 */
#pragma once

#include "activity/centre/IActivityItem.h"
#include "tables/ConfigMgr.h"
#include "tables/GotoWay/GoToType.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// An activity that counts something that the player does.
struct ActivityCountTypeCfg
{
    std::string id;
    std::string icon;
    std::string icon2;
    int32_t group = 0; // those of one group share a tab; 0: has its own
    std::string startTimeStr;
    std::string endTimeStr;
    std::string title;
    std::string titleBG;
    std::string subTitle;
    std::string desc;
    ActivityType activityType = ActivityType::NONE;
    // Holds for the whole activity: each of its goals leads to the same destination.
    GoToType goToType = GoToType::NONE;
    int32_t sort = 0;
    int32_t levelLimit = 0;
    std::string bg;
    std::string bgTitle;
    int32_t version = 0;
};
RECORD_FIELDS(ActivityCountTypeCfg, id, icon, icon2, group, startTimeStr, endTimeStr, title, titleBG, subTitle, desc,
              activityType, goToType, sort, levelLimit, bg, bgTitle, version)

class ActivityCountTypeCfgHelper : public ICfgHelper<ActivityCountTypeCfgHelper, ActivityCountTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityCountTypeCfg); }
};

/// A count to reach, and its gift.
struct ActivityCountTypeSubCfg
{
    // A number, though the activity's id is text. The view converts it before comparing, so 7
    // finds the activity "7" but not "07".
    int32_t parentCfg = 0;
    // The player's records look a goal up by this alone, without the activity, so it must be
    // unique in the whole table.
    int32_t id = 0;
    // A pattern into which the view puts awardCount.
    std::string subTitle;
    // The goal is reached when the activity's count is equal to this or more.
    int32_t awardCount = 0;
    std::string awardGift;
};
RECORD_FIELDS(ActivityCountTypeSubCfg, parentCfg, id, subTitle, awardCount, awardGift)

class ActivityCountTypeSubCfgHelper : public ICfgHelper<ActivityCountTypeSubCfgHelper, ActivityCountTypeSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityCountTypeSubCfg); }
};
