/*
 * Plays a series in the peak arena, from choosing an enemy and a lineup through its battles to the
 * reward for the score. The number of challenges left, read before the lineup, tells afterwards
 * whether a series has begun at all. If none has, the battles and the reward are skipped and he
 * just walks back to the main screen.
 */
#include "peakarena/PeakArenaDataMgr.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

constexpr const char* WonNext = "UI_PeakResultWin/offset/Win/ToIndex";
constexpr const char* LostNext = "UI_PeakResultLose/offset/ToIndex";

// A battle ends in one of two windows, and the player may lose as well as win: either result lets
// the station go on.
bool IsPeakBattleOver()
{
    return Traveller::IsThere(WonNext) || Traveller::IsThere(LostNext);
}

/// Each night the peak arena is closed for half an hour: then the lineup closes, and no series begins.
Routine PlayAWholeSeries(Traveller& player)
{
    co_await player.Click("BtnArena");
    co_await player.Click("UI_PVPEntry/ZhongJian");
    co_await player.See(ViewID::UIPeakArena);
    co_await player.Picture("peak arena");
    const int32_t left = PeakArenaDataMgr::Data().RemainCount();
    co_await player.Click("UI_PeakArena/offset/Left/Btn_Challenge");
    co_await player.Picture("peak arena enemies");
    co_await player.Click("UI_PeakArenaEnemys/offset/group/Enemy3/Btn_Challenge");
    co_await player.Click("UI_PeakEmbattle/Adapter3/SingleTeamOperate/AutoEmbattle");
    co_await player.Picture("peak arena lineup");
    co_await player.Click("UI_PeakEmbattle/Adapter3/SingleTeamOperate/NextTeamBtn");
    co_await player.Click("UI_PeakEmbattle/Adapter3/SingleTeamOperate/NextTeamBtn");
    co_await player.Click("UI_PeakEmbattle/Adapter3/SingleTeamOperate/ChuZhan");
    // The question about empty places comes only sometimes, so it can't be waited for; it gets a
    // second to appear.
    co_await engine::Seconds(1);
    if (Traveller::IsThere("UI_MsgBox")) // there is room for more heroes
    {
        co_await player.Click("UI_MsgBox/offset/RightButton");
    }
    co_await player.See("the end of the lineup", [] { return !Traveller::IsThere("UI_PeakEmbattle"); });
    // A series that has begun uses up a challenge: with 5 before, 5 now means closed and 4 means
    // it runs.
    const bool isClosed = PeakArenaDataMgr::Data().RemainCount() == left;

    // A closed arena skips the loop; otherwise at least one battle is played, and after each one
    // the data says whether it was the last.
    for (bool isFinal = isClosed; !isFinal; isFinal = PeakArenaDataMgr::Data().IsFinal())
    {
        // The result of the previous battle may still be open. Without this wait it would be taken
        // for the result of the new one.
        co_await player.See("the next battle", [] { return !IsPeakBattleOver(); });
        co_await player.See(ViewID::UI_Battle_PeakArena);
        co_await player.Click("RateBg");
        co_await player.Click("RateBg");
        co_await engine::Seconds(3);
        player.SaveScreen("peak arena fight");
        co_await player.See("the result of the battle", IsPeakBattleOver);
        player.SaveScreen("peak arena result");
    }
    if (!isClosed)
    {
        // The window of the last battle is still there, and its button depends on who won.
        co_await player.Click(Traveller::IsThere(WonNext) ? WonNext : LostNext);
        co_await player.See(ViewID::UIPeakArena);
        co_await player.Picture("peak arena after a series");
        // News of a risen rank or of a defeat may lie over the arena; whichever is there is
        // clicked away.
        for (const char* const news : {"RankRiseGO/RankRiseBG", "LoseGO/LoseBG"})
        {
            if (Traveller::IsThere(news))
            {
                co_await player.Click(news);
            }
        }
        co_await player.See("one challenge less",
                            [left] { return PeakArenaDataMgr::Data().RemainCount() == left - 1; });

        // Read before the reward is fetched, so that the wait below can see the score grow.
        const int64_t coins = PeakArenaData::GainScore();
        co_await player.Click("UI_PeakArena/offset/Top/JiFen");
        co_await player.Click("UI_PeakArenaScoreReward/offset/Scroll View/Grid/Widget_0/BtnReward");
        co_await player.Click("UI_RewardInfo/BtnReward");
        co_await player.See("more coins of the peak arena", [coins] { return PeakArenaData::GainScore() > coins; });
        co_await player.Picture("peak arena score");
        co_await player.Click("UI_PeakArenaScoreReward/offset/BtnClose");
    }
    co_await player.Click("UI_PeakArena/offset/Btn_Close");
    co_await player.Click("UI_PVPEntry/FanHui");
}

} // namespace

std::vector<Station> PeakArenaStations()
{
    return {{.name = "a series in the peak arena and its reward", .play = PlayAWholeSeries, .longest = 300}};
}
