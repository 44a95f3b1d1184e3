#pragma once

#include "core/PSingleton.h"
#include "randomboss/RandomBossCfg.h"
#include "randomboss/RandomBossData.h"

#include <memory>
#include <vector>

/// A boss as the windows show him.
struct RBBossInfo
{
    std::shared_ptr<const RandomBossData> bossHolderData;
    RandomBossCfgHelper::Pointer bossCfgData;
};

/// The list of random bosses, and what can be done about each.
class RBMainLogic : public PSingleton<RBMainLogic>
{
public:
    static constexpr const char* BOSS_NOT_FOUND = "RB_BOSS_NOT_FOUND";

    /// Asks for the records first. For the main screen's button.
    static void RequestAndShow();
    /// With the records that are there. Without any the player is told.
    static void Show();
    /// Fetches the records and draws the open list anew.
    static void RefreshView();

    /// Puts the present bosses in order. When all are gone the last ones stay.
    void SetViewData();
    /// The player's own first.
    const std::vector<RBBossInfo>& BossList() const { return m_bossList; }

    /// With the lineup of the campaign.
    static void Fight(const RBBossInfo& boss);
    /// Fetches the friends and the guild, then shows whom he can ask.
    static void Invite(const RandomBossData& boss);

private:
    std::vector<RBBossInfo> m_bossList;
};
