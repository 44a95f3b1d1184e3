#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompPersonalRankLogic.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

/// He finds his guild in the bracket, and reads how it is fought.
Routine LookAtTheSeason(Traveller& player)
{
    co_await player.Click("UI_FixLayer/MinChatView/bg");
    co_await player.Type("UI_Chat/Content/ContentBG/Input", "* competition 1 2");
    co_await player.Click("UI_Chat/Content/ContentBG/BtnSend");
    co_await player.See("matches being fought", GCompMainLogic::ShowMainViewIcon);
    co_await player.Click("UI_Chat/Content/OutBackground");
    co_await player.Click("BtnGroupCompetition");
    co_await player.See(ViewID::GCompMain);
    co_await player.Picture("guild competition");
    co_await player.Click("UI_GCompMain/offset/General/Bottem/BtnRule");
    co_await player.Picture("guild competition rules");
    co_await player.Click("UI_GCompRule/offset/Btn_Close");
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}

/// What can be won, which guilds have won it before, and who leads among the players.
Routine LookAtRewardsAndRankings(Traveller& player)
{
    co_await player.Click("BtnGroupCompetition");
    co_await player.Click("UI_GCompMain/offset/General/Bottem/BtnReward");
    co_await player.See(ViewID::GCompReward);
    co_await player.Picture("guild competition rewards");
    co_await player.Click("UI_GCompReward/offset/LeftButtonList/Toggle_4");
    co_await player.Click("UI_GCompReward/offset/BtnClose");
    co_await player.Click("UI_GCompMain/offset/General/Bottem/BtnRank");
    co_await player.See(ViewID::GCompGroupRank);
    co_await player.Picture("guild competition ranking");
    co_await player.Click("UI_GCompGroupRank/offset/BtnChampion");
    co_await player.Picture("guild competition champions");
    co_await player.Click("UI_GCompGroupRank/offset/BtnClose");
    co_await player.Click("Fight");
    co_await player.Click("UI_GCompLivePlayback/offset/CenterPanel/BtnTodayRank");
    co_await player.See(ViewID::GCompPersonalRank);
    co_await player.Picture("guild competition players");
    co_await player.Click("UI_GCompPersonalRank/offset/BtnHighest");
    co_await player.See(
        "the longest streaks", []
        { return GCompPersonalRankLogic::Instance().ViewData().rankType == GCompPersonalRankType::RankContinueWin; });
    co_await player.Click("UI_GCompPersonalRank/offset/Btn_Close");
    co_await player.Click("UI_GCompLivePlayback/offset/BtnClose");
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}

} // namespace

std::vector<Station> CompetitionStations()
{
    return {{.name = "the guild competition's season", .play = LookAtTheSeason},
            {.name = "the guild competition's rewards and rankings", .play = LookAtRewardsAndRankings}};
}
