/*
 * Lets the player switch groups of channels on and off for the strip. The list holds the channels
 * to leave out, so a switch that is on means its channels are not in it. OnShowView loads the
 * stored list and sets the switches from it; each change then edits the list, stores it and passes
 * it to ChatData.
 */
#include "chat/strip/UIChatSettingView.h"

#include "chat/ChatData.h"
#include "engine/ui/Toggle.h"

#include <algorithm>

COMPONENT_TYPE(UIChatSettingView) {}

namespace
{

struct Switch
{
    const char* path;
    std::vector<int32_t> channels;
};
const std::vector<Switch>& Switches()
{
    // Static, because the handlers set in OnShowView keep references to these entries long after
    // that method has returned.
    static const std::vector<Switch> switches = {{"offset/System", {5}},
                                                 {"offset/World", {1}},
                                                 {"offset/Group", {2}},
                                                 {"offset/Person", {3}},
                                                 {"offset/Interaction", {7, 6, 4, 8}}};
    return switches;
}

} // namespace

void UIChatSettingView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIChatSettingView::OnShowView()
{
    channelList = ChatData::StoredChannelList();
    for (const Switch& each : Switches())
    {
        auto* toggle = Find<Toggle>(each.path);
        // The old handler goes before the value is set, so that showing the stored state again
        // can't be taken for a change by the player.
        toggle->onChanged.Clear();
        // One listed channel is enough to show the switch as off: a list of {6} turns Interaction
        // off.
        toggle->SetValue(std::ranges::find_first_of(channelList, each.channels) == channelList.end());
        toggle->onChanged.Set([this, toggle, &each] { OnToggleChangeHandler(toggle->Value(), each.channels); });
    }
}

void UIChatSettingView::OnToggleChangeHandler(bool isOn, const std::vector<int32_t>& channels)
{
    for (const int32_t channel : channels)
    {
        // Erasing first keeps a channel from being listed twice. Switching Interaction off with
        // {6} stored gives {7, 6, 4, 8}.
        std::erase(channelList, channel);
        if (!isOn)
        {
            channelList.push_back(channel);
        }
    }
    ChatData::StoreChannelList(channelList);
    ChatData::Instance().UpdateChannelList(channelList);
}
