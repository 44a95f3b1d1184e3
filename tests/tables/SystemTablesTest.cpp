/*
 * Checks small tables of settings: privileges, review switches, sounds, unlocks, red points,
 * notifications, loading backgrounds and public values. A table is written with good, broken or
 * doubled rows and then read through its lookups; static classes are unloaded first, or they would
 * keep older rows. What is fixed here is which rows are refused, which of two equal ones wins and
 * which value stands in for a missing one. A row refused for its key can still leave its mark in a
 * second lookup, so the order of rows matters.
 */
#include "protocol/Privilege/Privilege.pb.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/AppReview/AppReview.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "tables/LoadingText/LoadingTextTables.h"
#include "tables/Notifications/NotificationCfg.h"
#include "tables/Privilege/PrivilegeHelpers.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/RedPoint/RedPointMap.h"
#include "tables/Sound/SoundPriority.h"
#include "tables/TableHooks.h"

#include <gtest/gtest.h>
#include <set>

TEST(SystemTables, PrivilegeTipsByCategory)
{
    using namespace CONFIG_Privilege;
    TableFiles files{{"Assets/Config/Privilege/arenaPrivilegeProperties.csv",
                      "name,Remarks,threshold,buyTip,nomoreTip,enableTip\n"
                      "arenaMaxCount,,5,buy,none,closed\n"
                      "ArenaRewardAdd,,5,x,y,z\n"
                      "2,,,only\n"},
                     {"Assets/Config/Privilege/privilegeCommonTips.csv", "key,Remarks,tip,btnlabel,viewID\n"
                                                                         "vip*,,,Recharge,Vip\n"
                                                                         "monthcard,,,Card,91\n"
                                                                         "other,,,x,vip\n"}};
    arenaPrivilegeProperties::UnLoad();
    privilegeCommonTips::UnLoad();
    EXPECT_EQ(arenaPrivilegeProperties::GetByKey(Privilege::arenaMaxCount)->getEnableTip(), "closed");
    EXPECT_EQ(arenaPrivilegeProperties::Values().size(), 2u);
    // vip* is searched for inside the name and without regard to case, so the s in front does no
    // harm.
    EXPECT_EQ(privilegeCommonTips::GetByKeyStr("sVip2")->btnlabel, "Recharge");
    // viewID takes a name or its number, here 91; the small letters of vip cost the last row its
    // place.
    EXPECT_EQ(privilegeCommonTips::GetByKeyStr("MonthCard")->viewID, ViewID::Vip);
    EXPECT_EQ(privilegeCommonTips::GetByKeyStr("other"), nullptr);

    const IPriProHelper& arena = arenaPrivilegePropertiesHelper::Instance();
    EXPECT_EQ(arena.get(Privilege::arenaMaxCount)->getBuyTip(), "buy");
    LogLines log;
    EXPECT_EQ(arena.get(Privilege::copyRewardAdd), nullptr); // another category's number 1
    EXPECT_EQ(PVEPrivilegePropertiesHelper::Instance().get(Privilege::arenaMaxCount), nullptr);
    // The message names the key that has this number in the table's own list, not the arena's name
    // for it.
    EXPECT_EQ(log.Count("can not get pvePrivilegeProperties by key:maxResetCount"), 1) << log.All();
}

TEST(SystemTables, ReviewSwitchesKeepTheirFirstRow)
{
    using namespace CONFIG_AppReview;
    TableFiles files{{"Assets/Config/AppReview/AppReview.csv",
                      "key,Remarks,funTypeField,state\n"
                      "a,,OPEN_VIP,CLOSE\n"
                      "b,,OPEN_VIP,OPEN\n"
                      "b,,OPEN_GUIDE,CLOSE\n" // refused, yet it sets its switch
                      "c,,OPEN_FLOAT,close\n"
                      "d,,OPEN_CDKEY,2\n"}};
    AppReview::UnLoad();
    // Row a closes the switch first, and b's OPEN comes too late.
    EXPECT_FALSE(AppReview::GetVipOpenState());
    // "close" in small letters is no state, so the row is refused and the switch stays open, as
    // one without a row does.
    EXPECT_TRUE(AppReview::GetFloatOpenState());
    EXPECT_FALSE(AppReview::GetOpenStateByType(AppReview::funType::OPEN_GUIDE));
    // The state may be given by number; 2 is closed.
    EXPECT_FALSE(AppReview::GetOpenStateByType(AppReview::funType::OPEN_CDKEY));
    EXPECT_EQ(AppReview::GetFunStateByType(AppReview::funType::OPEN_PLAYCG), FunState::OPEN);
    EXPECT_EQ(AppReview::Values().size(), 3u);
}

TEST(SystemTables, SoundPriorities)
{
    using CONFIG_Sound::SoundPriority;
    using enum SoundPriority::SoundType;
    TableFiles files{{"Assets/Config/Sound/SoundPriority.csv",
                      "key,Remarks,SoundTypeField,priority,checkPriority,reduceVolume,tweenOutParam\n"
                      "1,,BG_SOUND,1,\"3,,x,5\",0.5,\"-0.5,0.2\"\n"
                      "2,,EFFECT_SOUND,1,,,\"-0.5,x,7,9\"\n"}};
    SoundPriority::UnLoad();
    const auto background = SoundPriority::GetSoundPriotity(BG_SOUND);
    // An empty piece and one that is no number are left out, not read as 0.
    EXPECT_EQ(background->GetCheckPriorityList(), (std::vector<int32_t>{3, 5}));
    EXPECT_FLOAT_EQ(background->VolumeChangeSpeed(), -0.2f);
    // Both rows have priority 1; the first one wins.
    EXPECT_EQ(SoundPriority::GetSoundPriotityByPriority(1), background);
    EXPECT_EQ(SoundPriority::GetSize(), 1);
    const auto effect = SoundPriority::GetSoundPriotity(EFFECT_SOUND);
    EXPECT_FLOAT_EQ(effect->VolumeChangeSpeed(), -0.5f);
    // In tweenOutParam x counts as 0 and keeps its place, so 7 is still the third value and gives
    // the duration.
    EXPECT_EQ(effect->ChangeTimerSpeed(), 0);
    EXPECT_EQ(effect->DurationTimes(), 7);
    EXPECT_EQ(SoundPriority::GetSoundPriotity(TWEEN_OUT_SOUND), nullptr);
}

TEST(SystemTables, AnEmptyVipLevelHoldsNobodyBack)
{
    using CONFIG_FuncUnlock::UnlockCfg;
    TableFiles files{{"Assets/Config/FuncUnlock/UnlockCfg.csv",
                      "id,Remarks,iconPath,funcName,intro,tip,target,level,vipLevel,checkpoint,priority\n"
                      "07,,,,,,,x,,,1\n"
                      "8,,,,,,,5,0,,1\n"
                      "9,,,,,,,5,none,,1\n"}};
    UnlockCfg::UnLoad();
    // 07 is read as the number 7. The -1 for an empty or unreadable vipLevel keeps it apart from a
    // real 0, while an unreadable level becomes 0.
    EXPECT_EQ(UnlockCfg::GetByKey(7)->vipLevel, -1);
    EXPECT_EQ(UnlockCfg::GetByKey(7)->level, 0);
    EXPECT_EQ(UnlockCfg::GetByKey(8)->vipLevel, 0);
    EXPECT_EQ(UnlockCfg::GetByKey(9)->vipLevel, -1);
}

TEST(SystemTables, RedPointsOfServerAndClient)
{
    using CONFIG_RedPoint::RedPointMap;
    using enum RedPointMap::RedPointType;
    TableFiles files{{"Assets/Config/RedPoint/RedPointMap.csv",
                      "Remarks,key,RedPointTypeField,RedPointId,relativeChain\n"
                      "a,,FORTUNE_CAT,7,7\n"
                      "b,,LIMIT_HERO,7,7\n"
                      "b,,FORTUNE_CAT,8,7-8\n"}}; // refused, yet it counts
    RedPointMap::UnLoad();
    const auto type = [](RedPointMap::RedPointType value) { return static_cast<int32_t>(value); };
    // Two types share id 7 and the first row wins; id 8 is known only from the refused row.
    EXPECT_EQ(RedPointMap::GetRedPointTypeById(7), type(FORTUNE_CAT));
    EXPECT_EQ(RedPointMap::GetRedPointTypeById(8), type(FORTUNE_CAT));
    EXPECT_EQ(RedPointMap::GetRedPointTypeByIndex(type(FORTUNE_CAT)), 7);
    EXPECT_EQ(RedPointMap::GetRedPointTypeByIndex(type(LIMIT_HERO)), 7);
    EXPECT_EQ(RedPointMap::GetRedPointTypeById(9), -1);
    EXPECT_EQ(RedPointMap::GetRedPointTypeByIndex(type(GM_FEEDBACK)), -1);
}

TEST(SystemTables, NotificationsToSchedule)
{
    using CONFIG_Notifications::NotificationCfg;
    TableFiles files{{"Assets/Config/Notifications/NotificationCfg.csv",
                      "id,Remarks,notifyType,alarmTime,content,priority,title\n"
                      "1,,Client,12:30,,2,\n" // outranked by 2
                      "2,,Client,12:30,,1,\n"
                      "3,,Client,12:30,,1,\n"
                      "4,,Client,12:30:00,,5,\n" // another text for the same time
                      "5,,Server,20:00,,1,\n"
                      "6,,Client,noon,,1,\n"
                      "7,,Client,2018-01-31 20:15:10,,1,\n"
                      "8,,,9:00,,1,\n"
                      "9,,Client,25:00,,1,\n"}};
    NotificationCfg::UnLoad();
    std::vector<int32_t> ids;
    // Only rows for the client with a readable time are left. Among rows with the same alarmTime
    // text the lowest priority number wins, and those that share it stay together: rows 2 and 3
    // with priority 1 put out row 1 with priority 2.
    for (const auto& row : NotificationCfg::CorrectCfg())
    {
        ids.push_back(row->id);
    }
    EXPECT_EQ(ids, (std::vector<int32_t>{2, 3, 4, 7}));
    const auto evening = NotificationCfg::GetByKey(7);
    EXPECT_EQ((std::vector{evening->Hour, evening->Min, evening->Sec}), (std::vector{20, 15, 10}));
    // An unreadable time leaves the row in the table but marks it, while a missing notifyType
    // keeps the row out.
    EXPECT_FALSE(NotificationCfg::GetByKey(6)->IsValid);
    EXPECT_EQ(NotificationCfg::GetByKey(8), nullptr);
}

TEST(SystemTables, LoadingBackgroundsByThePlayersLevels)
{
    using CONFIG_LoadingText::LoadingBg;
    using MainRole = TableHooks::MainRole;
    TableFiles files{{"Assets/Config/LoadingText/LoadingBg.csv", "key,Remarks,bgSprite,levelOpen,VipOpen,text\n"
                                                                 "1,,a,1:50,0:15,\n"
                                                                 "2,,b,31:60,0:15,\n"
                                                                 "3,,default,0:0,0:15,\n"
                                                                 "4,,c,1:90,3:1,\n"
                                                                 "5,,d,1,0:15,\n"
                                                                 "6,,e,30:30,2:15,\n"}};
    LoadingBg::UnLoad();
    std::optional<MainRole> player;
    // Reads player by reference, so seen can change the role; the hook must be taken away before
    // player ends.
    TableHooks::Instance().mainRole = [&] { return player; };
    const auto seen = [&](std::optional<MainRole> role)
    {
        player = role;
        std::set<int32_t> keys;
        // One draw shows only one of the fitting rows; a hundred make it all but certain that each
        // turns up.
        for (int i = 0; i < 100; ++i)
        {
            keys.insert(LoadingBg::GetRandomBg()->key);
        }
        return keys;
    };
    // Both ends of a range belong to it, as 30:30 fits level 30. Row 4 has a VIP range of 3:1 that
    // nobody fits, and row 5 has a level without a range. The row with 0:0 comes in when no other
    // fits or there is no player.
    EXPECT_EQ(seen(std::nullopt), (std::set{3}));
    EXPECT_EQ(seen(MainRole{.level = 30, .vipLevel = 1}), (std::set{1}));
    EXPECT_EQ(seen(MainRole{.level = 30, .vipLevel = 2}), (std::set{1, 6}));
    EXPECT_EQ(seen(MainRole{.level = 70, .vipLevel = 2}), (std::set{3}));

    files["Assets/Config/LoadingText/LoadingBg.csv"] = "key,Remarks,bgSprite,levelOpen,VipOpen,text\n";
    LoadingBg::UnLoad();
    EXPECT_EQ(LoadingBg::GetRandomBg(), nullptr);
    TableHooks::Instance() = {};
}

TEST(SystemTables, PublicValues)
{
    TableFiles files{{"Assets/Config/PublicData/publicdata.csv", "key,remarks,id,value,strValue\n"
                                                                 "16,,16,x,1;2\n"
                                                                 "20,,20,300,\n"
                                                                 "05,,5,1,\n"}};
    const PublicDataCfgHelper& values = PublicDataCfgHelper::Instance();
    EXPECT_EQ(values.GetPublicDataValueById(PublicData::RENAME_CDTIME), 300);
    // x is no number and gives 0, while the text beside it is still read.
    EXPECT_EQ(values.GetPublicDataValueById(16), 0);
    EXPECT_EQ(values.GetPublicStrValueById(16), "1;2");
    // A missing row gives nothing, so it differs from an empty text.
    EXPECT_EQ(values.GetPublicStrValueById(17), std::nullopt);
    // Rows are found by the text of their key: 05 is not 5, even with id 5.
    EXPECT_EQ(values.GetConfig(5), nullptr);
}
