/*
 * Holds what the client knows of the peak arena and works out places, the state of the series and
 * the players for the battle screen. A side's teams live apart from its message: the constructor
 * moves them into records of their own, so they must be read from there. SetCurEnemy may take the
 * rival's place from the list of offered enemies, which should be filled by then. Wins, state and
 * the team that fought last all follow from the results of the battles.
 */
#include "peakarena/PeakArenaData.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "tables/PeakArena/PeakArenaTables.h"

#include <algorithm>

using PeakArenaService::TeamRecord;

// Even an empty side gets a message, so the methods that read places needn't check for null.
PeakArenaSide::PeakArenaSide() : info(std::make_shared<PeakArenaService::ArenaData>()) {}

PeakArenaSide::PeakArenaSide(const PeakArenaService::ArenaData& message)
    : info(std::make_shared<PeakArenaService::ArenaData>(message))
{
    for (const auto& team : message.teams())
    {
        teams.push_back(std::make_shared<TeamRecord>(team));
    }
    // The records made above are now the only copy, so a later change to a team can't leave an old
    // one in the message.
    info->clear_teams();
}

// The rule depends on the side's place, which must be known before this runs. Without a rule
// nothing is hidden, and teams beyond the third keep their flag.
void PeakArenaSide::FillHideByRule()
{
    const auto rule = CONFIG_PeakArena::peakArenaHideRule::GetByLevel(info->place());
    const bool hidden[] = {rule && rule->hideEnemy1, rule && rule->hideEnemy2, rule && rule->hideEnemy3};
    for (size_t i = 0; i < std::min(teams.size(), std::size(hidden)); ++i)
    {
        teams[i]->SetHideByRule(hidden[i]);
    }
}

void PeakArenaData::SetCurEnemy(std::shared_ptr<PeakArenaSide> enemy)
{
    m_currentEnemy = std::move(enemy);
    if (!m_currentEnemy)
    {
        return;
    }
    PeakArenaService::ArenaData& info = *m_currentEnemy->info;
    // A place of -1 means that the message doesn't tell it. It is then taken from the offered
    // enemy with the same user id; if there is none, it stays -1.
    if (info.place() == -1)
    {
        const auto offered =
            std::ranges::find_if(enemyList, [&info](const auto& other) { return other->userid() == info.userid(); });
        if (offered != enemyList.end())
        {
            info.set_place((*offered)->place());
        }
    }
    // Comes last, because the rule is looked up by the place that may have just been filled in.
    m_currentEnemy->FillHideByRule();
}

std::shared_ptr<const PeakArenaService::ArenaInfo> PeakArenaData::getEnemyByIndex(size_t index) const
{
    return index < enemyList.size() ? enemyList[index] : nullptr;
}

int32_t PeakArenaData::Place() const
{
    return peakArenaInfo.info->place();
}

// A smaller place is better, and a best place of 0 means that there is none yet. With a best of
// 50, place 30 makes it 30, while place 80 leaves it at 50.
void PeakArenaData::SetPlace(int32_t place)
{
    peakArenaInfo.info->set_place(place);
    if (MaxPlace() == 0 || place < MaxPlace())
    {
        peakArenaInfo.info->set_maxplace(place);
    }
}

int32_t PeakArenaData::MaxPlace() const
{
    return peakArenaInfo.info->maxplace();
}

int64_t PeakArenaData::GainScore()
{
    return GameData::MainRole()->AmountOf(eSpecialItemId::PeakArenaCoin);
}

// Gives -1 if the player has no team with that id, so check it before using it as an index.
int32_t PeakArenaData::GetTeamIdx(int32_t teamId) const
{
    const auto found = std::ranges::find(peakArenaInfo.teams, teamId, [](const auto& team) { return team->TeamID(); });
    return found == peakArenaInfo.teams.end() ? -1 : static_cast<int32_t>(found - peakArenaInfo.teams.begin());
}

int32_t PeakArenaData::WinCount() const
{
    return static_cast<int32_t>(std::ranges::count(resultList, true));
}

PeakArenaData::BattleState PeakArenaData::getBattleState() const
{
    // Wins are checked first, because a series won in its last battle has also reached the total
    // count.
    if (WinCount() >= WinCondition)
    {
        return BattleState::WIN;
    }
    // Every battle that isn't a win is a loss. If WinCondition is 2, two battles without a win
    // give 2 - 0 = 2 and the series is lost, while one win and one loss give 1 and leave it open.
    const bool isLost = BattleCount() >= TotalBattleCount || BattleCount() - WinCount() >= WinCondition;
    return isLost ? BattleState::LOSE : BattleState::UNKNOW;
}

std::vector<std::shared_ptr<tagRoleData>> PeakArenaData::ResultTeamInfo() const
{
    std::vector<std::shared_ptr<tagRoleData>> heroes;
    // The team that fought last has the index BattleCount() - 1: after two battles it is teams[1].
    // This check keeps that index within the list.
    if (BattleCount() == 0 || BattleCount() > TeamCount())
    {
        return heroes;
    }
    for (const std::string& id : peakArenaInfo.teams[BattleCount() - 1]->HeroIds())
    {
        // Ids for which no hero is found are left out, so the result can be shorter than the team.
        if (auto hero = GameData::Instance().GetHeroByUUId(id))
        {
            heroes.push_back(std::move(hero));
        }
    }
    return heroes;
}

std::shared_ptr<IRoleHeadInfo> PeakArenaData::PlayerSelf() const
{
    const tagPlayerData& player = *GameData::MainRole();
    // The wins are counted now and passed as a number, so a new object is needed after each
    // battle.
    return std::make_shared<PeakRoleHeadInfo>(player.Name(), player.HeadImage(), player.HeadFrame(), WinCount());
}

std::shared_ptr<IRoleHeadInfo> PeakArenaData::PlayerEnemy() const
{
    if (!m_currentEnemy)
    {
        return nullptr;
    }
    const PeakArenaService::ArenaData& enemy = *m_currentEnemy->info;
    // The rival has won the battles that the player hasn't: three battles with one win give him 2.
    return std::make_shared<PeakRoleHeadInfo>(enemy.name(), enemy.headimage(), enemy.headframe(),
                                              BattleCount() - WinCount());
}
