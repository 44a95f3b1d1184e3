/*
 * Fills the player's head block from the main role's data. The constructor looks up the widgets
 * once and binds two clicks, on the portrait for settings and on the background for the fighting
 * power view. RefreshHead then copies the current values into them and has to be called again
 * whenever these change, since nothing here listens for changes.
 */
#include "maincity/UIMainHead.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "playerdata/GameData.h"
#include "playerdata/UserTmpGameDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "social/settings/NetMsg_Setting.h"
#include "tables/setting/HeadCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "welfare/growth/UIFightUpMainViewLogic.h"

using engine::Label;
using engine::SceneObject;
using engine::Sprite;

namespace
{

/// The sprite that hangs on a head frame; empty for most.
std::string OrnamentOf(const std::string& headFrame)
{
    // A frame without a row counts as one without an ornament.
    const auto frame = HeadBoxCfgHelper::GetHeadBoxByImageId(headFrame);
    return frame ? frame->littleThing : std::string();
}

} // namespace

UIMainHead::UIMainHead(SceneObject& head)
{
    m_Name = UIUtility::Find<Label>(head, "name");
    m_Level = UIUtility::Find<Label>(head, "LevelPanel/level");
    m_VipLevel = UIUtility::Find<Label>(head, "vipLevel");
    m_fightLabel = UIUtility::Find<Label>(head, "bg/Label");
    m_Head = UIUtility::Find(head, "BtnHead/Head_Cut/HeadPic");
    m_LittleThing = UIUtility::Find<Sprite>(head, "BtnHead/LittleThing");
    m_HeadBox = UIUtility::Find<Sprite>(head, "BtnHead/HeadBox");
    m_slider = UIUtility::Find<engine::Slider>(head, "Progress Bar");

    UIUtility::SetClick(head, "BtnHead/Head_Cut/HeadPic", NetMsg_Setting::SendGetData);
    UIUtility::SetClick(head, "bg", UIFightUpMainViewLogic::Show);
}

void UIMainHead::RefreshHead()
{
    // The name label stands for the whole block: when it is gone, none of the widgets is touched.
    if (!GameData::IsMainRoleCreated() || !m_Name)
    {
        return;
    }
    const tagPlayerData& player = *GameData::MainRole();

    const std::string ornament = OrnamentOf(player.HeadFrame());
    SceneObjectExtension::FastVisible(m_LittleThing->Owner(), !ornament.empty());
    m_LittleThing->SetSpriteName(ornament);
    GameUtil::LoadIconFromHeadCfg(m_Head.Get(), player.HeadImage());
    // With no frame set, the box keeps the picture it has.
    if (!player.HeadFrame().empty())
    {
        SpriteUtil::SetHeadFrameImage(m_HeadBox.Get(), player.HeadFrame());
    }

    // Escaped so that the label shows the name's characters as they are instead of reading them as
    // markup; the other texts are plain numbers.
    m_Name->SetText(Label::Escape(player.Name()));
    m_Level->SetText(std::to_string(player.Level()));
    m_VipLevel->SetText(std::to_string(player.Vip()));
    const auto needed = static_cast<float>(player.UpgradeExp());
    // The cast keeps the fraction: 150 of 600 gives 0.25, where whole numbers would give 0. When
    // nothing is needed the bar stays empty instead of dividing by zero.
    m_slider->SetValue(needed > 0 ? static_cast<float>(player.Exp()) / needed : 0);
    if (const auto game = UserTmpGameDataHolder::Instance().get())
    {
        m_fightLabel->SetText(std::to_string(game->fightingAll));
    }
}
