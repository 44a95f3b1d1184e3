#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>

/// A switch with a button for on, "Open", and one for off, "Close". Its object's name tells what it switches: the state
/// is kept on this device under the account's id and that name. On until somebody turns it off.
class SettingClick : public engine::Component
{
    COMPONENT(SettingClick, engine::Component)

public:
    using ClickFuncDelegate = std::function<void(engine::SceneObject& owner)>;

    static int32_t StoredStatus(const engine::SceneObject& owner);

    /// Does what the switch is for, after each tap. Without it the switch does nothing.
    void SetCallBack(ClickFuncDelegate func) { m_CallBackFunc = std::move(func); }

    int32_t GetClickStatus() const { return m_Status; }
    /// 1 or 0; shows it, does it and stores it.
    void SetClickStatus(int32_t status);
    /// Only shows it.
    void SetTranspant(int32_t status);
    void EnableBtn(bool isOn) { SetTranspant(isOn ? 1 : 0); }

    // Whether the player can use it.
    void SetEnable() { SetUsable(true); }
    void SetDisAble() { SetUsable(false); }

    void OnWake() override;

private:
    void SetUsable(bool isUsable);
    static void SetBtnState(engine::SceneObject& button, bool isUsable);

    engine::Ref<engine::SceneObject> m_OpenBtn;
    engine::Ref<engine::SceneObject> m_CloseBtn;
    int32_t m_Status = 1;
    ClickFuncDelegate m_CallBackFunc;
};
