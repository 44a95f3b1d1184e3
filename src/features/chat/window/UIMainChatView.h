#pragma once

#include "chat/ChatTypes.h"
#include "chat/rows/ChatUtils.h"
#include "ui/UIBaseView.h"

#include <string>
#include <vector>

struct PartNameInfo;

/// The big chat window: a tab for each kind of channel, and for private talks and invitations a list of those whom, or
/// what, the player can choose. It asks the chat's stores whenever it draws.
class UIMainChatView : public UIBaseView
{
    COMPONENT(UIMainChatView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIChat;

    void EnterAnimation();
    void QuitAnimation(std::function<void()> onFinished);

    /// Goes to a channel's tab, if it has one of its own.
    void InitPartViewToggleShow(ChatService::eChatType channel);
    bool IsInPrivateChatView() const;

    const std::string& InputValue() const;
    void ChangeInput(const std::string& text);
    void ResetInputDefaultText();
    void ChangeChatLockBg(bool isOn);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;
    void ViewWillDestroy() override;

    struct Part;
    void BindTab(const Part& part);
    void ShowPart(const Part& part);
    ChatUtils::List MessageList() const;

    // New messages have come, or other partners.
    void InitView();
    void UpdateView(ChatService::eChatType channel);
    void UpdateRedPointInfo();

    std::vector<PartNameInfo> Names() const;
    void InitNames();
    void ShowNames();
    void ChooseName(const std::string& key);

    const Part* m_part = nullptr;
    ChatService::eChatType m_channel{};
    std::string m_chosenName;
};
