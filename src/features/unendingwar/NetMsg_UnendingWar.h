#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace magicSecret
{
enum msResultType : int;
}

/// What the client asks of the unending war's service. Its replies open the windows that show them. A refusal is shown,
/// and changes nothing.
namespace NetMsg_UnendingWar
{
/// Once per login.
void Init();

/// Opens the war, once the player has the level for it.
void getInfoRequest();

/// The ranking, and opens it.
void GetRankingInfoRequest();
/// The player's own rank; showRules opens the rules with it.
void GetIntegralRanking(bool showRules);
/// Lets the player into a dungeon, or not.
void EnterFight(const std::string& dungeonKey, std::function<void()> onEntered, std::function<void()> onRefusal);
/// Reports how a fight has ended: a lost one with 0 stars. What a won one has brought is shown, else the player is back
/// before the next stage.
void UniqueRewardRequest(const std::string& dungeonKey, int32_t stars);
void SweepRewardRequest(int32_t chapterId);
/// The lineup, written as in UserMagicSecretData.
void AdjustArmy(const std::string& army);
void GetIntegralReward(int32_t bonusId);

// In the chapter that the player is in:

void BuffExchangeRequest(int32_t buffId);
void GiveUpBuff();
void OpenBoxRequest(int32_t boxId, int32_t count);
void GiveUpBox();
/// The same for the step of a sweep that is next.
void SweepBuffExchangeRequest(int32_t buffId);
/// Calls back when no step is left or the server won't do it.
void GiveSweepUpBuff(std::function<void()> onNothing = {});
/// That step, from 1 on; 0 when there is none.
int32_t getIndex();

void ShowTip(magicSecret::msResultType result);
} // namespace NetMsg_UnendingWar
