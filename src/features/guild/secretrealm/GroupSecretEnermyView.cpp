/*
 * Shows the realm held by GroupSecretEnermyLogic, either as defenders still to be beaten or as a
 * reward to collect. A redraw goes through UpdateView, which first has the logic take the newest
 * record and then fills in the countdown, the defenders, the yield and the land. While the screen
 * is shown, a sync of one of three record holders leads back there through FireData. When the
 * countdown runs out, the screen closes itself.
 */
#include "guild/secretrealm/GroupSecretEnermyView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretCD.h"
#include "guild/secretrealm/GroupSecretEnermyLogic.h"
#include "guild/secretrealm/GroupSecretFxController.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretKeys.h"
#include "guild/secretrealm/GroupSecretParts.h"
#include "guild/secretrealm/GroupSecretTeamLogic.h"
#include "net/DataSynHelper.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(GroupSecretEnermyView) {}

void GroupSecretEnermyView::OnBindViewElements()
{
    m_places = GroupSecretParts::AddPlaces(*Find("offset/TagViews/TagEnemy"), Id);
    GroupSecretKeys::BindTips(*Find("offset/Base"));
    OnClick("offset/Base/Btn_Close", [this] { Close(); });
    OnClick("offset/TagViews/TagEnemy/Display/again/Btn_again", [this] { ClickFindEvent(); });
    OnClick("offset/TagViews/TagReward/Rewards/Receive", [] { GroupSecretEnermyLogic::Instance().ClickRewardEvent(); });
}

void GroupSecretEnermyView::OnShowView()
{
    // The first drawing uses the records at hand. The subscription brings the later changes and is
    // kept in untilHidden, so it lasts as long as the showing.
    UpdateView();
    untilHidden += DataSynHelper::WhenSynced<SecretBaseInfoSynDataHolder, SecretTeamInfoSynDataHolder,
                                             UserGroupSecretBaseDataHolder>([] { GroupSecretEnermyLogic::FireData(); });
}

void GroupSecretEnermyView::UpdateView()
{
    GroupSecretEnermyLogic& logic = GroupSecretEnermyLogic::Instance();
    logic.SetViewData();
    // The copied pointer keeps this realm alive while it is drawn, even if the logic takes another
    // one meanwhile.
    const auto enemy = logic.SecretData();
    if (!enemy)
    {
        return;
    }
    const SecretBaseInfoSynData& realm = *enemy;
    Find("offset/TagViews/TagEnemy")->SetActive(!realm.isFinish);
    Find("offset/TagViews/TagReward")->SetActive(realm.isFinish);
    if (realm.isFinish)
    {
        // With all defenders beaten there is nobody left to challenge, so a team screen that is
        // still open goes away.
        UIManager::Instance().DestroyView(ViewID::UI_GroupSecretTeam);
    }
    GroupSecretKeys::ShowCount(*Find("offset/Base"));
    ShowTimeLeft(realm);
    ShowDefenders(realm.id);
    GroupSecretParts::ShowYield(*Find("offset/TagViews/TagEnemy/Display"), realm);
    GroupSecretParts::ShowLand(*Find("offset/Base"), realm);
}

void GroupSecretEnermyView::ShowTimeLeft(const SecretBaseInfoSynData& realm)
{
    auto* const time = Find<Label>("offset/TagViews/TagEnemy/Display/again/TimeEndDesc");
    auto* const countdown = time->Owner()->GetOrAdd<GroupSecretCD>();
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId);
    // A start time below 1 means that no limit runs. The old countdown has to be cancelled too, or
    // its next tick would write over the emptied label.
    if (realm.creatTime < 1)
    {
        countdown->CancelTimer();
        return time->SetText("");
    }
    if (!resource)
    {
        return;
    }
    // The label gets minutes and seconds: 125 seconds left become 2 and 5.
    const auto tick = [time](int32_t seconds)
    { time->SetText(FormatText(Text(TextKey::SearchTimeLeft), seconds / 60 % 60, seconds % 60)); };
    countdown->ResetCDTime(GroupSecretParts::SecondsLeft(resource->protectTime, realm.creatTime), tick,
                           [this] { OnTimeEndEvent(); });
}

void GroupSecretEnermyView::ShowDefenders(const std::string& realm) const
{
    const auto team = SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(realm);
    // The key of a place is also the defender's index in the team. Without a team record the
    // places are all hidden.
    for (const auto& [index, place] : m_places)
    {
        const auto defender = team ? team->At(index) : nullptr;
        place->SetActive(defender != nullptr);
        if (!defender)
        {
            continue;
        }
        UIUtility::Find(*place, "YiXiaoMie")->SetActive(defender->isBeat);
        UIUtility::Find(*place, "fx_tiaozhan")->SetActive(!defender->isBeat);
        UIUtility::Find(*place, "SpriteBack")->SetActive(!defender->isBeat);
        GroupSecretParts::ShowDefender(*place, defender);
        // Set anew at each redraw, because the handler carries copies of the realm's id and the
        // index, and another search changes the realm.
        UIUtility::SetClick(*place, "",
                            [realm, index = index] { GroupSecretTeamLogic::ShowEnemyTeamView(realm, index); });
    }
}

/// The search ends before the server is asked, so that nothing stays in the way if it finds none.
void GroupSecretEnermyView::ClickFindEvent() const
{
    Effect()->MatchStart(
        [effect = Ref(Effect())]
        {
            effect->MatchEnd();
            GroupSecretEnermyLogic::SendMatchEnemyRequest();
        });
}

void GroupSecretEnermyView::OnTimeEndEvent()
{
    UIManager::Instance().DestroyView(ViewID::UI_GroupSecretTeam); // of a defender whom he looks at
    Close();
    UIMsgTips::Show(TextKey::SearchTimeIsOver);
}

GroupSecretFxController* GroupSecretEnermyView::Effect() const
{
    return GroupSecretFxController::Of(*Find("offset/FxParent"));
}
