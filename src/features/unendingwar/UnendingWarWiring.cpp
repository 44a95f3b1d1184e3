#include "core/CoreHooks.h"
#include "ui/ViewHooks.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UIMagicFamChapterPassView.h"
#include "unendingwar/UIMagicFamSweepView.h"
#include "unendingwar/UIMagicFamWinView.h"

void WireUnendingWar()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_UnendingWar", NetMsg_UnendingWar::Init});
    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIMagicFamChallengeView>();
    views.Add<UIMagicFamSweepView>();
    views.Add<UIMagicFamChapterPassView>();
    views.Add<UIMagicFamWinView>();
}
