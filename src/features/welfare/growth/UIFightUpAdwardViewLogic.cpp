/*
 * Sends the upgrade request and opens the celebration window once a successful reply has come.
 * Celebrate finds the reply and the state beside it in FightUpDataMgr, hands the window its title
 * through the last-up key, and raises the refresh event last.
 */
#include "welfare/growth/UIFightUpAdwardViewLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "welfare/growth/FightUpDataMgr.h"
#include "welfare/growth/NetMsg_FightGrowth.h"
#include "welfare/growth/UIFightUpAdwardView.h"

using namespace FightGrowth;

namespace
{

void Celebrate()
{
    FightUpDataMgr& data = FightUpDataMgr::Instance();
    const auto reply = data.GetData().Get<UpgradeFightingTitleResponse>();
    if (!reply || !reply->success())
    {
        return;
    }
    // The server has pushed the new state before its reply.
    const auto state = data.GetData().Get<UserFightingGrowthSynData>();
    // Stored before Show, so that the key is in place when the window opens; empty if no state is
    // held.
    data.SetLastUpKey(state ? state->currentupkey() : std::string());
    UIFightUpAdwardView::Show(data.DataStream());
    UIEventMgr::Raise(FightUpDataMgr::TitleEvt::Refresh_Title);
}

} // namespace

void UIFightUpAdwardViewLogic::Show()
{
    SCRIPT_OVERRIDE("UIFightUpAdwardViewLogic", "Show");
    NetMsg_FightGrowth::RequestUpgrade(Celebrate);
}
