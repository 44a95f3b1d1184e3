/*
 * Keeps the damage of one series and turns it into the records for the server. SetBattleData
 * appends one entry per pair of teams with its units at zero, AddBattleHurt fills the next entry
 * after each battle, and GetBattleHurtRecord writes out those with damage. The entry is picked by
 * a running count, so battles must be added in the order in which the teams meet. SetBattleData
 * neither empties the list nor resets that count, so ClearData has to come before a new series.
 */
#include "peakarena/PeakArenaBattleHeros.h"

#include "battle/flow/BattleResultLogicMgr.h"
#include "lineup/ArmyInfo.h"
#include "peakarena/PeakArenaData.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{

using Hurt = PeakArenaTeamHeros::Hurt;

// The main role comes first, then the heroes, all at zero. A text that gives no army leaves the
// list empty, and then no damage is kept for that side.
Hurt UnitsOf(const std::string& armyText)
{
    Hurt units;
    const auto army = ArmyInfo::fromJson(armyText);
    if (!army)
    {
        return units;
    }
    if (army->player && army->player->roleBaseInfo)
    {
        units.emplace_back(army->player->roleBaseInfo->id, 0.0f);
    }
    for (const auto& hero : army->heroList)
    {
        if (hero && hero->roleBaseInfo)
        {
            units.emplace_back(hero->roleBaseInfo->id, 0.0f);
        }
    }
    return units;
}

// An id that isn't in the list is ignored, which lets AddBattleHurt offer each value to both
// sides. Values for the same unit add up: 10 and then 5 give 15.
void AddHurt(Hurt& units, const battle::HurtValue& hurt)
{
    const auto unit = std::ranges::find(units, hurt.uuid, &Hurt::value_type::first);
    if (unit != units.end())
    {
        unit->second += hurt.value;
    }
}

template <class Values>
void WriteHurt(const Hurt& units, Values& values)
{
    for (const auto& [id, hurt] : units)
    {
        auto& value = *values.Add();
        value.set_heroid(id);
        value.set_value(ToInt<uint64_t>(hurt));
    }
}

bool HasHurt(const Hurt& units)
{
    return std::ranges::any_of(units, [](const auto& unit) { return unit.second > 0; });
}

} // namespace

void PeakArenaBattleHeros::SetBattleData(const PeakArenaSide& self, const PeakArenaSide& enemy)
{
    for (size_t i = 0; i < std::min(self.teams.size(), enemy.teams.size()); ++i)
    {
        PeakArenaTeamHeros pair{.m_TeamID = enemy.teams[i]->TeamID(),
                                .m_SelfTeamHurt = {{GameData::MainRole()->UUID(), 0.0f}},
                                .m_EnemyTeamHurt = UnitsOf(enemy.teams[i]->Message().armyinfo())};
        for (const std::string& hero : self.teams[i]->HeroIds())
        {
            pair.m_SelfTeamHurt.emplace_back(hero, 0.0f);
        }
        m_AllTeamData.push_back(std::move(pair));
    }
}

void PeakArenaBattleHeros::SetPeakArenaBattleHurt()
{
    if (const auto& battle = BattleResultLogicMgr::Instance().clearingData())
    {
        AddBattleHurt(battle->hurtValues);
    }
}

void PeakArenaBattleHeros::AddBattleHurt(const std::vector<battle::HurtValue>& hurts)
{
    // Battles beyond the last pair are dropped, as are those that come before SetBattleData.
    if (m_BattleCount >= m_AllTeamData.size())
    {
        return;
    }
    // The count moves on even if no damage was reported, so the next battle still lands in its own
    // pair.
    PeakArenaTeamHeros& pair = m_AllTeamData[m_BattleCount++];
    for (const battle::HurtValue& hurt : hurts)
    {
        AddHurt(pair.m_SelfTeamHurt, hurt);
        AddHurt(pair.m_EnemyTeamHurt, hurt);
    }
}

std::vector<PeakArenaService::HurtRecord> PeakArenaBattleHeros::GetBattleHurtRecord() const
{
    std::vector<PeakArenaService::HurtRecord> records;
    for (const PeakArenaTeamHeros& pair : m_AllTeamData)
    {
        // Leaves out pairs in which nobody did damage, such as those not reached in a series that
        // ended early. In a pair that counts, units at zero are written too.
        if (HasHurt(pair.m_SelfTeamHurt) || HasHurt(pair.m_EnemyTeamHurt))
        {
            PeakArenaService::HurtRecord& record = records.emplace_back();
            record.set_teamid(static_cast<uint32_t>(pair.m_TeamID));
            WriteHurt(pair.m_SelfTeamHurt, *record.mutable_myhurtvalue());
            WriteHurt(pair.m_EnemyTeamHurt, *record.mutable_enemyhurtvalue());
        }
    }
    return records;
}
