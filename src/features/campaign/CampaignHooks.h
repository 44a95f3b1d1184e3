#pragma once

#include <functional>

/// What the campaign's map asks of features that aren't there yet. Main thread only.
struct CampaignHooks
{
    static CampaignHooks& Instance()
    {
        static CampaignHooks hooks;
        return hooks;
    }

    /// Offers the way to a random boss that the player has found and not seen yet. To come from RBEntryLogic.
    std::function<void()> showFoundBoss = [] {};
};
