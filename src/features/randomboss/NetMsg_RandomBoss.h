#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace RandomBoss
{
class BattleRewardInfo;
} // namespace RandomBoss

/// The server wouldn't tell of the bosses: the main screen's button shows what is known.
enum class NetMsg_RandomBossEvent : int32_t
{
    CheckRandomBossBtnState,
};
ENUM_NAMES(NetMsg_RandomBossEvent, CheckRandomBossBtnState)

/// Whom a boss's finder asks for help.
enum class RBInviteType : int32_t
{
    Friends = 1,
    GroupMembers = 2,
};

/// What the client asks about random bosses. A refusal is shown, and the call for success doesn't come.
namespace NetMsg_RandomBoss
{
using Action = std::function<void()>;

/// Once per login.
void Init();

/// Brings the records of the bosses up to date.
void SendEntryView(Action onSuccessCallback, Action onFailCallback = {});
void SendInviteBattle(const std::string& bossID, const std::vector<std::string>& userIDs, RBInviteType type,
                      Action onSuccessCallback);
/// Joins the hunt to which somebody has invited the player.
void SendAcceptBattle(const std::string& bossID, Action onSuccessCallback);
/// Before a fight. The call gets the boss's army.
void SendEmbattle(const std::string& bossID, std::function<void(const std::string& army)> onSuccessCallback);
/// After it, with the life that the boss has left. The call always comes, when need be without rewards.
void SendEndbattle(const std::string& bossID, int64_t curHP,
                   std::function<void(const RandomBoss::BattleRewardInfo& reward)> onSuccessCallback);
/// The call gets a JSON text for each fight against the boss.
void SendCrusadeView(const std::string& bossID,
                     std::function<void(const std::vector<std::string>& battleInfo)> onSuccessCallback);
} // namespace NetMsg_RandomBoss
