#include "arena/ArenaRankRewardView.h"
#include "arena/ArenaScoreView.h"
#include "arena/ArenaScreens.h"
#include "arena/NetMsg_Arena.h"
#include "core/CoreHooks.h"
#include "ui/ViewHooks.h"

void WireArena()
{
    ArenaScreens::Instance() = {};
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Arena", NetMsg_Arena::Init});
    ViewHooks::Instance().Add<ArenaScoreView>();
    ViewHooks::Instance().Add<ArenaRankRewardView>();
}
