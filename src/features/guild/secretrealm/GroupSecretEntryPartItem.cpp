/*
 * Draws one tile of the entry from a SecretBaseInfoDetail and answers taps on it. ShowItem keeps
 * the detail in curData, clears what the tile showed before and picks one of four groups; a tap
 * acts on the group that is visible. A gathering realm also gets its defenders, the moving ground
 * and a countdown in the Tips label. When the countdown ends or a reward has been shown, the entry
 * logic asks the server again and the tiles are redrawn.
 */
#include "guild/secretrealm/GroupSecretEntryPartItem.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretCD.h"
#include "guild/secretrealm/GroupSecretEntryAnimations.h"
#include "guild/secretrealm/GroupSecretEntryLogic.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretParts.h"
#include "guild/secretrealm/GroupSecretResLogic.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "navigation/RedPointManager.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(GroupSecretEntryPartItem) {}

namespace
{

// The groups of which one is shown.
constexpr std::string_view Locked = "NotOpen";
constexpr std::string_view Free = "Explore";
constexpr std::string_view Gathering = "InExploration";
constexpr std::string_view Finished = "Receive";

// Stays on tiles that are locked or free; ShowRealm replaces it with the realm's own ground.
constexpr const char* UnknownLand = "Assets/Textures/Group/GroupSecretNot.png";

} // namespace

// Has to run before the first ShowItem, because the drawing methods fetch both animations without
// adding them. The tap handlers are set once and read curData at the moment of the tap, so a
// redraw need not replace them.
void GroupSecretEntryPartItem::OnWake()
{
    SceneObject& tile = *Find(*Owner(), "Scroll View");
    Find(tile, "Background/Bgs")->GetOrAdd<GroupSecretEntryBgPlay>();
    Find(tile, Gathering)->GetOrAdd<GroupSecretEntryHeroPlay>();
    UIUtility::SetClick(tile, Locked,
                        [this] { UIMsgTips::Show(FormatText(Text(TextKey::RealmOpensAtVip), curData.vipOpenLevel)); });
    UIUtility::SetClick(tile, Free, [this] { GroupSecretResLogic::ShowResView(curData.curPos); });
    UIUtility::SetClick(tile, Gathering, [this] { GroupSecretLogic::ShowView(curData.secretData, false); });
    UIUtility::SetClick(tile, Finished, [this] { Collect(); });
}

void GroupSecretEntryPartItem::Disable() const
{
    // Adds the countdown if it is not there yet. ShowRestTime relies on that, as it fetches the
    // component without adding it.
    Find(*Owner(), "Scroll View/Tips")->GetOrAdd<GroupSecretCD>()->CancelTimer();
}

void GroupSecretEntryPartItem::EnableClickEvent(bool isEnabled) const
{
    // The mask is active while taps are off, hence the negation.
    Find(*Owner(), "Scroll View/mask")->SetActive(!isEnabled);
}

void GroupSecretEntryPartItem::Collect() const
{
    // The handler keeps its own pointer to the realm, because curData may hold something else when
    // the reply arrives. The entry is refreshed after the numbers have been shown.
    GroupSecretLogic::GainReward(
        curData.secretData->id, [realm = curData.secretData]
        { GroupSecretUtil::ShowRewardNumbers(*realm, GroupSecretEntryLogic::UpdateViewDataAndFire); });
}

/// Only those of this tile.
void GroupSecretEntryPartItem::ShowRedPoints() const
{
    const auto isLit = [](RedPointType type, const std::string& id)
    {
        // A missing node counts as unlit. The search point goes by the tile's position, the reward
        // point by the realm's id, so a tile without a realm has no reward point.
        const RedPointNode* const node = RedPointManager::Instance().GetRedPointNodeWithType(type);
        return node && node->IsShowWithId(id);
    };
    const bool isSearch = isLit(RedPointType::GROUP_SECRET_ADVENTURE, std::to_string(curData.curPos));
    const auto& realm = curData.secretData;
    Find(*Owner(), "Scroll View/HotPointSearch")->SetActive(isSearch);
    Find(*Owner(), "Scroll View/HotPointReward")
        ->SetActive(realm && isLit(RedPointType::GROUP_SECRET_RES_REWARD, realm->id));
}

// --- what it shows

void GroupSecretEntryPartItem::ShowItem(const SecretBaseInfoDetail& tile)
{
    curData = tile;
    // The countdown writes to the same label as the texts below, so the old one must end before
    // they are set.
    Disable();
    SetBackground(UnknownLand);
    const std::string nameless = FormatText(Text(TextKey::RealmPlace), tile.curPos);
    // Open tiles carry level 0 and pass this test at VIP 0 and above. A locked one shows the level
    // that it waits for.
    if (GameData::MainRole()->Vip() < tile.vipOpenLevel)
    {
        ShowState(Locked);
        SetTexts(nameless, FormatText(Text(TextKey::RealmOpensAtVip), tile.vipOpenLevel));
    }
    else if (tile.secretData)
    {
        ShowRealm(*tile.secretData);
    }
    else
    {
        ShowState(Free);
        SetTexts(nameless, Text(TextKey::TapToFindRealm));
    }
    for (const RedPointType type : {RedPointType::GROUP_SECRET_ADVENTURE, RedPointType::GROUP_SECRET_RES_REWARD})
    {
        RedPointManager::Instance().AddRedPointEvent(type, this, [this](const RedPointNode&) { ShowRedPoints(); });
    }
    // The events report later changes; this call draws the state of the moment.
    ShowRedPoints();
}

void GroupSecretEntryPartItem::ShowState(std::string_view state) const
{
    SceneObject& root = *Find(*Owner(), "Scroll View");
    for (const std::string_view each : {Locked, Free, Gathering, Finished})
    {
        Find(root, each)->SetActive(each == state);
    }
    // The ground goes back to its start unless the tile gathers. A tile that is redrawn while
    // gathering keeps its ground where it is, without a jump.
    if (state != Gathering)
    {
        Find(root, "Background/Bgs")->Get<GroupSecretEntryBgPlay>()->ResetPlayBg();
    }
}

void GroupSecretEntryPartItem::SetTexts(const std::string& title, const std::string& description) const
{
    UIUtility::SetText(*Owner(), "Scroll View/Title", title);
    UIUtility::SetText(*Owner(), "Scroll View/Tips", description);
}

void GroupSecretEntryPartItem::SetBackground(const std::string& texture) const
{
    for (SceneObject* const strip : Find(*Owner(), "Scroll View/Background/Bgs")->Children())
    {
        GameUtil::SetTextureAndAlphaMask(strip->Get<engine::Picture>(), texture);
    }
}

void GroupSecretEntryPartItem::ShowRealm(const Realm& realm) const
{
    // Not tested for null, because GetTiles leaves out realms that have no table entry.
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId);
    SetBackground(resource->runBg);
    ShowState(realm.isFinish ? Finished : Gathering);
    // The text about the reward stays for a finished realm. For a gathering one the countdown
    // takes over the same label.
    SetTexts(FormatText(Text(TextKey::RealmAtPlace), resource->name, curData.curPos), Text(TextKey::TapToTakeReward));
    if (!realm.isFinish)
    {
        ShowWalk(realm);
        // The extra second puts the refresh after the end of the gathering instead of right on its
        // edge: with 100 seconds left the countdown starts at 101.
        ShowRestTime(GroupSecretParts::SecondsLeft(resource->needTime, realm.creatTime) + 1);
    }
}

void GroupSecretEntryPartItem::ShowWalk(const Realm& realm) const
{
    SceneObject& root = *Find(*Owner(), "Scroll View");
    const engine::Ref ground = Find(root, "Background/Bgs")->Get<GroupSecretEntryBgPlay>();
    // The defenders are put in their slots before the walk starts, so that it begins with the
    // right team.
    InitDefenderInfo(realm);
    // Needed on a redraw in front of a chest too: the new start below ends the routine that would
    // have set the ground moving again.
    ground->StartPlayBg();
    Find(root, Gathering)
        ->Get<GroupSecretEntryHeroPlay>()
        ->StartPlayAnim(
            realm.cfgId, [ground] { ground->StartPlayBg(); }, [ground] { ground->StopPlayBg(); });
}

/// Whole days are shown as hours.
void GroupSecretEntryPartItem::ShowRestTime(int32_t seconds) const
{
    // 90061 seconds are shown as 25 hours, 1 minute and 1 second.
    const auto show = [label = Find<engine::Label>(*Owner(), "Scroll View/Tips")](int32_t left)
    { label->SetText(FormatText(Text(TextKey::RealmTileTimeLeft), left / 3600, left / 60 % 60, left % 60)); };
    Find(*Owner(), "Scroll View/Tips")
        ->Get<GroupSecretCD>()
        ->ResetCDTime(seconds, show, GroupSecretEntryLogic::UpdateViewDataAndFire);
}

/// A single one walks in the middle.
void GroupSecretEntryPartItem::InitDefenderInfo(const Realm& realm) const
{
    const auto team = SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(realm.id);
    std::vector<SecretTeamInfoSynData::Defender> row;
    // This order fills the slots from Hero_01 to Hero_03, so with a full team the main defender
    // takes the first.
    for (const int32_t index : {groupSecret::MAIN, groupSecret::LEFT, groupSecret::RIGHT})
    {
        row.push_back(team ? team->At(index) : nullptr);
    }
    // With the main defender alone, the row A, null, null becomes null, A, null. One who is in the
    // middle already is swapped with himself. An empty team has three nulls and skips this, since
    // there would be nobody to find.
    if (std::ranges::count(row, nullptr) == 2)
    {
        std::swap(*std::ranges::find_if(row, [](const auto& each) { return each != nullptr; }), row[1]);
    }
    for (size_t place = 0; place < row.size(); ++place)
    {
        SceneObject& slot = *Find(*Owner(), FormatText("Scroll View/InExploration/HeadTable/Hero_0{0}", place + 1));
        slot.SetActive(row[place] != nullptr);
        // Both pictures of a slot get the same head. An empty slot loses its texture, so no
        // earlier defender's face remains in it.
        for (const char* const icon : {"1/Hero_01/icon", "2/Hero_01/icon"})
        {
            Find<engine::Picture>(slot, icon)
                ->SetMainTexture(row[place] ? GroupSecretUtil::LoadHeadIcon(row[place]->teamInfo.headImageId)
                                            : nullptr);
        }
    }
}
