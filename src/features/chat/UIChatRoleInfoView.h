/*
 * Declares the view that shows one player's card; the player's data stays in ChatRoleInfoLogic.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

class ChatRoleInfoLogic;

/// The card of ChatRoleInfoLogic. Most buttons close it and then act.
class UIChatRoleInfoView : public UIBaseView
{
    COMPONENT(UIChatRoleInfoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIChatRoleInfo;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    // Takes a const member of ChatRoleInfoLogic, called on its single instance after the card has
    // closed.
    void CloseThen(const char* button, void (ChatRoleInfoLogic::*action)() const);
    void ShowPlayer();
    void ShowGroup();
    void AskForPraise();
    void ShowPraise(int32_t count);

    // The count last shown, to which a like adds one.
    int32_t popularity = 0;
};
