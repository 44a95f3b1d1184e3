/*
 * Lists the privileges of the player's present VIP level, read from the main role at each showing
 * and coloured by the row's upgrade pattern.
 */
#include "vip/UIVipUpgrade.h"

#include "engine/ui/Layout.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "vip/PrivilegeLines.h"
#include "vip/VipTables.h"

COMPONENT_TYPE(UIVipUpgrade) {}

void UIVipUpgrade::OnBindViewElements()
{
    OnClick("BtnClose", [this] { Close(); });
}

void UIVipUpgrade::OnShowView()
{
    const auto level = VipCfgHelper::Instance().GetCfg(GameData::MainRole()->Vip());
    // A level without a row is passed on as an empty list of lines.
    ShowPrivilegeLines(*Find<Grid>("Scroll View/Grid"),
                       level ? level->SpritDescWithColor(level->VipUpgradeColorPattern()) : std::vector<std::string>(),
                       Id);
}
