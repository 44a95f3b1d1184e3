#include "guild/secretrealm/GroupSecretEmBattle.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "road/Station.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"

using engine::Routine;

namespace
{

std::shared_ptr<const SecretBaseInfoSynData> Enemy()
{
    return SecretBaseInfoSynDataHolder::Instance().GetEnemySecretInfo();
}

int32_t Keys()
{
    return UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData().keyCount;
}

/// The first realm has one weak defender.
Routine PlunderARealm(Traveller& player)
{
    NetMsg_GroupSecretMatch::Send(NetMsg_GroupSecretMatch::NewRequest(groupSecret::SEARCHING_ENEMY));
    co_await player.See("an enemy's realm", [] { return Enemy() != nullptr; });
    const int32_t keys = Keys();
    const auto team = SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(Enemy()->id);
    const auto level = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(Enemy()->cfgId)->copyId;
    GroupSecretEmBattleHelper::ShowBattleView(level, team->At(groupSecret::MAIN));
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See(ViewID::BattleNormalView);
    co_await player.Picture("secret-realm-fight");
    co_await player.See("a key less", [=] { return Keys() == keys - 1; });
    co_await player.Click("UI_BattleResult/ToIndex");
    co_await player.See("the plunder", [] { return Enemy()->isFinish; });
    GroupSecretLogic::RequestGainedBeatEnemyReward({});
    co_await player.See("that it is collected", [] { return Enemy() == nullptr; });
}

} // namespace

std::vector<Station> SecretRealmStations()
{
    return {{.name = "plundering a secret realm", .play = PlunderARealm, .longest = 150}};
}
