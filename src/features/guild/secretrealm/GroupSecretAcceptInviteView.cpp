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
#include "protocol/groupSecret/groupSecret.pb.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/UIExtensions.h"

COMPONENT_TYPE(GroupSecretAcceptInviteView) {}

void GroupSecretAcceptInviteView::OnBindViewElements()
{
    for (const auto& [index, point] : {std::pair{groupSecret::MAIN, "offset/TagDefen/MidPoint"},
                                       std::pair{groupSecret::LEFT, "offset/TagDefen/LeftPoint"},
                                       std::pair{groupSecret::RIGHT, "offset/TagDefen/RightPoint"}})
    {
        SceneObject* const place = GroupSecretParts::AddPlace(*Find(point), Id);
        UIUtility::SetClick(
            *place, "", [index = index] { GroupSecretAcceptInviteLogic::Instance().ShowTeamViewOrJoinSecret(index); });
        UIUtility::Find<Sprite>(*place, "SpriteBack/SpirteBottom/Sprite")->SetSpriteName("ZT_PaiZhu");
        m_places[index] = place;
    }
    GroupSecretKeys::BindTips(*Find("offset/Base"));
    OnClick("offset/Base/Btn_Close", [this] { Close(); });
}

void GroupSecretAcceptInviteView::OnShowView()
{
    UpdateView();
    untilHidden +=
        DataSynHelper::WhenSynced<SecretBaseInfoSynDataHolder, SecretTeamInfoSynDataHolder,
                                  UserGroupSecretBaseDataHolder>([] { GroupSecretAcceptInviteLogic::FireData(); });
}

void GroupSecretAcceptInviteView::UpdateView() const
{
    const GroupSecretAcceptInviteLogic& logic = GroupSecretAcceptInviteLogic::Instance();
    const auto realm = logic.SecretInfo();
    const auto team = logic.TeamInfo();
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
        defendCount += defender ? 1 : 0;
        containMe |= defender && GameData::IsMainRole(defender->teamInfo.userId);
    }
    GroupSecretParts::ShowProgress(*Find("offset/TagDefen/bg_topright"), *realm, defendCount);
    const auto rules = GroupSecretBaseCfgHelper::Instance().GetOnlyOneCfg();
    GroupSecretKeys::ShowCount(*Find("offset/Base"), rules ? rules->maxKeyLimit : 0);

    SceneObject& yield = *Find("offset/Base/Display");
    GroupSecretParts::ShowYield(yield, *realm);
    if (!containMe && realm->dropDiamond == 0)
    {
        UIUtility::SetText(yield, "Gold/num", "?"); // only its defenders know
    }
    if (const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm->cfgId))
    {
        UITextureExtension::LoadTexture(Find<Picture>("offset/Base/BG"), resource->bg);
        Find<Label>("offset/Base/Title/Label")->SetText(resource->name);
    }
}
