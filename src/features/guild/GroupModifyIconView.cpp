/*
 * Shows the table's guild icons in a grid and passes on the one that is picked. Each cell fires
 * its icon's id into IconClicked, and the logic's subscription writes it into the drafts for
 * settings and for founding a guild. Then the window closes and the windows that may show the icon
 * are refreshed.
 */
#include "guild/GroupModifyIconView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupMainLogic.h"
#include "guild/GroupSettingLogic.h"
#include "guild/GroupUtil.h"
#include "tables/Group/GroupIconCfg.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(GroupModifyIconView) {}

void GroupModifyIconLogic::InitCreateIconSelectReactiveEvt(GroupModifyIconView& view)
{
    SCRIPT_OVERRIDE("GroupModifyIconLogic", "InitCreateIconSelectReactiveEvt", &view);
    view.IconClicked.Subscribe(
        [](const std::string& iconId)
        {
            // Changes the settings draft alone; the server hears of the icon when the settings are
            // saved.
            GroupSettingLogic::ChangeGroupIcon(iconId);
            GroupCreationLogic::setCreateIcon(iconId);
            GroupModifyIconView::Close();
            GroupMainLogic::fireDataUpdate();
            GroupSettingLogic::fireDataUpdate();
            GroupCreationLogic::fireDataUpdate();
        });
}

void GroupModifyIconView::InitReactiveEvents()
{
    OnClose = Clicks("offset/BtnClose");
    // A fresh stream. The subscription and the cells must take it after this, or clicks would go
    // to the stream that it replaced.
    IconClicked = {};
}

void GroupModifyIconView::UpdateDataAndUI(const GroupCreationViewData&)
{
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Scroll View/Grid"), GroupIconCfgHelper::Instance().GetAllCfg(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Guild/Part_GuildIcon.prefab", Id),
        [this](const std::shared_ptr<const GroupIconCfg>& row, Widget& cell)
        {
            UIUtility::Find<Picture>(*cell.Owner(), "Icon")
                ->SetMainTexture(GroupUtil::LoadGroupIcon(row->pathDir, row->pathName));
            UIUtility::SetClick(*cell.Owner(), "",
                                [clicked = IconClicked, id = std::to_string(row->id)] { clicked.Fire(id); });
        },
        true);
}
