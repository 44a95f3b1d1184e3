/*
 * Shows one realm by putting the page that fits its present state into a common frame of
 * background, title and key count. FlushData stores the realm, ToRewardOrTagMain draws it and may
 * start the falling head, and UpdateView redraws it later. All drawing goes through SwitchView,
 * which first takes the latest record, so a realm that changes state also changes its page.
 */
#include "guild/secretrealm/GroupSecretMainView.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretFxController.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretKeys.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretViewDataMgr.h"
#include "net/DataSynHelper.h"
#include "ui/UIExtensions.h"

COMPONENT_TYPE(GroupSecretMainView) {}

void GroupSecretMainView::OnBindViewElements()
{
    OnClick("offset/Base/Btn_Close",
            [this]
            {
                GroupSecretViewDataMgr::Instance().ClearEmptyEnemy();
                Close();
            });
    GroupSecretKeys::BindTips(*Find("offset/Base"));
}

void GroupSecretMainView::OnShowView()
{
    // On a first showing there may be no realm yet, and FlushData with ToRewardOrTagMain does the
    // drawing. Later showings redraw the one that was kept.
    if (synDatas)
    {
        UpdateView();
    }
    // Any of these three records can change what is on the screen, so each leads to the same full
    // redraw.
    untilHidden += DataSynHelper::WhenSynced<SecretBaseInfoSynDataHolder, SecretTeamInfoSynDataHolder,
                                             UserGroupSecretBaseDataHolder>(GroupSecretLogic::FireData);
}

void GroupSecretMainView::OnHideView()
{
    if (curView)
    {
        curView->HeadDropAnimation(false);
    }
}

void GroupSecretMainView::ViewWillDestroy()
{
    // Lets go of the page before the factory clears its own, so that no cleared page is used
    // afterwards.
    curView = nullptr;
    GroupSecretViewFactory::Instance().ClearViewDict();
}

void GroupSecretMainView::FlushData(const Realm& realm, bool anim)
{
    synDatas = realm;
    animPlay = anim;
}

void GroupSecretMainView::ToRewardOrTagMain()
{
    SwitchView();
    // Reading the flag also resets it, so the head falls once per FlushData and not at every
    // redraw. SwitchView has to come first, as the animation runs on the page it chooses.
    if (std::exchange(animPlay, false))
    {
        DoDropHeadAnimation();
    }
}

GroupSecretFxController* GroupSecretMainView::FxCont() const
{
    return GroupSecretFxController::Of(*Find("offset/FxParent"));
}

void GroupSecretMainView::DoDropHeadAnimation()
{
    if (curView)
    {
        curView->HeadDropAnimation(true);
    }
}

/// The server may have sent a later record of the realm.
void GroupSecretMainView::SwitchView()
{
    if (!synDatas)
    {
        return engine::Log::Error("GroupSecretMainView has no realm");
    }
    // When the holder no longer has the realm, the old record stays and the page can still be
    // drawn.
    if (const Realm latest = SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(synDatas->id))
    {
        synDatas = latest;
    }
    const auto page = GroupSecretViewFactory::Instance().GetView(synDatas->ViewType());
    if (curView && curView != page) // the same one is only filled anew: a head that falls goes on
    {
        curView->Hide();
    }
    curView = page;
    if (curView)
    {
        curView->UpdateData(synDatas);
        curView->UpdateView();
        UpdateBase();
    }
}

// Uses curView without a test, so it may be called only after SwitchView has found a page.
void GroupSecretMainView::UpdateBase()
{
    UITextureExtension::LoadTexture(Find<Picture>("offset/Base/BG"), curView->GetBg());
    GroupSecretKeys::ShowCount(*Find("offset/Base"));
    Find<Label>("offset/Base/Title/Label")->SetText(curView->ViewName());
}
