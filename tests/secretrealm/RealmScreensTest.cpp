#include "engine/scene/SceneObject.h"
#include "engine/ui/EventListener.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretRecordLogic.h"
#include "guild/secretrealm/GroupSecretResLogic.h"
#include "guild/secretrealm/GroupSecretTeamLogic.h"
#include "secretrealm/RealmTest.h"
#include "support/UiDriver.h"
#include "util/Format.h"

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

TEST_F(RealmTest, ARealmIsSearchedAndOpened)
{
    GroupSecretResLogic::ShowResView(2);
    StepFor(0.5f);
    Picture("SecretRealmKinds");
    Click("UI_GroupSecretRes/offset/TagRes/btn_liandan");
    StepFor(0.3f);
    EXPECT_EQ(Text("TagTime/btn_two/gold/num"), "60");
    Picture("SecretRealmTimes");
    Click("UI_GroupSecretRes/offset/TagTime/btn_two");
    StepFor(0.5f);
    Click("SingleTeamOperate/AutoEmbattle");
    Click("SingleTeamOperate/FuncKey");
    StepUntil([] { return IsShown("UI_GroupSecretMain"); });
    EXPECT_FALSE(IsShown("UI_GroupSecretRes"));
    StepFor(1);
    Picture("SecretRealmGathers");
}

TEST_F(RealmTest, TheAttacksOnHisRealms)
{
    OpenRealm();
    server.Run([](LocalServer::World& world) { world.clock.Set(world.clock.Now()); });
    AtServer(
        [](LocalServer::Player& player)
        {
            for (int32_t id = 0; id < 9; ++id)
            {
                player.records.Set(DataSyn::SECRETAREA_DEF_RECORD, std::to_string(id),
                                   DefendRecord{.id = id,
                                                .name = "[b]李四",
                                                .zoneId = 2,
                                                .zoneName = "封神台",
                                                .groupName = "万仙阵",
                                                .defenceTimes = 1,
                                                .secretId = 4,
                                                .robTime = player.world.clock.Now() - 90'000,
                                                .robRes = 12,
                                                .robGS = 3,
                                                .robGE = 1,
                                                .hasKey = id < 4});
            }
        });
    StepUntil([] { return GroupSecretDefendRecordDataHolder::Instance().GetRecordList().size() == 9; });
    GroupSecretRecordLogic::ShowView();
    StepFor(0.5f);
    Picture("SecretRealmAttacks");
}

TEST_F(RealmTest, ADefenderOfAnEnemysRealmIsAttacked)
{
    const auto enemy = FindEnemy();
    GroupSecretTeamLogic::ShowEnemyTeamView(enemy->id, groupSecret::MAIN);
    StepFor(0.5f);
    Picture("SecretRealmEnemyTeam");
    const auto realm = OpenRealm();
    GroupSecretTeamLogic::ShowTeamView(realm->id, groupSecret::MAIN);
    StepFor(0.5f);
    Picture("SecretRealmOwnTeam");
}
