#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// See LoadGameLogic.
class UILoadGameView : public UIBaseView
{
    COMPONENT(UILoadGameView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UILoadGame;

    // Each is remembered as the account's choice too.
    void SetServerNum(const std::string& number);
    void SetServerName(const std::string& name);
    /// The zone, and the way to the others.
    void SetServerListState(bool isVisible);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    Ref<Label> serverIdLabel;
    Ref<Label> serverNameLabel;
    Ref<SceneObject> selectServerLabel;
};
