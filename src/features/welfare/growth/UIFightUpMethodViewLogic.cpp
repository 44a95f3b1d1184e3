/*
 * Turns a way's channel numbers into table rows, keeps them in the singleton for the window to
 * read, and goes to the screen of the row clicked.
 */
#include "welfare/growth/UIFightUpMethodViewLogic.h"

#include "core/ScriptOverride.h"
#include "navigation/GotoUtil.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "welfare/growth/FightUpDataMgr.h"
#include "welfare/growth/UIFightUpMethodView.h"

using CONFIG_GotoWay::GotoWayCfg;
using FightGrowth::UserFightingGrowthWaySynData;

void UIFightUpMethodViewLogic::Show(const std::shared_ptr<const UserFightingGrowthWaySynData>& way, int32_t index)
{
    SCRIPT_OVERRIDE("UIFightUpMethodViewLogic", "Show", way, index);
    if (!way)
    {
        return;
    }
    // Replaces any former list with an empty one, filled before Show because the window draws from
    // it.
    std::vector<Channel>& channels = Instance().LastWayUpArg.emplace();
    for (const uint32_t channel : way->gainway())
    {
        // Missing rows stay in the list as null, which is why the click handler below checks the
        // channel.
        channels.push_back(GotoWayCfg::GetByKey(static_cast<GoToType>(channel)));
    }
    UIFightUpMethodView::Show(FightUpDataMgr::Instance().DataStream(), InitMethodView);
}

void UIFightUpMethodViewLogic::InitMethodView(UIFightUpMethodView& view)
{
    view.OnClose.Subscribe([] { Instance().LastWayUpArg.reset(); });
    view.OnFightUpChannelPartChannelItem.Subscribe(
        [](const Channel& channel)
        {
            if (channel)
            {
                GotoUtil::GoToView(channel->key);
            }
        });
}
