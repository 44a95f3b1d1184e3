/*
 * Remembers whose lineup is looked at and from which screen, and leads on to the fight or to a
 * change of the team. The three ways in differ only in the type they store; Show keeps it with the
 * realm's id and the place, then opens the window. The records aren't kept but looked up anew on
 * each call, so they may be gone when a button is pressed.
 */
#include "guild/secretrealm/GroupSecretTeamLogic.h"

#include "core/ScriptOverride.h"
#include "guild/secretrealm/GroupSecretEmBattle.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretTeamView.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

void GroupSecretTeamLogic::ShowTeamView(const std::string& realmId, int32_t index)
{
    SCRIPT_OVERRIDE("GroupSecretTeamLogic", "ShowTeamView", realmId, index);
    Show(GroupSecretTeamType::MyTeam, realmId, index);
}

void GroupSecretTeamLogic::ShowEnemyTeamView(const std::string& realmId, int32_t index)
{
    SCRIPT_OVERRIDE("GroupSecretTeamLogic", "ShowEnemyTeamView", realmId, index);
    Show(GroupSecretTeamType::Enemy, realmId, index);
}

void GroupSecretTeamLogic::ShowInviteTeamView(const std::string& realmId, int32_t index)
{
    SCRIPT_OVERRIDE("GroupSecretTeamLogic", "ShowInviteTeamView", realmId, index);
    Show(GroupSecretTeamType::Invite, realmId, index);
}

void GroupSecretTeamLogic::Show(GroupSecretTeamType type, const std::string& realmId, int32_t index)
{
    // All three are set before the window opens, because InitView draws it and the lookups below
    // rely on them.
    Instance().teamType = type;
    Instance().secretId = realmId;
    Instance().secretIndex = index;
    UIManager::Instance().OpenView<GroupSecretTeamView>(InitView);
}

void GroupSecretTeamLogic::InitView(GroupSecretTeamView& view)
{
    SCRIPT_OVERRIDE("GroupSecretTeamLogic", "InitView", &view);
    view.UpdateView();
}

void GroupSecretTeamLogic::HideView()
{
    SCRIPT_OVERRIDE("GroupSecretTeamLogic", "HideView");
    UIManager& views = UIManager::Instance();
    if (views.IsOnShowing(GroupSecretTeamView::Id))
    {
        views.CloseView<GroupSecretTeamView>();
    }
    else
    {
        views.DestroyView(GroupSecretTeamView::Id); // it lies below the lineup, and on the way back from the fight
    }
}

void GroupSecretTeamLogic::FireData()
{
    SCRIPT_OVERRIDE("GroupSecretTeamLogic", "FireData");
    if (auto* const view = UIManager::Instance().GetView<GroupSecretTeamView>())
    {
        view->UpdateView();
    }
}

std::shared_ptr<const SecretBaseInfoSynData> GroupSecretTeamLogic::SecretInfo() const
{
    return SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(secretId);
}

SecretTeamInfoSynData::Defender GroupSecretTeamLogic::Defender() const
{
    const auto team = SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(secretId);
    // Null both for a realm whose team isn't known and for a free place, so callers can't tell the
    // two apart.
    return team ? team->At(secretIndex) : nullptr;
}

void GroupSecretTeamLogic::ToBattle()
{
    SCRIPT_OVERRIDE("GroupSecretTeamLogic", "ToBattle");
    const auto realm = Instance().SecretInfo();
    const auto defender = Instance().Defender();
    // Either may have gone from the holders while the window was open.
    if (!realm || !defender)
    {
        return UIMsgTips::Show(TextKey::RealmIsGone);
    }
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm->cfgId);
    // The keys are checked last, and only for a realm with a row in the table; without one nothing
    // happens.
    if (resource && GroupSecretLogic::CheckIfEnoughRobKey(*realm))
    {
        GroupSecretEmBattleHelper::ShowBattleView(resource->copyId, defender);
    }
}

void GroupSecretTeamLogic::ChangeTeam()
{
    // Unlike ToBattle this gives no tip: without a defender the call does nothing.
    if (const auto defender = Instance().Defender())
    {
        GroupSecretEmBattleHelper::ShowChangeTeamView(Instance().secretId, defender);
    }
}
