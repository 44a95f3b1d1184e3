/*
 * Keeps two indexes from a level to its rows, one of helper heroes and one of plots that a fight
 * can start, and answers the battle's questions from them. BeforeLoad empties an index and
 * WhenConstructed fills it, for the heroes after parsing list columns into members. Queries copy a
 * level's rows out under the index's lock, then filter the copy by round, hero or trigger.
 * GetAssistHeroInfoList and CheckHasAssistHero read whatever the index holds, while the other
 * static lookups call Load first.
 */
#include "tables/plot/PlotTables.h"

#include "tables/CellParsers.h"
#include "tables/FirstRows.h"
#include "tables/TableHooks.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <mutex>
#include <stdexcept>

namespace CONFIG_plot
{

namespace
{

/// The rows of each level, those included that the table refused for their key.
template <class Row>
class RowsOfLevels
{
public:
    using Pointer = std::shared_ptr<const Row>;

    void Clear()
    {
        std::lock_guard lock(m_mutex);
        m_rows.clear();
    }
    void Add(const Pointer& row)
    {
        std::lock_guard lock(m_mutex);
        if (!RowsForOthers::AreMade())
        {
            m_rows[row->levelId].push_back(row);
        }
    }
    // Hands out a copy, so callers filter it without holding the lock, and its shared pointers
    // keep the rows alive even if Clear runs meanwhile.
    std::vector<Pointer> Of(int32_t levelId) const
    {
        std::lock_guard lock(m_mutex);
        const auto found = m_rows.find(levelId);
        return found != m_rows.end() ? found->second : std::vector<Pointer>();
    }

private:
    mutable std::mutex m_mutex;
    std::map<int32_t, std::vector<Pointer>> m_rows;
};

RowsOfLevels<AssistHeroInfo> s_assistHeroInfoMap;
RowsOfLevels<AssistInFightingPlot> s_assistInFightingPlotMap;

} // namespace

void AssistHeroInfo::BeforeLoad()
{
    // Add only appends, so without this a second load would list rows twice.
    s_assistHeroInfoMap.Clear();
}

void AssistHeroInfo::WhenConstructed(const Pointer& self)
{
    for (const std::string_view part : SplitCell(assistType, ','))
    {
        if (const auto type = TryParseInt(part))
        {
            m_assistTypeArr.push_back(*type);
        }
    }
    ReadDamage();
    // From here on queries can find the row, even when a career listed twice throws below; it then
    // keeps the places read up to that point.
    s_assistHeroInfoMap.Add(self);
    for (const auto& [career, place] : ParserExtesion::ParsePairIntList(battlePosIndex, ';', '_'))
    {
        if (!m_assistHeroPosIndexMap.try_emplace(career, place).second)
        {
            throw std::invalid_argument("battlePosIndex has a career twice");
        }
    }
}

void AssistHeroInfo::ReadDamage()
{
    if (damage.empty())
    {
        return;
    }
    for (const auto& entry : StringExtension::SplitToTupleArr(damage, ';', '_'))
    {
        const auto target = TryParseInt(entry.value().p1);
        const auto amount = TryParseInt(entry->p2);
        // Pairs that aren't two numbers are passed over, and a target listed twice keeps its first
        // amount.
        if (target && amount)
        {
            m_damageMap.try_emplace(*target, *amount);
        }
    }
}

bool AssistHeroInfo::IsActiveIn(int32_t round) const
{
    // Both ends count: 2 and 4 cover rounds 2, 3 and 4, while 2 and -1 cover every round from 2
    // on. A continueRound of 0 is not open-ended.
    return assistRound <= round && (continueRound < 0 || round <= continueRound);
}

bool AssistHeroInfo::NeedHideHero() const
{
    return std::find(m_assistTypeArr.begin(), m_assistTypeArr.end(), static_cast<int32_t>(AssistType::HIDE_HERO)) !=
           m_assistTypeArr.end();
}

int32_t AssistHeroInfo::GetDamage(BattleCommon::ePlayerType type, int32_t modelId) const
{
    constexpr int32_t Everyone = -1;
    // The order ranks the entries: one for -1 hides all others, and a kind goes before a model.
    // With "2_300;301001_50", model 301001 takes 300 if its kind is 2, otherwise 50.
    for (const int32_t target : {Everyone, static_cast<int32_t>(type), modelId})
    {
        if (const auto found = m_damageMap.find(target); found != m_damageMap.end())
        {
            return found->second;
        }
    }
    return -1;
}

int32_t AssistHeroInfo::GetHeroBattlePosIndex(int32_t mainRoleCareer) const
{
    constexpr int32_t UsualPlace = 3;
    const auto found = m_assistHeroPosIndexMap.find(mainRoleCareer);
    return found != m_assistHeroPosIndexMap.end() ? found->second : UsualPlace;
}

AssistHeroInfo::Pointer AssistHeroInfo::GetAssistHeroInfo(int32_t copyId, int32_t round, int32_t assistModelId)
{
    Load();
    Pointer latest;
    for (const Pointer& row : GetAssistHeroInfoList(copyId, round))
    {
        // Strictly greater, so of two rows that begin in the same round the one added first wins.
        // With rows from rounds 1 and 3, round 4 gets the second.
        if (row->heroModelId == assistModelId && (!latest || row->assistRound > latest->assistRound))
        {
            latest = row;
        }
    }
    return latest;
}

std::vector<AssistHeroInfo::Pointer> AssistHeroInfo::GetAssistHeroInfoList(int32_t copyId, int32_t round)
{
    std::vector<Pointer> rows = s_assistHeroInfoMap.Of(copyId);
    std::erase_if(rows, [&](const Pointer& row) { return !row->IsActiveIn(round); });
    return rows;
}

bool AssistHeroInfo::CheckHasAssistHero(int32_t copyId, int32_t round, int32_t modelId)
{
    const std::vector<Pointer> rows = GetAssistHeroInfoList(copyId, round);
    return std::any_of(rows.begin(), rows.end(), [&](const Pointer& row) { return row->heroModelId == modelId; });
}

void AssistInFightingPlot::BeforeLoad()
{
    s_assistInFightingPlotMap.Clear();
}

void AssistInFightingPlot::WhenConstructed(const Pointer& self)
{
    s_assistInFightingPlotMap.Add(self);
}

bool AssistInFightingPlot::Concerns(bool isMainRole, int32_t heroModelId) const
{
    // A model id matches no case and reaches the comparison below the switch, so 0 to 3 can't
    // serve as model ids.
    switch (static_cast<TriggerHeroType>(triggerHeroModelId))
    {
    case TriggerHeroType::NONE:
    case TriggerHeroType::ALL_HERO:
        return true;
    case TriggerHeroType::MAIN_HERO:
        return isMainRole;
    case TriggerHeroType::OTHER_HERO:
        return !isMainRole;
    }
    return triggerHeroModelId == heroModelId;
}

std::vector<std::string> AssistInFightingPlot::GetAssistInFightingPlotList(int32_t copyId)
{
    Load();
    std::vector<std::string> plots;
    for (const Pointer& row : s_assistInFightingPlotMap.Of(copyId))
    {
        plots.push_back(row->triggerPlotId);
    }
    return plots;
}

AssistInFightingPlot::Pointer AssistInFightingPlot::GetAssistInFightingPlot(TriggerType type, bool isMainRole,
                                                                            int32_t heroModelId, float value,
                                                                            int32_t copyId, int32_t round)
{
    Load();
    const std::vector<Pointer> rows = s_assistInFightingPlotMap.Of(copyId);
    const auto starts = [&](const Pointer& row)
    {
        // The comparison turns with the type. A life limit of 0.3 is reached at 0.25 but not at
        // 0.5; a limit of 2 units left is reached with 3 left but not with 1.
        const bool isReached =
            type == TriggerType::MINE_TEAM_DIE_NUM ? row->triggerValue <= value : row->triggerValue >= value;
        return row->triggerType == static_cast<int32_t>(type) && isReached && row->triggerRound == round &&
               row->Concerns(isMainRole, heroModelId) && TableHooks::Instance().isPlotPending(row->triggerPlotId);
    };
    const auto found = std::find_if(rows.begin(), rows.end(), starts);
    return found != rows.end() ? *found : nullptr;
}

} // namespace CONFIG_plot
