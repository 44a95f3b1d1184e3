/*
 * Adds the guide's view to ViewHooks and lets PlayerHooks ask AllPlayData about checkpoints,
 * fetching its instance at each question.
 */
#include "guide/GuideWiring.h"

#include "guide/AllPlayData.h"
#include "guide/GuidanceView.h"
#include "playerdata/PlayerHooks.h"
#include "ui/ViewHooks.h"

void WireGuide()
{
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GuidanceView>();

    PlayerHooks::Instance().isCheckpointComplete = [](const std::string& checkpoint)
    { return AllPlayData::Instance().isCheckpointComplete(checkpoint); };
}
