/*
 * Fills a list with one templated row per line of text. The privilege tab and the upgrade pop-up
 * both go through here, so their rows look alike.
 */
#include "vip/PrivilegeLines.h"

#include "engine/ui/Label.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

void ShowPrivilegeLines(engine::LayoutContainer& list, const std::vector<std::string>& lines, ViewID view)
{
    constexpr const char* Row = "Assets/Prefab/UI/MainCity/Vip/Part_VipUpgrage.prefab";
    UITableExtension::UpdateContainer<engine::Widget>(
        &list, lines, UIPoolManager::Instance().GetUITemplate(Row, view),
        [](const std::string& line, engine::Widget& row)
        { UIUtility::Find<engine::Label>(*row.Owner(), "Label")->SetText(line); },
        true);
}
