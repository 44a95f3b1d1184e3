/*
 * Checks what the VIP tables say about levels and what the client makes of VIP messages. The table
 * tests only look up values or split a text; the others pass a record or a notice to the client
 * and then ask VipMgr or the views for the outcome.
 */
#include "net/MessageMonitor.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/Vip/Vip.pb.h"
#include "support/PlayerTest.h"
#include "vip/VipData.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

class VipTables : public PlayerTest
{
};

TEST_F(VipTables, TellWhichLevelGivesWhat)
{
    const VipCfgHelper& levels = VipCfgHelper::Instance();
    EXPECT_EQ(levels.GetMaxVipCfg()->vip, 15);
    EXPECT_EQ(levels.GetVipOpenFun(ePrivilegeDef::FASHION_BUY_OPEN), 1);
    EXPECT_EQ(levels.GetVipOfBattleRate(3), 2);
    EXPECT_EQ(levels.GetPrivilege(3, ePrivilegeDef::POWER_COUNT), 5);
    EXPECT_EQ(levels.GetPrivilege(3, static_cast<ePrivilegeDef>(27)), 0);
}

TEST_F(VipTables, ColourTheirLines)
{
    PrivilegeCfg level;
    // An underscore ends a line here and parts the colours in the pattern, so c1 becomes 111111,
    // c2 becomes ff0000, and the closing underscore leaves an empty second line.
    level.desc = "[c1]a[-][c1]b[-][c2]c[-]_";
    EXPECT_THAT(level.SpritDescWithColor(PrivilegeColorPattern("111111_ff0000")),
                ElementsAre("[111111]a[-][111111]b[-][ff0000]c[-]", ""));
}

TEST_F(VipTables, APrivilegeThatASyncLeavesOutKeepsItsValueUntilLogout)
{
    Sync({{DataSyn::VIP_DATA,
           R"({"userId":"me","privilege":{"POWER_COUNT":4,"MONEY_COUNT":9},"vipGiftTaken":{"2":true}})"}});
    // The sync is merged into what is held: POWER_COUNT goes from 4 to 5, while MONEY_COUNT, which
    // it doesn't name, stays 9.
    Sync({{DataSyn::VIP_DATA, R"({"userId":"me","privilege":{"POWER_COUNT":5}})", 2}});
    EXPECT_EQ(VipMgr::Instance().GetPrivilege(ePrivilegeDef::POWER_COUNT), 5);
    EXPECT_EQ(VipMgr::Instance().GetPrivilege(ePrivilegeDef::MONEY_COUNT), 9);
    Logout();
    EXPECT_EQ(VipMgr::Instance().GetPrivilege(ePrivilegeDef::MONEY_COUNT), 0);
}

TEST_F(VipTables, GrantedPacksShowOnlyWithALevel)
{
    Vip::VIPGiftNotify push;
    push.set_firstchargegiftid(1001);
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_VIP_GIFT_NOTIFY, ProtobufHelper::Serialize(push));
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo));
    // The same notice goes out again, now with levels; its gift id alone has opened no window.
    push.add_viplv(3);
    push.add_viplv(4);
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_VIP_GIFT_NOTIFY, ProtobufHelper::Serialize(push));
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIRewardInfo));
}
