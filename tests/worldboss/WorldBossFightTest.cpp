/*
 * Runs a campaign fight under the world boss's screen and follows damage in both directions. The
 * player's own damage goes to the labels and in a report to the server, while the boss's life
 * comes back through a synced record. The reply is set before the fight starts, so that a report
 * finds its answer.
 */
#include "battle/BattleEvents.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfg.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "support/Hex.h"
#include "support/HudFight.h"
#include "worldboss/NetMsg_WorldBoss.h"

#include <fmt/format.h>

// Adds to the fight with a HUD a way to lower the boss's life from outside.
class WorldBossFightTest : public HudFight
{
protected:
    /// The server tells what the others have done to him.
    static void SyncLife(int64_t life)
    {
        Sync({{DataSyn::WB_DATA, fmt::format(R"({{"id":"1","curLife":{}}})", life)}});
    }
};

TEST_F(WorldBossFightTest, AllPlayersWearHimDown)
{
    WorldBoss::CommonRspMsg reply;
    reply.set_reqtype(WorldBoss::FightUpdate);
    reply.set_issuccess(true);
    server.SetReply(MsgDef::MSG_WORLD_BOSS, reply);
    Fight(110105);
    Battle& battle = Battle::Current();
    Character& boss = *battle.units.GetBoss();
    const int64_t life = boss.Force().curLife;
    ShowScreenOf(CopyType::COPY_TYPE_WORLDBOSS);
    battle.campDamage.AddDamageData(Hero(), 1234567);
    UIEventMgr::Raise(eTeamTotalDamageEvent::UPDATE_VALUE);
    UIEventMgr::Raise(eTeamTotalDamageEvent::UPDATE_COUNT, 2);
    StepFor(1);
    Picture("WorldBoss");
    // 1234567 is 123.4567 times ten thousand, and the label cuts it after one decimal.
    EXPECT_EQ(UiDriver::Text("UI_BattleWorldBoss/damage/num"), "123.4万");
    EXPECT_EQ(UiDriver::Text("UI_BattleWorldBoss/Skill/num"), "2");
    StepUntil([&] { return !Sent(MsgDef::MSG_WORLD_BOSS).empty(); });
    // Built with the client's own request builder, so the record versions agree and the comparison
    // rests on the parameters.
    WorldBoss::CommonReqMsg report = NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::FightUpdate);
    report.mutable_fightupdateparam()->set_hurt(100'000'000);
    report.mutable_fightupdateparam()->set_vcode("1234567");
    EXPECT_EQ(Sent(MsgDef::MSG_WORLD_BOSS), Hex(report.SerializeAsString()));

    SyncLife(life - 100);
    EXPECT_EQ(boss.Force().curLife, life - 100);
    // A higher value than the present one is ignored, so a late record cannot undo damage already
    // seen.
    SyncLife(life);
    EXPECT_EQ(boss.Force().curLife, life - 100) << "nobody heals him";
}
