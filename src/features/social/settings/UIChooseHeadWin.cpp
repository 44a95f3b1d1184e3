/*
 * Fills a grid with the portraits in SettingDataMgr's list and sends the tapped one to the server.
 * The list is the copy taken when the settings reply arrived, so a later sync doesn't show here
 * until that copy is renewed. The view doesn't close on a tap; the successful reply closes it.
 */
#include "social/settings/UIChooseHeadWin.h"

#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/Pictures.h"
#include "protocol/PlayerSetting/PlayerSetting.pb.h"
#include "social/settings/NetMsg_Setting.h"
#include "social/settings/SettingDataHolder.h"
#include "tables/setting/HeadCfgHelper.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(UIChooseHeadWin) {}

UIChooseHeadWin* UIChooseHeadWin::Show()
{
    return UIManager::Instance().ShowView<UIChooseHeadWin>();
}

void UIChooseHeadWin::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIChooseHeadWin::OnBindViewElements()
{
    m_UIGrid = Find<Grid>("offset/List/Grid");
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIChooseHeadWin::OnShowView()
{
    std::vector<HeadCfgHelper::Pointer> portraits;
    for (const std::string& id : SettingDataMgr::GetMyself().getHeadList())
    {
        // Ids without a row in the portrait table are left out, so the grid can be shorter than
        // the list.
        if (const auto portrait = HeadCfgHelper::GetHeadCfgByImageId(id))
        {
            portraits.push_back(portrait);
        }
    }
    UITableExtension::UpdateContainer<Picture>(
        m_UIGrid.Get(), portraits,
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Setting/PART_Head.prefab", Id),
        [](const HeadCfgHelper::Pointer& portrait, Picture& cell)
        {
            cell.SetMainTexture(AssetManager::LoadRes<engine::Texture>(portrait->spriteName + ".png"));
            // The picture is loaded by spriteName, but the request carries spriteId. The id is
            // copied into the handler because a tap comes long after this loop.
            UIUtility::SetSceneObjectClickEvent(
                cell.Owner(), [id = portrait->spriteId](SceneObject&)
                { NetMsg_Setting::SendMsgSettingRequest(PlayerSetting::CHANGE_HEAD, id); });
        },
        true);
}
