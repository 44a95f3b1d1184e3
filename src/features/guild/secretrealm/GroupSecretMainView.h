#pragma once

#include "guild/secretrealm/GroupSecretViewFactory.h"
#include "ui/UIBaseView.h"

#include <memory>

class GroupSecretFxController;

/// One realm. What it shows lies on a page for each state of a realm, see GroupSecretViewFactory.
class GroupSecretMainView : public UIBaseView
{
    COMPONENT(GroupSecretMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretMain;
    using Realm = std::shared_ptr<const SecretBaseInfoSynData>;

    /// Draws nothing yet. The owner's head may fall into its place when the page is shown.
    void FlushData(const Realm& realm, bool anim);
    /// The page of the realm's present state.
    void ToRewardOrTagMain();
    void UpdateView() { SwitchView(); }
    void DoDropHeadAnimation();
    const Realm& GetCurSecretBaseInfoSynData() const { return synDatas; }
    GroupSecretFxController* FxCont() const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;
    void ViewWillDestroy() override;

    void SwitchView();
    void UpdateBase();

    Realm synDatas;
    GroupSecretViewFactory::Page curView;
    bool animPlay = false;
};
