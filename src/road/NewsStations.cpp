/*
 * Opens the announcements from the second set of buttons, looks at the first page and at one with
 * a picture, then closes them and switches the buttons back for the next station.
 */
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine ReadAnnouncements(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnNotice");
    co_await player.See(ViewID::UIMainNotice);
    co_await player.Picture("announcement");
    co_await player.Click("UI_MainNotice/offset/Tabs/Grid/Part_NoticeItem_1");
    co_await player.Picture("announcement with a picture");
    co_await player.Click("UI_MainNotice/offset/CloseButton");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> NewsStations()
{
    return {{.name = "the announcements", .play = ReadAnnouncements}};
}
