/*
 * Runs a two-button switch whose state is kept on the device. A tap on either button goes through
 * SetClickStatus, which records the state, lights the matching button, calls the owner's callback
 * and then stores the value. Waking only binds the buttons; it doesn't load the stored state.
 */
#include "social/settings/SettingClick.h"

#include "core/GameDebug.h"
#include "core/LocalDataMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "ui/UIUtility.h"
#include "util/ColorUtils.h"

using engine::SceneObject;
using engine::Sprite;

namespace
{

std::string KeyOf(const SceneObject& owner)
{
    // Account 42 and an object named GameMusic give "42GameMusic", the form
    // UIClientSettingLogic::UpdatePlayerSetting reads. Renaming the object therefore loses its
    // stored state.
    return GameData::AccountId() + owner.Name();
}

/// Lit on the button of the present state.
Sprite& LightOf(SceneObject& button)
{
    return *UIUtility::Find<Sprite>(button, "Background");
}

} // namespace

COMPONENT_TYPE(SettingClick) {}

int32_t SettingClick::StoredStatus(const SceneObject& owner)
{
    return LocalDataMgr::GetInt(KeyOf(owner), 1);
}

void SettingClick::OnWake()
{
    m_OpenBtn = UIUtility::Find(*Owner(), "Open");
    m_CloseBtn = UIUtility::Find(*Owner(), "Close");
    UIUtility::SetClick(*Owner(), "Open", [this] { SetClickStatus(1); });
    UIUtility::SetClick(*Owner(), "Close", [this] { SetClickStatus(0); });
}

void SettingClick::SetClickStatus(int32_t status)
{
    if (!m_CallBackFunc)
    {
        return;
    }
    m_Status = status;
    SetTranspant(status);
    // Runs before the state is stored, so a callback must ask GetClickStatus; StoredStatus still
    // gives the old value.
    m_CallBackFunc(*Owner());
    LocalDataMgr::SetInt(KeyOf(*Owner()), status);
}

void SettingClick::SetTranspant(int32_t status)
{
    if (status != 0 && status != 1)
    {
        GameDebug::Log("状态不对");
        return;
    }
    LightOf(*m_OpenBtn).SetAlpha(status == 1 ? 1.0f : 0.0f);
    LightOf(*m_CloseBtn).SetAlpha(status == 0 ? 1.0f : 0.0f);
}

void SettingClick::SetUsable(bool isUsable)
{
    SetBtnState(*m_OpenBtn, isUsable);
    SetBtnState(*m_CloseBtn, isUsable);
}

void SettingClick::SetBtnState(SceneObject& button, bool isUsable)
{
    button.Get<engine::Button>()->SetEnabled(isUsable);
    Sprite& light = LightOf(button);
    // Alpha marks the lit button, so it is kept across the change of colour.
    const float alpha = light.Alpha();
    light.SetColor(isUsable ? engine::Color::White() : MyColor::Gray);
    light.SetAlpha(alpha);
}
