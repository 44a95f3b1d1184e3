#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace battle
{
struct HurtValue;
}
namespace ArenaService
{
class MsgArenaRequest;
class MsgArenaResponse;
enum eArenaType : int;
} // namespace ArenaService
namespace BattleCommon
{
class BattleHeroPosition;
}

/// What the client asks of the arena's service.
namespace NetMsg_Arena
{
using Reply = std::shared_ptr<ArenaService::MsgArenaResponse>;

/// Once per login.
void Init();

ArenaService::MsgArenaRequest Request(ArenaService::eArenaType type);
/// Calls back unless the reply can't be read.
void Send(const ArenaService::MsgArenaRequest& request, std::function<void(const Reply&)> handle,
          std::function<void(int32_t code, const std::string& text)> onFailure = {});

/// Opens the window about another player.
void SendMsgEnemyInfo(const std::string& userId);
/// With the attack lineup; calls back when the fight may begin.
void SendMsgArenaFightStart(const std::string& userId, const std::vector<BattleCommon::BattleHeroPosition>& atkList,
                            std::function<void()> success);
void SendMsgArenaFightFinish(const std::string& userId, int32_t win, const std::vector<battle::HurtValue>& hurtValues);
/// Opens the score's window.
void SendArenaScore();
void SendMsgArenaScoreReward(int32_t id);
} // namespace NetMsg_Arena
