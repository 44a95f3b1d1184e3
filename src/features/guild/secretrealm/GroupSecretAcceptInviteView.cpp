/*
 * Draws the realm of a guild mate who has invited the player: its places, progress, yield and
 * land. Taps on the places go to GroupSecretAcceptInviteLogic, which also supplies the records
 * that UpdateView draws. Redrawing runs through the logic's FireData, both when the view is shown
 * and after a sync of the three record holders it listens to.
 */
#include "guild/secretrealm/GroupSecretAcceptInviteView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretAcceptInviteLogic.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretKeys.h"
#include "guild/secretrealm/GroupSecretParts.h"
#include "guild/secretrealm/GroupSecretTables.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "ui/UIExtensions.h"

COMPONENT_TYPE(GroupSecretAcceptInviteView) {}

void GroupSecretAcceptInviteView::OnBindViewElements()
{
    m_places = GroupSecretParts::AddPlaces(*Find("offset/TagDefen"), Id);
    for (const auto& [index, place] : m_places)
    {
        UIUtility::SetClick(
            *place, "", [index = index] { GroupSecretAcceptInviteLogic::Instance().ShowTeamViewOrJoinSecret(index); });
        UIUtility::Find<Sprite>(*place, "SpriteBack/SpirteBottom/Sprite")->SetSpriteName("ZT_PaiZhu");
    }
    GroupSecretKeys::BindTips(*Find("offset/Base"));
    OnClick("offset/Base/Btn_Close", [this] { Close(); });
}

void GroupSecretAcceptInviteView::OnShowView()
{
    GroupSecretAcceptInviteLogic::FireData();
    untilHidden += DataSynHelper::WhenSynced<SecretBaseInfoSynDataHolder, SecretTeamInfoSynDataHolder,
                                             UserGroupSecretBaseDataHolder>(GroupSecretAcceptInviteLogic::FireData);
}

void GroupSecretAcceptInviteView::UpdateView() const
{
    const GroupSecretAcceptInviteLogic& logic = GroupSecretAcceptInviteLogic::Instance();
    const auto realm = logic.SecretInfo();
    const auto team = logic.TeamInfo();
    // If either record is missing, the last drawing stays as it was; the screen is neither cleared
    // nor closed.
    if (!realm || !team)
    {
        return;
    }
    int32_t defendCount = 0;
    bool containMe = false;
    for (const auto& [index, place] : m_places)
    {
        const auto defender = team->At(index);
        GroupSecretParts::ShowDefender(*place, defender);
        // Free places add nothing. With two defenders, one of them the player, the count ends at 2
        // and containMe is true, so the gold below stays readable.
        defendCount += defender ? 1 : 0;
        containMe |= defender && GameData::IsMainRole(defender->teamInfo.userId);
    }
    GroupSecretParts::ShowProgress(*Find("offset/TagDefen/bg_topright"), *realm, defendCount);
    const auto rules = GroupSecretBaseCfgHelper::Instance().GetOnlyOneCfg();
    GroupSecretKeys::ShowCount(*Find("offset/Base"), rules ? rules->maxKeyLimit : 0);

    SceneObject& yield = *Find("offset/Base/Display");
    GroupSecretParts::ShowYield(yield, *realm);
    // Comes after ShowYield, so that the question mark is what remains on the label.
    if (!containMe && realm->dropDiamond == 0)
    {
        UIUtility::SetText(yield, "Gold/num", "?"); // only its defenders know
    }
    GroupSecretParts::ShowLand(*Find("offset/Base"), *realm);
}
