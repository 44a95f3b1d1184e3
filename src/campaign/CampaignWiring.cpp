/*
 * Connects the campaign to the shared hook singletons, so that login, the view system and the city
 * reach it through them. Call it once, before any of those hooks is used.
 */
#include "campaign/CampaignWiring.h"

#include "campaign/BattleResultEffect.h"
#include "campaign/CopyBattleResultView.h"
#include "campaign/CopyBoxView.h"
#include "campaign/CopyChapterBoxView.h"
#include "campaign/CopyChapterRewardSimpleView.h"
#include "campaign/CopyChapterRewardView.h"
#include "campaign/CopySweepLogic.h"
#include "campaign/CopySweepView.h"
#include "campaign/MapAnimationView.h"
#include "campaign/MapGiftView.h"
#include "campaign/MonsterTipsLogic.h"
#include "campaign/MonsterTipsView.h"
#include "campaign/NetMsg_Copy.h"
#include "core/CoreHooks.h"
#include "maincity/FeatureHooks.h"
#include "ui/ViewHooks.h"

void WireCampaign()
{
    // Appends to a list, so a second call would enter NetMsg_Copy twice.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Copy", NetMsg_Copy::Init});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<CopyBattleResultView>();
    views.Add<CopyBoxView>();
    views.Add<CopyChapterBoxView>();
    views.Add<CopyChapterRewardSimpleView>();
    views.Add<CopyChapterRewardView>();
    views.Add<CopySweepView>();
    views.Add<MapAnimationView>();
    views.Add<MapGiftView>();
    views.Add<MonsterTipsView>();
    // A single slot, not a list: a later assignment replaces this function.
    views.monsterTips = MonsterTipsLogic::ContentOf;
    // Registered directly as a component type, without going through the views' Add.
    engine::ComponentType::Register(BattleResultShakeStar::StaticType());

    // Callers of the slot need only FeatureHooks, not the campaign's own headers.
    FeatureHooks::Instance().clearSweepRequirement = CopySweepItemInfo::Clear;
}
