#include "protocol/Privilege/Privilege.pb.h"
#include "support/TableFiles.h"
#include "tables/AppReview/AppReview.h"
#include "tables/Privilege/PrivilegeTables.h"
#include "tables/Sound/SoundPriority.h"

#include <gtest/gtest.h>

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
    EXPECT_EQ(privilegeCommonTips::GetByKeyStr("sVip2")->btnlabel, "Recharge");
    EXPECT_EQ(privilegeCommonTips::GetByKeyStr("MonthCard")->viewID, ViewID::Vip);
    EXPECT_EQ(privilegeCommonTips::GetByKeyStr("other"), nullptr);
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
    EXPECT_FALSE(AppReview::GetVipOpenState());
    EXPECT_TRUE(AppReview::GetFloatOpenState());
    EXPECT_FALSE(AppReview::GetOpenStateByType(AppReview::funType::OPEN_GUIDE));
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
    EXPECT_EQ(background->GetCheckPriorityList(), (std::vector<int32_t>{3, 5}));
    EXPECT_FLOAT_EQ(background->VolumeChangeSpeed(), -0.2f);
    EXPECT_EQ(SoundPriority::GetSoundPriotityByPriority(1), background);
    EXPECT_EQ(SoundPriority::GetSize(), 1);
    const auto effect = SoundPriority::GetSoundPriotity(EFFECT_SOUND);
    EXPECT_FLOAT_EQ(effect->VolumeChangeSpeed(), -0.5f);
    EXPECT_EQ(effect->ChangeTimerSpeed(), 0);
    EXPECT_EQ(effect->DurationTimes(), 7);
    EXPECT_EQ(SoundPriority::GetSoundPriotity(TWEEN_OUT_SOUND), nullptr);
}
