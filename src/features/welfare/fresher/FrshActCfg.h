#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>
#include <vector>

/// The tabs of the window with the goals for new roles.
enum class EFrshActTabType : int32_t
{
    Level,
    Hero_And_Equip,
    Arena,
    Magic,
    Gem,
    Tower,
    none, // of the final reward
};
ENUM_NAMES(EFrshActTabType, Level, Hero_And_Equip, Arena, Magic, Gem, Tower, none)

/// What a goal is about.
enum class eActivityType : int32_t
{
    A_PlayerLv,
    A_NormalCopyLv,
    A_EliteCopyLv,
    A_HeroGrade,
    A_HeroStar,
    A_HeroNum,
    A_ArenaRank,
    A_MagicLv,
    A_CollectionLevel,
    A_CollectionType,
    A_Tower,
    A_Final, // none of the goals, but the reward for many of them
    A_ArenaChallengeTime,
    A_CollectionMagic,
    A_OpenBox,
    none,
};
ENUM_NAMES(eActivityType, A_PlayerLv, A_NormalCopyLv, A_EliteCopyLv, A_HeroGrade, A_HeroStar, A_HeroNum, A_ArenaRank,
           A_MagicLv, A_CollectionLevel, A_CollectionType, A_Tower, A_Final, A_ArenaChallengeTime, A_CollectionMagic,
           A_OpenBox, none)

/// A goal for new roles.
struct FrshActCfg
{
    int32_t cfgId = 0;
    eActivityType activityType{};
    std::string typeDesc; // what the goals of its kind are called
    EFrshActTabType tabType{};
    std::string startTime; // days after the role was made
    std::string endTime;
    std::string condition; // for the server
    std::string reward;    // "801001:5;2:50"; of the final reward the model that is shown
    std::string activityDesc;
    std::string gotoEnum; // the view to go to; empty for none
};
RECORD_FIELDS(FrshActCfg, cfgId, activityType, typeDesc, tabType, startTime, endTime, condition, reward, activityDesc,
              gotoEnum)

class FrshActCfgHelper : public ICfgHelper<FrshActCfgHelper, FrshActCfg>
{
public:
    using ICfgHelper::GetCfg;
    Pointer GetCfg(int32_t id) const { return GetCfg(std::to_string(id)); }
    /// The kinds of a tab's goals, in their order.
    std::vector<eActivityType> GetActivityListWithType(EFrshActTabType tab) const;
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_FrshActCfg); }
};

/// A stage of the final reward.
struct FrshActFinalRewardCfg
{
    int32_t id = 0; // in the order of the stages
    int32_t nextId = 0;
    int32_t progress = 0; // percent of the goals
    std::string reward;   // "900001:1;2:100", the main one first
};
RECORD_FIELDS(FrshActFinalRewardCfg, id, nextId, progress, reward)

struct FrshActFinalReward;

class FrshActFinalRewardCfgHelper : public ICfgHelper<FrshActFinalRewardCfgHelper, FrshActFinalRewardCfg>
{
public:
    /// Fills in the stage that comes after the last one taken. Without one its fields stay as they are.
    void GetFrshActFinalReward(FrshActFinalReward& reward) const;
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_FrshActFinalRewardCfg); }
};
