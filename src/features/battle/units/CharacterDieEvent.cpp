/*
 * Ends a unit once its DIE status event arrives. A DieToDisappear in the unit's subtree, if there
 * is one, fades it first; then Remove counts the dismissal and destroys the unit.
 */
#include "battle/units/CharacterDieEvent.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/Character.h"
#include "battle/units/DieToDisappear.h"

static void Remove(const engine::Ref<Character>& unit)
{
    // The unit may be gone by the end of a fade; then nothing is counted.
    if (unit)
    {
        unit->GetBattle().statusPool.AddDismissCount();
        unit->DestroyUnit();
    }
}

CharacterDieEvent::CharacterDieEvent(Character& unit) : m_unit(&unit)
{
    m_listeners += unit.AddStatusEvent(StatusEventType::DIE,
                                       [this](const StatusEventArgs&)
                                       {
                                           OnDie();
                                           return std::nullopt;
                                       });
}

void CharacterDieEvent::OnDie()
{
    auto* fading = m_unit ? m_unit->Owner()->GetInSubtree<DieToDisappear>() : nullptr;
    if (!fading)
    {
        Remove(m_unit);
        return;
    }
    fading->Init(*m_unit);
    // The callback holds the unit and not this, so it still works after the event object is gone.
    fading->StartDisappear([unit = m_unit] { Remove(unit); });
}
