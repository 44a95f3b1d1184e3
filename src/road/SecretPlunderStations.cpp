#include "guild/secretrealm/GroupSecretEmBattle.h"
#include "guild/secretrealm/GroupSecretEnermyLogic.h"
#include "guild/secretrealm/GroupSecretHolders.h"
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

/// A guild mate calls soon after the player has looked at the realms.
Routine AnswerACall(Traveller& player)
{
    NetMsg_GroupSecret::Send(NetMsg_GroupSecret::NewRequest(groupSecret::OPEN_MAIN_VIEW));
    co_await player.Click("UI_FixLayer/MinChatView/bg");
    co_await player.Click("UI_Chat/Content/BtnFamily");
    co_await player.Click("UI_Chat/Content/ChatItemScrollView/ChatItemTable/Part_ChatItem(Clone)/msg/LblMessage");
    co_await player.Picture("secret realm of a guild mate");
    const int32_t before = SecretBaseInfoSynDataHolder::Instance().CalOwnedSecret();
    co_await player.Click("UI_GroupSecretAcceptInvite/offset/TagDefen/LeftPoint/Part_GroupSecretDropHead(Clone)");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See("a realm more to defend",
                        [=] { return SecretBaseInfoSynDataHolder::Instance().CalOwnedSecret() == before + 1; });
    co_await player.Picture("secret realm with one more defender");
    co_await player.Click("UI_GroupSecretAcceptInvite/offset/Base/Btn_Close");
}

/// The first realm has one weak defender.
Routine PlunderARealm(Traveller& player)
{
    NetMsg_GroupSecretMatch::Send(NetMsg_GroupSecretMatch::NewRequest(groupSecret::SEARCHING_ENEMY));
    co_await player.See("an enemy's realm", [] { return Enemy() != nullptr; });
    GroupSecretEnermyLogic::Show();
    co_await player.Picture("secret realm of an enemy");
    const int32_t keys = Keys();
    const auto team = SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(Enemy()->id);
    const auto level = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(Enemy()->cfgId)->copyId;
    GroupSecretEmBattleHelper::ShowBattleView(level, team->At(groupSecret::MAIN));
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See(ViewID::BattleNormalView);
    co_await player.Picture("secret realm fight");
    co_await player.See("a key less", [=] { return Keys() == keys - 1; });
    co_await player.Click("UI_BattleResult/ToIndex");
    co_await player.Click("UI_GroupSecretEnermy/offset/TagViews/TagReward/Rewards/Receive");
    co_await player.Picture("secret realm plunder");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.See("that it is collected", [] { return Enemy() == nullptr; });
}

} // namespace

std::vector<Station> SecretPlunderStations()
{
    return {{.name = "answering a call for help with a secret realm", .play = AnswerACall},
            {.name = "plundering a secret realm", .play = PlunderARealm, .longest = 150}};
}
