#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>

struct ArmyInfo;
namespace groupCompetition
{
enum GCBattleResult : int;
}

/// The messages of a match day's fight: the client fights it, while the server relays how the others of both teams are
/// doing.
class NetMsg_GroupCompetitionBattle
{
public:
    using Action = std::function<void()>;
    using Army = std::shared_ptr<ArmyInfo>;
    using StartAction = std::function<void(const Army& ours, const Army& enemies)>;

    /// Once per login.
    static void Init();
    static void OnPushMessageReceived(int32_t command, std::string_view message);

    /// Asks for both sides. Where there is no fight the player is told, and led out of the search for enemies. The last
    /// function runs with any answer, before the others; the second one when none comes.
    static void SendGCBattleStartRequest(StartAction onSuccessAct, Action failAct, Action hasRspAct);
    /// The action runs whatever becomes of the report.
    static void SendBattleEndRequest(groupCompetition::GCBattleResult result, Action act);
    /// What is left of both sides, from 0 to 1, for the others.
    static void SendGCUploadHpInfoRequest(float mineHpPercent, float enemyHpPercent);
    /// Of both guilds, for GCompMatchBattleSynDataHolder.
    static void SendGCMatchGroupScoreRequest();
};
