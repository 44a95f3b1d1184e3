/*
 * Connects the campaign to the rest of the game by handing its functions and types to shared
 * registries. WireCampaign enters script events, the login registration, battle endings, jump
 * targets, component types and views, and FillHooks answers questions about levels for the player
 * data. Other features thus reach the campaign through these registries.
 */
#include "battle/BattleKinds.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/BattleResultEffect.h"
#include "campaign/CopyBattleResultView.h"
#include "campaign/CopyBoxView.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyChapterBoxView.h"
#include "campaign/CopyChapterRewardSimpleView.h"
#include "campaign/CopyChapterRewardView.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "campaign/CopyLevelDetailsView.h"
#include "campaign/CopySweepLogic.h"
#include "campaign/CopySweepView.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/MainCopyView.h"
#include "campaign/MapAnimationView.h"
#include "campaign/MapGiftView.h"
#include "campaign/MonsterTipsLogic.h"
#include "campaign/MonsterTipsView.h"
#include "campaign/NetMsg_Copy.h"
#include "campaign/UpDownMotion.h"
#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "playerdata/PlayerHooks.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"
#include "util/Numbers.h"

namespace
{

// The hooks fetch their singletons when they are called, so filling them reads no level data yet.
void FillHooks()
{
    PlayerHooks& player = PlayerHooks::Instance();
    // The level's id arrives as text, and one star is enough to count as complete.
    player.isCheckpointComplete = [](const std::string& level)
    { return CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(ParseInt(level))->passStar > 0; };
    player.checkpointName = [](int32_t id)
    {
        // An unknown level gives no value, which a caller can tell from an empty name.
        const auto level = CopyCfgHelper::Instance().GetCopyCfg(id);
        return level ? std::optional(level->name) : std::nullopt;
    };
    player.winNotification = [] { return CopyDataMgr::Instance().WinNotification(); };
}

} // namespace

void WireCampaign()
{
    ScriptTypes::AddEvents<CopeLevelEvents, CopySweepViewEnum>();
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Copy", NetMsg_Copy::Init});
    FillHooks();
    // Normal and elite levels end the same way, under one shared end name.
    for (const int32_t levelType : {CopyType::COPY_TYPE_NORMAL, CopyType::COPY_TYPE_ELITE})
    {
        BattleKinds::Enter(levelType, {.end = BattleResultLogicMgr::ReportAndShow, .endName = "CopyBattleResult"});
    }
    GotoUtil::Add(GoToType::TO_COPY, MainCopyLogic::ShowNormalCopyView);
    GotoUtil::Add(GoToType::TO_ELITE_COPY, MainCopyLogic::ShowEliteCopyView);
    // BattleResultEffect and BoxRoleModel aren't listed here; code adds them to their objects by
    // type.
    engine::ComponentType::Register(BattleResultShakeStar::StaticType());
    engine::ComponentType::Register(UpDownMotion::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.monsterTips = MonsterTipsLogic::ContentOf;
    views.Add<CopyBattleResultView>();
    views.Add<CopyBoxView>();
    views.Add<CopyChapterBoxView>();
    views.Add<CopyChapterRewardSimpleView>();
    views.Add<CopyChapterRewardView>();
    views.Add<CopyLevelDetailsView>();
    views.Add<CopySweepView>();
    views.Add<MainCopyView>();
    views.Add<MapAnimationView>();
    views.Add<MapGiftView>();
    views.Add<MonsterTipsView>();
}
