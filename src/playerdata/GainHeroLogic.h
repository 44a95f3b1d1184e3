#pragma once

#include "core/PSingleton.h"

#include <deque>
#include <functional>
#include <string>
#include <vector>

/// Presents new heroes one after another, before whatever comes next: as a rule the reward pop-up with the rest.
class GainHeroLogic : public PSingleton<GainHeroLogic>
{
public:
    /// Heroes are model ids, or "model_star". Without heroes it goes on at once. Queued pop-ups wait for the last one.
    static void ShowGainHeroes(const std::vector<std::string>& heroes, const std::function<void()>& finish);

private:
    void ShowNext();

    std::deque<std::string> m_heroes;
    std::function<void()> m_finish;
};
