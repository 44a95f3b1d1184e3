#pragma once

struct UIMagicFamChallengeViewData;
class UIMagicFamIntegralRankingRoleInfoView;

/// Who holds the dungeon that was chosen on the challenge screen, before the player fights him.
class UIMagicFamIntegralRankingRoleInfoLogic
{
public:
    static void Show(const UIMagicFamChallengeViewData& team);
    /// Has the opened view's buttons do something.
    static void InitViewEvent(UIMagicFamIntegralRankingRoleInfoView& view);
    /// The fight button.
    static void Fight();
};
