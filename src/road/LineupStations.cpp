/*
 * Takes one hero out of the usual lineup, saves, then lets the lineup fill itself and saves again.
 * Both times it is the stored lineup that is checked, not the window.
 */
#include "lineup/EmbattleView.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

constexpr int32_t UsualBattles = 5;

// Number of places stored for these battles, or 0 if no lineup is stored.
size_t StoredRoles()
{
    const auto lineup = GameData::Instance().GetEmbattlePositionInfo(UsualBattles, "copy");
    return lineup ? lineup->pos.size() : 0;
}

/// A hero leaves and comes back; the server keeps both lineups.
Routine ArrangeTheLineup(Traveller& player)
{
    // The hero clicked below has to be in this lineup, so that 5 roles become 4.
    const size_t roles = StoredRoles();
    co_await player.Click("BtnFormation");
    co_await player.See(EmbattleView::Id);
    co_await player.Click("YingXiong/Scroll View/Table/Hero_204001");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See("the lineup without her", [roles] { return StoredRoles() == roles - 1; });

    co_await player.Click("BtnFormation");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Picture("lineup");
    co_await player.Click("SingleTeamOperate/FuncKey");
    // Filling automatically may place more heroes than there were, so more is accepted as well.
    co_await player.See("the lineup with all of them", [roles] { return StoredRoles() >= roles; });
}

} // namespace

std::vector<Station> LineupStations()
{
    return {{.name = "the lineup", .play = ArrangeTheLineup}};
}
