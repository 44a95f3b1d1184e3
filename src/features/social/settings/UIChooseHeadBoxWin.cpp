/*
 * Shows the portrait frames in two grids, unlocked above locked ones in the code's filling order,
 * inside one scrolling table. Each opening reads the unlocked ids from SettingDataMgr, derives the
 * locked ones from them and builds the cells through Fill. A tap on an unlocked frame sends a
 * change request, and the view stays open until a successful reply closes it. A tap on a locked
 * one only shows its tip.
 */
#include "social/settings/UIChooseHeadBoxWin.h"

#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "protocol/PlayerSetting/PlayerSetting.pb.h"
#include "social/settings/NetMsg_Setting.h"
#include "social/settings/SettingDataHolder.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

using CONFIG_setting::headBoxCfg;

COMPONENT_TYPE(UIChooseHeadBoxWin) {}

UIChooseHeadBoxWin* UIChooseHeadBoxWin::Show()
{
    return UIManager::Instance().ShowView<UIChooseHeadBoxWin>();
}

void UIChooseHeadBoxWin::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIChooseHeadBoxWin::OnBindViewElements()
{
    m_scroll = Find<ScrollView>("offset/Scroll View");
    m_UIMainTable = Find<Table>("offset/Scroll View/Table");
    m_UIUnlockTable = Find<Grid>("offset/Scroll View/Table/Unlocked");
    m_UILockTable = Find<Grid>("offset/Scroll View/Table/Locked");
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIChooseHeadBoxWin::OnShowView()
{
    const std::vector<std::string>& unlocked = SettingDataMgr::GetMyself().getHeadBoxList();
    if (unlocked.empty())
    {
        UIMsgTips::Show("用户已解锁头像框列表为空");
    }
    Fill(m_UIUnlockTable.Get(), unlocked, false,
         [](const headBoxCfg& frame)
         { NetMsg_Setting::SendMsgSettingRequest(PlayerSetting::CHANGE_HEADBOX, frame.spriteId); });
    // With nothing unlocked the locked grid is emptied too, instead of listing every frame as
    // locked.
    Fill(m_UILockTable.Get(),
         unlocked.empty() ? std::vector<std::string>() : HeadBoxCfgHelper::GetLockHeadBox(unlocked), true,
         [](const headBoxCfg& frame) { UIMsgTips::Show(frame.tips); });
    // The outer table is laid out after both grids have their cells, and the scroll position is
    // reset after that.
    m_UIMainTable->LayOutNow();
    m_scroll->ResetPosition();
}

void UIChooseHeadBoxWin::Fill(Grid* grid, const std::vector<std::string>& ids, bool isLocked, const Choice& onClick)
{
    std::vector<HeadBoxCfgHelper::Pointer> frames;
    for (const std::string& id : ids)
    {
        // An id without a row in the frame table gets no cell.
        if (const auto frame = HeadBoxCfgHelper::GetHeadBoxByImageId(id))
        {
            frames.push_back(frame);
        }
    }
    UITableExtension::UpdateContainer<Widget>(
        grid, frames,
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Setting/PART_HeadBox.prefab", Id),
        [&](const HeadBoxCfgHelper::Pointer& frame, Widget& widget)
        {
            SceneObject& cell = *widget.Owner();
            SpriteUtil::SetHeadFrameImage(UIUtility::Find<Sprite>(cell, "Frame"), frame->spriteId);
            UIUtility::SetText(cell, "Caption", frame->tips);
            UIUtility::Find(cell, "Lock")->SetActive(isLocked);
            // Both captures are copies: the tap comes after Fill has returned, when the caller's
            // temporary function is gone. The copied frame pointer keeps the row at hand for the
            // choice.
            UIUtility::SetSceneObjectClickEvent(&cell, [frame, onClick](SceneObject&) { onClick(*frame); });
        },
        true);
}
