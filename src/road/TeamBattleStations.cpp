/*
 * Founds a team, fills its second place with somebody from the guild, sends him away and leaves
 * the team again. Each change is awaited in the holders' data: the size goes to 2 and back to 1,
 * and then the team's id becomes empty. So the player ends without a team, just as he has to
 * begin.
 */
#include "road/Station.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/UserTeamBattleDataHolder.h"

using engine::Routine;

namespace
{

size_t TeamSize()
{
    const auto team = TBTeamItemHolder::Instance().get();
    // He counts among the members himself, so 1 means that he is alone, and 0 that there is no
    // team data.
    return team ? team->teamMembers.size() : 0;
}

bool HasNoTeam()
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // Missing player data doesn't count as having no team: the wait goes on until the data is
    // there and names none.
    return player && player->teamID.empty();
}

/// He founds a team, asks somebody of his guild to come, thinks better of it and leaves.
Routine FoundATeam(Traveller& player)
{
    co_await player.Click("BtnExercise");
    co_await player.Click("PveItem_6");
    co_await player.Picture("team battle");
    co_await player.Click("Part_OragnizeTeamItem_0/Icon");
    co_await player.Picture("teams to join");
    co_await player.Click("UI_TeamBattleJoin/offset/BtnCreateTeam");
    co_await player.Picture("founding a team");
    co_await player.Click("UI_TeamBattleCreate/offset/BtnCreate");
    co_await player.See(ViewID::UI_TeamBattleTeamView);

    co_await player.Click("Table/Item1/Invitation");
    co_await player.Click("UI_TeamBattleInvite/offset/LeftButtonList/BtnGroup");
    co_await player.Click("Part_InvitationItems_0/BtnEnsure/light");
    co_await player.Click("UI_TeamBattleInvite/offset/BtnClose");
    co_await player.See("who was invited", [] { return TeamSize() == 2; });
    co_await player.Picture("a team of two");
    co_await player.Click("Table/Item1/icon");
    co_await player.Picture("a team member");
    co_await player.Click("UI_TeamBattlePlayer/offset/BtnClose");
    co_await player.Click("Table/Item1/Close");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    co_await player.See("himself alone", [] { return TeamSize() == 1; });
    co_await player.Click("BtnList/BtnLevel");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    co_await player.See("no team", HasNoTeam);
    co_await player.Click("UI_TeamBattleMain/offset/BtnClose");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

} // namespace

std::vector<Station> TeamBattleStations()
{
    return {{.name = "founding a team", .play = FoundATeam}};
}
