/*
 * Draws the pages of a gathering and of a finished realm. A page is built on its root object,
 * where it sets its click handlers, and gets its realm later through UpdateData. That has to come
 * before UpdateView, the name, the background or a click, as they read the stored realm. Defenders
 * are looked up by the realm's id each time, so a redraw shows what the holder has now.
 */
#include "guild/secretrealm/GroupSecretTagPages.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretInviteLogic.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretMainView.h"
#include "guild/secretrealm/GroupSecretTeamLogic.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

using engine::SceneObject;
using UIUtility::Find;
using UIUtility::SetText;

static GroupSecretUtil::Resource ResourceOf(const SecretBaseInfoSynData& realm)
{
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId);
    if (!resource)
    {
        // Logged here, so the callers only need to leave out what they can't show.
        engine::Log::Error("no such secret realm: {}", realm.cfgId);
    }
    return resource;
}

GroupSecretTagView::GroupSecretTagView(SceneObject& root) : go(&root) {}

void GroupSecretTagView::Hide()
{
    if (go)
    {
        go->SetActive(false);
    }
}

std::string GroupSecretTagView::ViewName() const
{
    const auto resource = ResourceOf(*data);
    return resource ? resource->name : std::string();
}

std::string GroupSecretTagView::GetBg() const
{
    const auto resource = ResourceOf(*data);
    return resource ? resource->bg : std::string();
}

// --- a realm that gathers

GroupSecretTagDefen::GroupSecretTagDefen(SceneObject& root) : GroupSecretTagView(root)
{
    m_places = GroupSecretParts::AddPlaces(root, GroupSecretMainView::Id);
    for (const auto& [index, place] : m_places)
    {
        // Each handler keeps its own copy of the index; whether the place is taken is decided at
        // the click, not here.
        UIUtility::SetClick(*place, "", [this, index = index] { OpenPlace(index); });
    }
    Find(root, "zhanling")->SetActive(false);
    // Called on press and on release, so the plunder shows only while the background is held.
    engine::EventListener::Get(*Find(root, "Display/bg")).onPress = [this](SceneObject&, bool isPressed)
    { ShowPlunder(isPressed); };
}

SecretTeamInfoSynData::Defender GroupSecretTagDefen::DefenderAt(int32_t index) const
{
    const auto team = SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(data->id);
    return team ? team->At(index) : nullptr;
}

void GroupSecretTagDefen::OpenPlace(int32_t index) const
{
    // The owner isn't checked here: UpdateView hides free places from everybody else, so the
    // invitation is reached from his own realm.
    DefenderAt(index) ? GroupSecretTeamLogic::ShowTeamView(data->id, index)
                      : GroupSecretInviteLogic::ShowView(data->id);
}

/// Free places are the owner's alone: nobody else can invite.
void GroupSecretTagDefen::UpdateView()
{
    go->SetActive(true);
    if (!SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(data->id))
    {
        // Drawing goes on: with no team each place counts as free, so the owner sees them all and
        // others see none.
        engine::Log::Error("nobody is known to defend the secret realm {}", data->id);
    }
    const bool isMine = data->Owner() == GroupSecretOwner::Mine;
    int32_t defenders = 0;
    for (const auto& [index, place] : m_places)
    {
        const auto defender = DefenderAt(index);
        defenders += defender ? 1 : 0;
        place->SetActive(defender || isMine);
        Find<engine::Sprite>(*place, "SpriteBack/SpirteBottom/Sprite")
            ->SetSpriteName(isMine ? "ZT_YaoQing" : "ZT_PaiZhu");
        GroupSecretParts::ShowDefender(*place, defender);
    }
    // Comes after the loop, which has counted the defenders: three taken places give 3, free ones
    // add nothing.
    GroupSecretParts::ShowProgress(
        *Find(*go, "bg_topright"), *data, defenders,
        [] { GroupSecretLogic::GetMainViewInfoFromServer(GroupSecretLogic::UpdateViewDataAndFire); });
    GroupSecretParts::ShowYield(*Find(*go, "Display"), *data);
}

void GroupSecretTagDefen::ShowPlunder(bool isPressed) const
{
    SceneObject& message = *Find(*go, "Display/TagMessage");
    message.SetActive(isPressed);
    SetText(message, "tips", FormatText(Text(TextKey::PlunderedWithLosses), data->robTimes));
    SetText(message, "Resources/num", std::to_string(data->robRes));
    SetText(message, "GroupExp/num", std::to_string(data->robGE));
    SetText(message, "GroupRes/num", std::to_string(data->robGS));
    if (const auto resource = ResourceOf(*data))
    {
        GameUtil::LoadItemIcon(Find<engine::Picture>(message, "Resources/pic"), std::to_string(resource->reward));
    }
}

void GroupSecretTagDefen::Hide()
{
    // The animation is stopped while the page is still active, before the base class switches it
    // off.
    HeadDropAnimation(false);
    GroupSecretTagView::Hide();
}

/// The owner's.
void GroupSecretTagDefen::HeadDropAnimation(bool isOn)
{
    if (go)
    {
        // The places must include groupSecret::MAIN, as at throws for an index that isn't there.
        GroupSecretUtil::UpdateDropHeadAnimatorStatus(*m_places.at(groupSecret::MAIN), isOn);
    }
}

// --- a finished one

GroupSecretTagReward::GroupSecretTagReward(SceneObject& root) : GroupSecretTagView(root)
{
    UIUtility::SetClick(root, "Rewards/Receive", [this] { Collect(); });
}

void GroupSecretTagReward::UpdateView()
{
    go->SetActive(true);
}

void GroupSecretTagReward::Collect() const
{
    // Only the owner or a guild mate may collect; for Enemy or None the click does nothing.
    if (data->Owner() != GroupSecretOwner::Mine && data->Owner() != GroupSecretOwner::GroupMember)
    {
        return;
    }
    // Holds the realm itself and not the page, which may have been given another realm by the time
    // this runs.
    const auto show = [realm = data]
    {
        if (UserGroupDataHolder::Instance().GetGroupId() != realm->groupId)
        {
            // Only a notice: the reward is shown all the same.
            UIMsgTips::Show(TextKey::LeftGuildOfRealm);
        }
        GroupSecretUtil::ShowRewardNumbers(*realm, [] { UIManager::Instance().CloseView(GroupSecretMainView::Id); });
    };
    GroupSecretLogic::GainReward(data->id, show);
}
