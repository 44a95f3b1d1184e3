#pragma once

struct UIMagicFamChallengeViewData;

/// Who holds the dungeon that was chosen on the challenge screen, before the player fights him.
class UIMagicFamIntegralRankingRoleInfoLogic
{
public:
    static void Show(const UIMagicFamChallengeViewData& team);
    /// The fight button.
    static void Fight();
};
