/*
 * Creates the manager at each login and gives it the one data object that the tower's stream hands
 * to the windows. A new config is stored and, if wanted, fired to them. The two Adapt functions
 * turn the player's own roles into the fighters named in a report. Whenever the main view is shown
 * and the tower is open to the player, a sweep is checked in the background.
 */
#include "pve/battletower/BattleTowerDataMgr.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "pve/battletower/BattleTowerSweepLogic.h"
#include "tables/role/RoleCfg.h"
#include "ui/View.h"

void BattleTowerDataMgr::Init()
{
    UIEventMgr::Register(GameMainEvent::OnLogin, [] { Instance(); });
}

BattleTowerDataMgr::BattleTowerDataMgr() : m_battleTowerData(std::make_shared<BattleTowerData>())
{
    m_dataStream.Hold(m_battleTowerData);
    cancelLogout += View::OnShowEventStream.Subscribe(OnMainViewActive);
}

BattleTowerDataMgr::~BattleTowerDataMgr()
{
    m_dataStream.Dispose();
}

void BattleTowerDataMgr::UpdateBattleTowerData(std::shared_ptr<BattleTowerServer::BattleTowerConfig> config, bool fire)
{
    if (config)
    {
        m_battleTowerData->server.config = std::move(config);
    }
    // Fires even when no config came, so a caller can use this just to have the windows redrawn.
    if (fire)
    {
        FireData();
    }
}

BattleTowerServer::RankingHeroInfoMsg BattleTowerDataMgr::Adapt(const tagRoleData& hero)
{
    BattleTowerServer::RankingHeroInfoMsg fighter;
    fighter.set_ismainrole(GameData::IsMainRole(hero.UUID()));
    fighter.set_heroid(hero.ImageName());
    fighter.set_herouuid(hero.UUID());
    return fighter;
}

BattleTowerServer::RankingHeroInfoMsg BattleTowerDataMgr::Adapt(const tagPlayerData& mainRole)
{
    // The cast picks the overload for heroes; without it this function would call itself forever.
    auto fighter = Adapt(static_cast<const tagRoleData&>(mainRole));
    if (const auto row = CONFIG_role::RoleCfg::GetByKey(mainRole.TemplateId()))
    {
        fighter.set_heroid(row->battleIcon);
    }
    return fighter;
}

void BattleTowerDataMgr::OnMainViewActive(ViewID view, bool isClose)
{
    if (view == ViewID::MainView && !isClose && BattleTowerMainViewLogic::CheckOpen())
    {
        BattleTowerSweepLogic::BackgroudCheckSweep();
    }
}
