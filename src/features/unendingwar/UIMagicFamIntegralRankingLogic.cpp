/*
 * Opens the ranking window with the given entries and the player's place as UnendingWarLogic has
 * it, packed together as the view's data.
 */
#include "unendingwar/UIMagicFamIntegralRankingLogic.h"

#include "core/ScriptOverride.h"
#include "ui/UIManager.h"
#include "unendingwar/UIMagicFamIntegralRankingView.h"
#include "unendingwar/UnendingWarLogic.h"

void UIMagicFamIntegralRankingLogic::Show(const std::vector<MagicSecretExtenInfo>& infos)
{
    SCRIPT_OVERRIDE("UIMagicFamIntegralRankingLogic", "Show", infos);
    UIManager::Instance().ShowView<UIMagicFamIntegralRankingView>(
        {.data = {infos, UnendingWarLogic::Instance().myRanking}});
}
