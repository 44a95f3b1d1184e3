/*
 * Shows the queued heroes one at a time: the callback of each display asks for the next, and the
 * empty queue ends in finish.
 */
#include "playerdata/GainHeroLogic.h"

#include "core/ScriptOverride.h"
#include "playerdata/PlayerHooks.h"

void GainHeroLogic::ShowGainHeroes(const std::vector<std::string>& heroes, const std::function<void()>& finish)
{
    SCRIPT_OVERRIDE("GainHeroLogic", "ShowGainHeroes", heroes, finish);
    GainHeroLogic& logic = Instance();
    logic.m_heroes.assign(heroes.begin(), heroes.end());
    logic.m_finish = finish;
    logic.ShowNext();
}

void GainHeroLogic::ShowNext()
{
    if (m_heroes.empty())
    {
        // Emptied before the call, so that a new round started by finish keeps its own m_finish.
        if (const auto finish = std::exchange(m_finish, nullptr))
        {
            finish();
        }
        return;
    }
    const std::string hero = m_heroes.front();
    m_heroes.pop_front();
    PlayerHooks::Instance().showGainedHero(hero, m_heroes.empty(), [] { Instance().ShowNext(); });
}
