/*
 * Hooks the tower into the rest of the game: its components, views, network registration and kind
 * of battle. WireTower enters them in the shared registries, and EndTowerBattle is the function
 * the battle kind holds for the end of a fight.
 */
#include "pve/tower/TowerWiring.h"

#include "battle/BattleKinds.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "pve/tower/NetMsg_Tower.h"
#include "pve/tower/UITowerFightPanel.h"
#include "pve/tower/UITowerGiftViews.h"
#include "pve/tower/UITowerLayer.h"
#include "pve/tower/UITowerView.h"
#include "ui/ViewHooks.h"

namespace
{

void EndTowerBattle(bool isWin, int32_t restTime)
{
    // The result is read after this call, and without one nothing is sent to the server. The hurt
    // values go along whether the fight was won or lost.
    BattleResultLogicMgr::ReportAndShow(isWin, restTime);
    if (const auto& result = BattleResultLogicMgr::Instance().clearingData())
    {
        NetMsg_Tower::SendTowerEndFight(isWin ? towerSucess::SUCESS : towerSucess::FAIL, result->hurtValues);
    }
}

} // namespace

void WireTower()
{
    engine::ComponentType::Register(UITowerLayer::StaticType());
    engine::ComponentType::Register(UITowerLevelItem::StaticType());
    engine::ComponentType::Register(UITowerHeroItem::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<UITowerView>();
    views.Add<UITowerFightPanel>();
    views.Add<UITowerGiftPanel>();
    views.Add<UITowerUnknowGift>();
    // Only stored here under its name; Init isn't called at this point.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Tower", NetMsg_Tower::Init});
    BattleKinds::Enter(
        CopyType::COPY_TYPE_TOWER,
        {.mode = eBattleMode::PVP, .end = EndTowerBattle, .endName = "TowerBattleResult", .looksAtTheFallen = false});
}
