/*
 * Fills the channel list from UIFightUpMethodViewLogic's LastWayUpArg, not from the data it is
 * handed; that data only prompts the drawing. The list must therefore be set before the window is
 * shown. Cell clicks go out through one stream.
 */
#include "welfare/growth/UIFightUpMethodView.h"

#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "welfare/growth/FightUpParts.h"

COMPONENT_TYPE(UIFightUpMethodView) {}

void UIFightUpMethodView::InitReactiveEvents()
{
    OnClose = Clicks("offset/CloseBtn");
    OnFightUpChannelPartChannelItem = {};
}

void UIFightUpMethodView::UpdateDataAndUI(const FightUpDataMgr::Data&)
{
    constexpr size_t InSight = 3;
    using Channel = UIFightUpMethodViewLogic::Channel;
    const auto& channels = UIFightUpMethodViewLogic::Instance().LastWayUpArg;
    // Empty once the window's closing has cleared it.
    if (!channels)
    {
        return;
    }
    UITableExtension::UpdateContainer<FightUpChannelPart>(
        Find<Grid>("offset/Scroll View/Channel"), *channels,
        UIPoolManager::Instance().GetUITemplate(FightUpChannelPart::GetPrefab(ViewID::FightUpChannelPart), Id),
        [this](const Channel& channel, FightUpChannelPart& part, int32_t index)
        {
            part.UpdateDataAndUI(channel, index);
            // The channel is captured by value, so the click does not depend on the list, which
            // may be replaced or cleared meanwhile.
            part.ChannelItemCallback = [this, channel] { OnFightUpChannelPartChannelItem.Fire(channel); };
        },
        true);
    Find<ScrollView>("offset/Scroll View")->SetEnabled(channels->size() > InSight);
}
