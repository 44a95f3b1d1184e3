#pragma once

#include "guild/secretrealm/GroupSecretResLogic.h"
#include "ui/UIBaseView.h"

/// Which realm the player wants to open: first what it yields, then for how long.
class GroupSecretResView : public UIBaseView
{
    COMPONENT(GroupSecretResView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretRes;

    /// The times and their yields at the player's level.
    void UpdateView() const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData&) override { ShowPage(false); }
    void OnShowView() override { GroupSecretResLogic::FireData(); }

    void ChooseTimeView(GroupSecretResType resource) const;
    void ShowPage(bool isTime) const;
    static void ShowProduct(SceneObject& button, GroupSecretResGrid grid);
};
