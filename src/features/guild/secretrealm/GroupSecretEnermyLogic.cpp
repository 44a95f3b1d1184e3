/*
 * Opens and redraws the enemy screen, and holds on to the realm shown there so that its reward can
 * still be listed after the record has gone.
 */
#include "guild/secretrealm/GroupSecretEnermyLogic.h"

#include "core/ScriptOverride.h"
#include "guild/secretrealm/GroupSecretEnermyView.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "ui/UIManager.h"

void GroupSecretEnermyLogic::Show()
{
    SCRIPT_OVERRIDE("GroupSecretEnermyLogic", "Show");
    UIManager::Instance().ShowView<GroupSecretEnermyView>();
}

void GroupSecretEnermyLogic::FireData()
{
    SCRIPT_OVERRIDE("GroupSecretEnermyLogic", "FireData");
    const UIManager& views = UIManager::Instance();
    if (views.IsOnShowing(GroupSecretEnermyView::Id))
    {
        views.GetView<GroupSecretEnermyView>()->UpdateView();
    }
}

void GroupSecretEnermyLogic::SetViewData()
{
    if (const Realm enemy = SecretBaseInfoSynDataHolder::Instance().GetEnemySecretInfo())
    {
        m_realm = enemy;
    }
}

void GroupSecretEnermyLogic::SendMatchEnemyRequest()
{
    SCRIPT_OVERRIDE("GroupSecretEnermyLogic", "SendMatchEnemyRequest");
    // No reply handler is given here: a realm that is found reaches the screen when the synced
    // records set off FireData.
    NetMsg_GroupSecretMatch::Send(NetMsg_GroupSecretMatch::NewRequest(groupSecret::SEARCHING_ENEMY));
}

void GroupSecretEnermyLogic::ClickRewardEvent() const
{
    // The lambda holds its own pointer, so a later SetViewData cannot change whose reward is
    // shown. It dereferences that pointer, so a realm must have been taken before this is called.
    const auto show = [realm = m_realm]
    { GroupSecretUtil::ShowRewardNumbers(*realm, [] { UIManager::Instance().CloseView(GroupSecretEnermyView::Id); }); };
    GroupSecretLogic::RequestGainedBeatEnemyReward(show);
}
