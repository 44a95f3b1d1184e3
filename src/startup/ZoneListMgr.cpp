/*
 * Turns the login server's reply into tabs of zones and a list of the account's roles, and keeps
 * track of the zone to enter. SetZoneList replaces tabs and roles but leaves LastZone alone;
 * RefreshLastZone then brings that up to date from the tabs, so it has to run after SetZoneList.
 * The remaining functions turn a zone's color code and number into what players see.
 */
#include "startup/ZoneListMgr.h"

#include "protocol/AccountLogin/AccountLogin.pb.h"
#include "protocol/SDKVerify/SDKVerify.pb.h"
#include "tables/AppReview/AppReview.h"
#include "util/CodeText.h"
#include "util/ColorUtils.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <map>

using CONFIG_AppReview::AppReview;

namespace
{

// A template because the two protocols have separate ZoneInfo messages with the same accessors.
// The initializers have to follow the order in which tagZoneInfo declares its fields.
template <class ZoneInfo>
tagZoneInfo ReadZone(const ZoneInfo& zone)
{
    return {.zoneId = zone.zoneid(),
            .zoneName = zone.zonename(),
            .status = zone.status(),
            .serverIp = zone.serverip(),
            .port = zone.port(),
            .recommand = zone.recommand(),
            .isOpen = zone.isopen(),
            .color = zone.color(),
            .tips = zone.tips()};
}

std::vector<ZoneListMgr::Group> ReadGroups(const AccountLogin::AccountLoginResponse& reply)
{
    std::map<int32_t, tagZoneInfo> zones;
    for (const AccountLogin::ZoneInfo& zone : reply.zonelist())
    {
        // When an id is listed twice, the later entry wins.
        zones[zone.zoneid()] = tagZoneInfo::From(zone);
    }
    // These point into the reply, which outlives them, so sorting moves no messages.
    std::vector<const AccountLogin::ServerPageInfo*> pages;
    for (const AccountLogin::ServerPageInfo& page : reply.pagelist())
    {
        pages.push_back(&page);
    }
    // Stable, so that pages with equal numbers keep the reply's order; that order decides whose
    // zones a shared name ends up with.
    std::ranges::stable_sort(pages, {}, [](const auto* page) { return page->pageid(); });

    std::vector<ZoneListMgr::Group> groups;
    for (const AccountLogin::ServerPageInfo* page : pages)
    {
        auto group = std::ranges::find(groups, page->pagename(), &ZoneListMgr::Group::name);
        if (group == groups.end())
        {
            group = groups.insert(groups.end(), {page->pagename(), {}});
        }
        // A later page of the same name replaces the zones but keeps the group's place. Pages 1
        // "A" with "1,2", 2 "B" and 3 "A" with "3" give A with zone 3 alone, then B.
        group->zones.clear();
        for (const std::string& id : StringUtils::Split(page->pageserver(), ','))
        {
            // Ids that are no number or not in the zone list are skipped: with zones 1 and 2
            // known, "2,x,9,1" gives 2, then 1.
            const std::optional<int32_t> number = TryParseInt(id);
            const auto zone = number ? zones.find(*number) : zones.end();
            if (zone != zones.end())
            {
                group->zones.push_back(zone->second);
            }
        }
    }
    return groups;
}

} // namespace

tagZoneInfo tagZoneInfo::From(const AccountLogin::ZoneInfo& zone)
{
    return ReadZone(zone);
}

tagZoneInfo tagZoneInfo::From(const SDKVerify::ZoneInfo& zone)
{
    return ReadZone(zone);
}

void tagZoneInfo::WriteTo(AccountLogin::ZoneInfo& zone) const
{
    zone.set_zoneid(zoneId);
    zone.set_zonename(zoneName);
    zone.set_serverip(serverIp);
    zone.set_port(port);
    zone.set_status(status);
    zone.set_color(color);
    zone.set_isopen(isOpen);
    zone.set_tips(tips);
}

ZoneListMgr& ZoneListMgr::Instance()
{
    static ZoneListMgr manager;
    return manager;
}

void ZoneListMgr::SetZoneList(const AccountLogin::AccountLoginResponse& reply)
{
    m_groups = ReadGroups(reply);
    m_roles.clear();
    for (const AccountLogin::UserInfo& user : reply.userlist())
    {
        m_roles.push_back({.zone = tagZoneInfo::From(user.zoneinfo()),
                           .headImage = user.headimage(),
                           .vipLv = user.viplv(),
                           .career = user.career(),
                           .lv = user.lv(),
                           .name = user.name()});
    }
}

void ZoneListMgr::RefreshLastZone()
{
    // A copy, since LastZone changes inside the loop. With a known zone only the entry of the same
    // id is taken, and if there is none the old data stays. Without one the highest id wins: 3, 7,
    // 5 sets 3, then 7, and 5 changes nothing.
    const std::optional<tagZoneInfo> known = LastZone;
    for (const Group& group : m_groups)
    {
        for (const tagZoneInfo& zone : group.zones)
        {
            if (known ? zone.zoneId == known->zoneId : !LastZone || zone.zoneId > LastZone->zoneId)
            {
                LastZone = zone;
            }
        }
    }
}

engine::Color ZoneListMgr::getZoneColor(const tagZoneInfo& zone)
{
    switch (zone.color)
    {
    case 1:
        return MyColor::Gray;
    case 2:
        return MyColor::Red;
    case 3:
        return MyColor::Oringe;
    case 5:
        return MyColor::Gold;
    case 6:
        return MyColor::Oringe_Red;
    // Covers 4 and every code not listed above.
    default:
        return MyColor::Green;
    }
}

std::string ZoneListMgr::GetShownNumber(const std::string& number)
{
    constexpr size_t Longest = 3;
    if (number.empty())
    {
        return {};
    }
    // With the switch on, "10234" becomes "234" plus the unit; "234" is never cut, and the switch
    // isn't even asked about it.
    const bool isCut = number.size() > Longest && AppReview::GetOpenStateByType(AppReview::funType::SERVER_NUM_COVER);
    return (isCut ? number.substr(number.size() - Longest) : number) + Text(TextKey::ServerUnit);
}
