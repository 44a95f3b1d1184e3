/*
 * Changes a unit's current life, energy and magic gauge and keeps the matching shares in step.
 * Between IN_BATTLE and OUT_BATTLE, Update adds energy and magic once per second, through the same
 * methods that callers use. Plus swaps in a new sheet, so a reference taken from Data() before it
 * no longer shows the unit's values.
 */
#include "battle/units/FightForceControl.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "hero/HeroTables.h"
#include "tables/items/ItemCfg.h"
#include "util/BeanOperationUtil.h"
#include "util/Numbers.h"

#include <algorithm>

FightForceControl::FightForceControl(Battle& battle)
{
    m_listeners += battle.events.Register(BattleEvent::IN_BATTLE, [this] { m_isInBattle = true; });
    m_listeners += battle.events.Register(BattleEvent::OUT_BATTLE, [this] { m_isInBattle = false; });
}

FightForce& FightForceControl::DeplicaData()
{
    m_copy = *m_data;
    return m_copy;
}

void FightForceControl::Update(float delta)
{
    if (!m_isInBattle)
    {
        return;
    }
    m_time += delta;
    if (m_time >= 1)
    {
        // The rest is kept: 0.7 and then 0.6 pay once and leave 0.3. One call pays once at most,
        // so a delta of 2.5 from 0 leaves 1.5 for the next calls.
        m_time -= 1;
        UpdateSp(m_data->energyPerSecond);
        UpdateMagic(m_data->MagicDeltaValue);
    }
}

void FightForceControl::UpdateSp(int32_t change)
{
    // Widened first so that the sum can't overflow before ChangeSp clamps it.
    ChangeSp(static_cast<int64_t>(m_data->curEnergy) + change);
}

void FightForceControl::SetSp(int32_t value)
{
    ChangeSp(value);
}

void FightForceControl::ChangeSp(int64_t value)
{
    // A unit without energy keeps its values, which also avoids a division by 0.
    if (m_data->energy > 0)
    {
        m_data->curEnergy = static_cast<int32_t>(std::clamp<int64_t>(value, 0, m_data->energy));
        m_data->SpPercent = static_cast<float>(m_data->curEnergy) / static_cast<float>(m_data->energy);
    }
}

void FightForceControl::UpdateHp(int64_t change)
{
    SetHp(m_data->curLife + change);
}

void FightForceControl::SetHp(int64_t value)
{
    if (m_data->life > 0)
    {
        m_data->curLife = std::clamp<int64_t>(value, 0, m_data->life);
        m_data->HpPercent = static_cast<float>(m_data->curLife) / static_cast<float>(m_data->life);
    }
}

void FightForceControl::UpdateMagic(float share)
{
    if (m_data->MaxMagicPoint > 0)
    {
        m_data->MagicPercent = std::min(m_data->MagicPercent + share, 1.0f);
    }
}

void FightForceControl::UpdateMagic(int32_t points)
{
    // An int counts points, a float a share: 1 adds a thousandth of a gauge of 1000, 1.0f fills
    // it.
    UpdateMagic(static_cast<float>(points) / m_data->MaxMagicPoint);
}

void FightForceControl::ResetSp()
{
    m_data->curEnergy = m_data->energyAfterRelease;
    m_data->SpPercent = static_cast<float>(m_data->curEnergy) / static_cast<float>(m_data->energy);
}

void FightForceControl::ResetMagicPercent()
{
    if (m_data->FightForceMagicCfg)
    {
        m_data->MagicPercent = std::min(m_data->FightForceMagicCfg->energyAfterRelease / m_data->MaxMagicPoint, 1.0f);
    }
}

void FightForceControl::Clean()
{
    m_data->curLife = 0;
    m_data->HpPercent = 0;
    m_data->curEnergy = 0;
    m_data->SpPercent = 0;
    m_data->MagicPercent = 0;
}

int32_t FightForceControl::GetDamagePercent(int64_t damage) const
{
    const FightForce& sheet = *m_data;
    if (sheet.life == 0 || !sheet.energyTransFactorList || sheet.energyTransFactorList->size() % 3 != 0)
    {
        return 0;
    }
    const std::vector<int32_t>& bands = *sheet.energyTransFactorList;
    // Whole percents, rounded down: with life 1000, 450 left and 120 damage these are 12 and 45,
    // and a band of 30, 60, 2 gives 24.
    const int64_t damagePercent = damage * 100 / sheet.life;
    const int64_t hpPercent = sheet.curLife * 100 / sheet.life;
    for (size_t i = 0; i < bands.size(); i += 3)
    {
        if (bands[i] <= hpPercent && hpPercent < bands[i + 1])
        {
            return ToInt(static_cast<double>(bands[i + 2] * damagePercent));
        }
    }
    // Outside of all bands the factor is 1.
    return ToInt(static_cast<double>(damagePercent));
}

template <class Row>
void FightForceControl::Plus(const Row& row)
{
    const auto sum = std::make_shared<FightForce>(*m_data);
    BeanOperationUtil::AddFields(RecordTypeOf<FightForce>(), sum.get(), RecordTypeOf<Row>(), &row, 1);
    // Must follow the addition, since it derives the shares and the attack speed factor from the
    // sums.
    sum->CalcuPercent();
    m_data = sum;
}

void FightForceControl::PlusFightForce(const AttributeCfg& row)
{
    Plus(row);
}

void FightForceControl::PlusFightForce(const FightForce& other)
{
    Plus(other);
}
