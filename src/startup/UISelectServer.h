#pragma once

#include "startup/ZoneListMgr.h"
#include "ui/UIBaseView.h"

#include <string>
#include <vector>

/// Zones in tabs, with one tab for the account's roles. A click on either leads back to the screen that enters the
/// game.
class UISelectServer : public UIBaseView
{
    COMPONENT(UISelectServer, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UISelectServer;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void ShowTab(const std::string& name);
    void ShowZones(const std::vector<tagZoneInfo>& zones);
    void ShowRoles();
    void FillZone(SceneObject& row, const tagZoneInfo& zone);
    void FillRole(SceneObject& row, const tagZoneRole& role);
    void Choose(const tagZoneInfo& zone);

    Ref<Grid> m_tabs;
    Ref<Label> m_curServer; // the chosen tab's name
    Ref<SceneObject> m_zonePanel;
    Ref<SceneObject> m_rolePanel;
};
