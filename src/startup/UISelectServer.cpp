/*
 * Lists the zones in tabs, one for each group from ZoneListMgr, plus one for the account's roles.
 * Showing the view builds the tabs, refreshes the last zone and opens the first tab; ShowTab then
 * fills either the zone panel or the role panel. Rows of both kinds end in Choose, which makes the
 * zone the last one, passes it to LoadGameLogic and closes the view. Tabs are known by their names
 * alone, from the label's text to the lookup of the group.
 */
#include "startup/UISelectServer.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "startup/LoadGameLogic.h"
#include "tables/setting/HeadTables.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

#include <algorithm>

using CONFIG_setting::headCfg;

namespace
{

const std::string Folder = "Assets/Prefab/UI/MainCity/Login/";

std::string RolesTab()
{
    return Text(TextKey::MyRoles);
}

/// The first group, the roles if there are any, then the other groups.
std::vector<std::string> TabNames()
{
    std::vector<std::string> names;
    for (const ZoneListMgr::Group& group : ZoneListMgr::Instance().GetZoneCfgMap())
    {
        names.push_back(group.name);
    }
    if (!ZoneListMgr::Instance().GetUserInfoList().empty())
    {
        // With groups A and B the result is A, roles, B. Without groups begin() + 1 would lie past
        // the end, so the roles then stand alone.
        names.insert(names.empty() ? names.end() : names.begin() + 1, RolesTab());
    }
    return names;
}

/// The one that the player has chosen, else his career's.
headCfg::Pointer FindPortrait(const tagZoneRole& role)
{
    const headCfg::Rows rows = headCfg::Values();
    // Two passes, so that a row with the chosen picture wins even if a row of the same career
    // comes before it.
    for (const auto& row : rows)
    {
        if (row->spriteId == role.headImage)
        {
            return row;
        }
    }
    // Only rows with sex 0 stand for a career here. If none fits, the result is null and FillRole
    // leaves the picture alone.
    for (const auto& row : rows)
    {
        if (row->career == role.career && row->sex == 0)
        {
            return row;
        }
    }
    return nullptr;
}

} // namespace

COMPONENT_TYPE(UISelectServer) {}

void UISelectServer::OnBindViewElements()
{
    m_tabs = Find<Grid>("offset/ServerGroups/Grid");
    m_curServer = Find<Label>("offset/curServer");
    m_zonePanel = Find("offset/SelectServerScrollView");
    m_rolePanel = Find("offset/RecommandPanel");
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UISelectServer::OnShowView()
{
    const std::vector<std::string> tabs = TabNames();
    UITableExtension::UpdateContainer<Widget>(
        m_tabs.Get(), tabs, UIPoolManager::Instance().GetUITemplate(Folder + "District_part_02.prefab", Id),
        [this](const std::string& name, Widget& tab)
        {
            UIUtility::SetText(*tab.Owner(), "serverGroup", name);
            // The name is captured by value, since the click comes long after the list of names is
            // gone.
            UIUtility::SetSceneObjectClickEvent(tab.Owner(), [this, name](SceneObject&) { ShowTab(name); });
        },
        true);

    ZoneListMgr& zones = ZoneListMgr::Instance();
    // LastZone is refreshed before it is shown below and before the rows compare themselves with
    // it.
    zones.RefreshLastZone();
    LoadGameLogic::Refresh(); // whoever closes this again enters that zone, and makes his role there
    FillZone(*Find("offset/LastZone"), zones.LastZone.value_or(tagZoneInfo()));
    // No tabs means no groups either, so the empty name leads ShowTab to an empty list.
    ShowTab(tabs.empty() ? std::string() : tabs.front());
}

void UISelectServer::ShowTab(const std::string& name)
{
    for (const SceneObject* tab : m_tabs->Owner()->Children())
    {
        const bool isChosen = tab->Get<Label>("serverGroup")->Text() == name;
        tab->FindChild("light")->SetActive(isChosen);
        tab->FindChild("normal")->SetActive(!isChosen);
    }
    m_curServer->SetText(name);

    // The same text that TabNames put in, so the comparison holds as long as both take it from
    // RolesTab.
    const bool showsRoles = name == RolesTab();
    m_rolePanel->SetActive(showsRoles);
    m_zonePanel->SetActive(!showsRoles);
    if (showsRoles)
    {
        ShowRoles();
        return;
    }
    const auto& groups = ZoneListMgr::Instance().GetZoneCfgMap();
    const auto group = std::ranges::find(groups, name, &ZoneListMgr::Group::name);
    ShowZones(group == groups.end() ? std::vector<tagZoneInfo>() : group->zones);
}

void UISelectServer::ShowZones(const std::vector<tagZoneInfo>& zones)
{
    UITableExtension::UpdateContainer<Widget>(
        m_zonePanel->Get<Grid>("Grid"), zones,
        UIPoolManager::Instance().GetUITemplate(Folder + "District_part.prefab", Id),
        [this](const tagZoneInfo& zone, Widget& row) { FillZone(*row.Owner(), zone); }, true);
    m_zonePanel->Get<ScrollView>()->ResetPosition();
}

void UISelectServer::ShowRoles()
{
    UITableExtension::UpdateContainer<Widget>(
        m_rolePanel->Get<Grid>("Grid"), ZoneListMgr::Instance().GetUserInfoList(),
        UIPoolManager::Instance().GetUITemplate(Folder + "PART_UserInfo.prefab", Id),
        [this](const tagZoneRole& role, Widget& row) { FillRole(*row.Owner(), role); }, true);
    m_rolePanel->Get<ScrollView>()->ResetPosition();
}

/// A zone without a number stands for none.
void UISelectServer::FillZone(SceneObject& row, const tagZoneInfo& zone)
{
    const bool isThere = zone.zoneId != 0;
    UIUtility::SetText(row, "serverNum",
                       isThere ? ZoneListMgr::GetShownNumber(std::to_string(zone.zoneId)) : std::string());
    UIUtility::SetText(row, "serverName", zone.zoneName.empty() ? Text(TextKey::NoServerChosen) : zone.zoneName);
    UIUtility::SetText(row, "serverStatus", zone.status);
    UIUtility::Find<Label>(row, "serverStatus")->SetColor(ZoneListMgr::getZoneColor(zone));
    // A row without this child simply has no mark; in the others it shows only on the last zone.
    if (SceneObject* mark = row.FindChild("Sprite"))
    {
        const std::optional<tagZoneInfo>& last = ZoneListMgr::Instance().LastZone;
        mark->SetActive(last && last->zoneId == zone.zoneId);
    }
    // The zone is captured by value: OnShowView passes a temporary, and the click comes after the
    // reference has ended. A row for no zone takes the click and does nothing.
    UIUtility::SetSceneObjectClickEvent(&row,
                                        [this, zone, isThere](SceneObject&)
                                        {
                                            if (isThere)
                                            {
                                                Choose(zone);
                                            }
                                        });
}

void UISelectServer::FillRole(SceneObject& row, const tagZoneRole& role)
{
    UIUtility::SetText(row, "offset/Sprite1/vipLevel", std::to_string(role.vipLv));
    UIUtility::SetText(row, "offset/Sprite2/level", std::to_string(role.lv));
    UIUtility::SetText(row, "offset/Sprite4/name", Label::Escape(role.name));
    UIUtility::SetText(row, "offset/Zone",
                       std::to_string(role.zone.zoneId) + Text(TextKey::RoleServerUnit) + role.zone.zoneName);
    if (const headCfg::Pointer portrait = FindPortrait(role))
    {
        GameUtil::SetTextureAndAlphaMask(UIUtility::Find<Picture>(row, "offset/BtnHead"),
                                         portrait->spriteName + ".png");
    }
    UIUtility::SetSceneObjectClickEvent(&row, [this, zone = role.zone](SceneObject&) { Choose(zone); });
}

void UISelectServer::Choose(const tagZoneInfo& zone)
{
    // Set before show(), because UILoadGameView reads LastZone when it binds its elements.
    ZoneListMgr::Instance().LastZone = zone;
    LoadGameLogic::show();
    LoadGameLogic::SetServerNum(std::to_string(zone.zoneId));
    LoadGameLogic::SetServerName(zone.zoneName);
    // Last of all, since zone refers to the copy inside the row's click handler, which belongs to
    // this view.
    Close();
}
