#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// See LoginAndRegistLogic. It opens with the account that logged in last, and offers the others of this device.
class UILoginAndRegistView : public UIBaseView
{
    COMPONENT(UILoginAndRegistView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UILoginAndRegist;

    std::string AccountId() const;
    std::string Password() const;
    void Fill(const std::string& accountId, const std::string& password);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void Select(const std::string& accountId);

    Ref<TextInput> m_name;
    Ref<TextInput> m_passwd;
    Ref<PopupList> m_MenuMenu; // the accounts
};
