/*
 * Brings the tower's record onto the screen, either into the view that is open or into a new one.
 * Outside calls go through one lookup that yields nothing while the tower isn't shown, so
 * refreshing a closed tower does nothing.
 */
#include "pve/tower/TowerViewLogic.h"

#include "core/ScriptOverride.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "pve/tower/TowerMgr.h"
#include "pve/tower/UITowerView.h"
#include "ui/UIManager.h"

namespace
{

/// None while it isn't shown.
UITowerView* OpenTower()
{
    UIManager& views = UIManager::Instance();
    return views.IsOnShowing(UITowerView::Id) ? views.GetView<UITowerView>() : nullptr;
}

} // namespace

void TowerViewLogic::Show(const Data& data)
{
    SCRIPT_OVERRIDE("TowerViewLogic", "Show", data);
    if (UITowerView* const open = OpenTower())
    {
        open->reFreshView(data);
    }
    else if (UITowerView* const view = UITowerView::Show(data, ShowView))
    {
        // Only for a view just opened; refreshing an open one skips it.
        view->CheckSweepAction(false);
    }
}

void TowerViewLogic::ShowView(View& view)
{
    SCRIPT_OVERRIDE("TowerViewLogic", "ShowView", view);
    // The view manager hands over the base type, so a view of another kind is ignored. The record
    // comes from TowerMgr because none is passed in here.
    if (auto* const tower = dynamic_cast<UITowerView*>(&view))
    {
        tower->reFreshView(TowerMgr::Instance().getTowerData());
    }
}

void TowerViewLogic::refreshTowerCoin()
{
    SCRIPT_OVERRIDE("TowerViewLogic", "refreshTowerCoin");
    if (UITowerView* const open = OpenTower())
    {
        open->refreshTowerCoin();
    }
}

void TowerViewLogic::Refresh()
{
    if (UITowerView* const open = OpenTower())
    {
        open->reFreshView(TowerMgr::Instance().getTowerData());
    }
}
