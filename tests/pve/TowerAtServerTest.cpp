#include "pve/tower/NetMsg_Tower.h"
#include "pve/tower/UITowerFightPanel.h"
#include "pve/tower/UITowerGiftViews.h"
#include "pve/tower/UITowerView.h"
#include "support/ServerTest.h"

class TowerAtServerTest : public ServerTest
{
protected:
    void Open()
    {
        NetMsg_Tower::SendMsgGetTowerPanel();
        ASSERT_TRUE(StepUntil([] { return Views().IsOnShowing(UITowerView::Id); }));
        StepFor(0.5f);
    }
};

TEST_F(TowerAtServerTest, Look)
{
    Open();
    Picture("Tower");
    UiDriver::Click("UI_Tower/mapContent/mapScroll/map/Dian/openTowerItem0/playerHend");
    StepFor(0.5f);
    Picture("TowerFight");
    UiDriver::Click("UI_TowerFight/offset/ZhanDou");
    StepFor(1);
    Picture("TowerLineup");
}
