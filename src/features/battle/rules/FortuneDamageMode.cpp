/*
 * Turns hits on enemies into dropped gold, by bands of levels that the constructor reads once from
 * the FortuneDamage table. Afterwards a band's index in m_bands serves as the key that GetKey
 * finds and ComputeGold takes. Gold hangs on OnBooked, which passes the hit on to OnGoldHandle;
 * the OnDamage overload without an attacker doesn't call it and deals only with lost life and
 * death.
 */
#include "battle/rules/FortuneDamageMode.h"

#include "battle/BattleHooks.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "engine/base/Log.h"
#include "tables/battle/BattleTables.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

namespace
{
constexpr int32_t Coin = 1;
constexpr int32_t UsualDrop = 2;
constexpr int32_t CriticalDrop = 3;

/// Nothing when one of them is no number.
std::optional<std::vector<float>> ReadNumbers(const std::string& text)
{
    std::vector<float> numbers;
    for (const std::string& part : StringUtils::Split(text, '|'))
    {
        const std::optional<float> number = TryParseFloat(part);
        if (!number)
        {
            return {};
        }
        numbers.push_back(*number);
    }
    return numbers;
}
} // namespace

FortuneDamageMode::FortuneDamageMode()
{
    for (const auto& row : CONFIG_battle::FortuneDamage::Values())
    {
        if (row->level.empty())
        {
            continue;
        }
        // Each row is checked against the bands already accepted, so of two rows that overlap the
        // earlier one wins, and a rejected row blocks no later one.
        if (auto band = ReadBand(*row))
        {
            m_bands.push_back(std::move(*band));
        }
        else
        {
            engine::Log::Error("FortuneDamage: row {} has no sense", row->id);
        }
    }
}

std::optional<FortuneDamageMode::Band> FortuneDamageMode::ReadBand(const CONFIG_battle::FortuneDamage& row) const
{
    const std::vector<std::string> levels = StringUtils::Split(row.level, '|');
    const auto low = TryParseInt(levels.front());
    const auto high = TryParseInt(levels.size() > 1 ? levels[1] : "");
    const auto factors = ReadNumbers(row.factor);
    // Both ends of a band count, so 1 to 10 and 10 to 20 clash at level 10. The factors must come
    // in threes, which lets the loop below read i + 2 without a check.
    if (!low || !high || !factors || factors->size() % 3 != 0 ||
        std::ranges::any_of(m_bands, [&](const Band& other) { return *low <= other.high && other.low <= *high; }))
    {
        return {};
    }
    Band band{.low = *low, .high = *high, .segments = {}, .goldMax = row.max};
    for (size_t i = 0; i < factors->size(); i += 3)
    {
        band.segments.push_back({(*factors)[i], (*factors)[i + 1], (*factors)[i + 2]});
    }
    return band;
}

void FortuneDamageMode::OnDamage(Character& unit, float damage, bool)
{
    // Hurt stands last because it takes the life: it must not run for a dead unit or for no
    // damage. Only a hit that kills gets past this line, so a later hit on the dead unit can't run
    // the death command again.
    if (damage <= 0 || unit.IsDie() || !Hurt(unit, damage))
    {
        return;
    }
    if (unit.m_playerCamp == ePlayerCamp::Me)
    {
        BehaviourCommandControl::ExecuteRoleDieCommand(unit);
    }
    else if (unit.m_playerCamp == ePlayerCamp::Enemy)
    {
        const bool isRunner = unit.m_playerType == ePlayerType::SUMMON_ANIMAL;
        (isRunner ? BehaviourCommandControl::ExecuteRunSummonDieCommand
                  : BehaviourCommandControl::ExecuteMonsterDieCommand)(unit);
    }
}

void FortuneDamageMode::OnGoldHandle(Character& unit, float damage, bool isCritical)
{
    if (unit.m_playerCamp != ePlayerCamp::Enemy || unit.m_playerType == ePlayerType::SUMMON_ANIMAL)
    {
        return;
    }
    if (const int32_t key = GetKey(unit.Force().level); key != NoBand)
    {
        BattleHooks::Instance().dropBox(unit, isCritical ? CriticalDrop : UsualDrop, Coin, ComputeGold(key, damage), 1);
    }
}

int32_t FortuneDamageMode::GetKey(int32_t level) const
{
    const auto band =
        std::ranges::find_if(m_bands, [&](const Band& each) { return each.low <= level && level <= each.high; });
    return band == m_bands.end() ? NoBand : static_cast<int32_t>(band - m_bands.begin());
}

int32_t FortuneDamageMode::ComputeGold(int32_t key, float damage) const
{
    // NoBand must be sorted out by the caller, as at() throws for it.
    const Band& band = m_bands.at(static_cast<size_t>(key));
    float gold = 0;
    // The segments must stand in rising order, since the first one that the damage doesn't reach
    // ends the sum. With 0 to 100 at 0.5 and 100 to 200 at 0.25, damage 140 gives 50 + 40 * 0.25 =
    // 60.
    for (const Segment& segment : band.segments)
    {
        if (damage <= segment.min)
        {
            break;
        }
        // A segment that the damage fills counts from 0 on, not from where it begins.
        gold += segment.factor * (segment.max < damage ? segment.max : damage - segment.min);
    }
    return std::min(ToInt(gold), band.goldMax);
}

void FortuneDamageMode::OnBooked(Character& unit, float damage, bool isCritical)
{
    OnGoldHandle(unit, damage, isCritical);
}
