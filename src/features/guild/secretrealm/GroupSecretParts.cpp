/*
 * Fills the pieces that several realm screens share: the defenders' places, the progress panel,
 * the land and the yield. Callers pass the scene object that holds the piece, and child paths
 * below it are looked up at each call, so nothing is stored here. Facts about a particular realm
 * come from its record, while name, pictures and duration come from the resource table under
 * cfgId. When that table row is missing, the parts that need it are left as they were.
 */
#include "guild/secretrealm/GroupSecretParts.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretCD.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <utility>

using engine::SceneObject;
using UIUtility::Find;
using UIUtility::SetText;

int32_t GroupSecretParts::SecondsLeft(int32_t minutes, int64_t since)
{
    // For 60 minutes and a stamp 600,000 milliseconds old, 600 seconds have passed and 3600 - 600
    // = 3000 are left. The product is taken in 64 bits so that many minutes can't overflow, and
    // the clamp turns an overdue realm into 0.
    const int64_t passed = TimeUtil::getTimeSpanToNow(since) / TimeUtil::ONE_SECOND_MILLIS;
    return static_cast<int32_t>(std::clamp<int64_t>(int64_t{minutes} * 60 - passed, 0, INT32_MAX));
}

GroupSecretParts::Places GroupSecretParts::AddPlaces(SceneObject& page, ViewID view)
{
    Places places;
    for (const auto& [index, point] :
         {std::pair{groupSecret::MAIN, "MidPoint"}, std::pair{groupSecret::LEFT, "LeftPoint"},
          std::pair{groupSecret::RIGHT, "RightPoint"}})
    {
        SceneObject* const place = UIPoolManager::Instance().GetUITemplate(GroupSecretUtil::dropHeadPath, view);
        UIUtility::AddChildToTarget(Find(page, point), place);
        // Places start with the drop animation off; it is switched on separately when a head is to
        // fall.
        GroupSecretUtil::UpdateDropHeadAnimatorStatus(*place, false);
        places[index] = place;
    }
    return places;
}

void GroupSecretParts::ShowDefender(SceneObject& place, const SecretTeamInfoSynData::Defender& defender)
{
    // A place is used again for other defenders, so all three nodes are set each time: the head
    // for somebody, the bottom and the arrow for nobody.
    Find(place, "SpriteBack/PointMid")->SetActive(defender != nullptr);
    Find(place, "SpriteBack/SpirteBottom")->SetActive(!defender);
    Find(place, "Arrow")->SetActive(!defender);
    if (!defender)
    {
        return;
    }
    engine::Texture* const head = GroupSecretUtil::LoadHeadIcon(defender->teamInfo.headImageId);
    // The template holds the head twice, and both copies need the same picture.
    for (const char* const path : {"SpriteBack/PointMid/1/SpriteFont/head", "SpriteBack/PointMid/2/SpriteFont/head"})
    {
        Find<engine::Picture>(place, path)->SetMainTexture(head);
    }
}

void GroupSecretParts::ShowProgress(SceneObject& panel, const SecretBaseInfoSynData& realm, int32_t defenders,
                                    std::function<void()> onFinished)
{
    constexpr int32_t Hundredths = 100;

    SetText(panel, "CurResNum", std::to_string(defenders));
    // The addition is kept in hundredths of a percent and the division drops the rest: 1550 reads
    // "15%".
    SetText(panel, "SpeedNum", FormatText("{0}%", realm.additionPct / Hundredths));
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId);
    // Without the row there is no duration, so no countdown starts and onFinished isn't called.
    if (!resource)
    {
        return;
    }
    GroupSecretUtil::ChooseIconWithResourceCfg(*Find<engine::Sprite>(panel, "CurResSprite"), *resource);
    GroupSecretUtil::ChooseIconWithResourceCfg(*Find<engine::Sprite>(panel, "SpeedSprite"), *resource);

    auto* const time = Find<engine::Label>(panel, "TimeEndDesc");
    // 3725 seconds are split into 1 hour, 2 minutes and 5 seconds.
    const auto tick = [time](int32_t seconds)
    { time->SetText(FormatText(Text(TextKey::RealmTimeLeft), seconds / 3600 % 24, seconds / 60 % 60, seconds % 60)); };
    // The callback is moved into the closure because the countdown ends long after this function
    // has returned.
    const auto end = [time, onFinished = std::move(onFinished)]
    {
        time->SetText(Text(TextKey::RealmIsFinished));
        if (onFinished)
        {
            onFinished();
        }
    };
    // Refilling the panel reuses the countdown on the label, so two of them never write to the
    // same text.
    time->Owner()->GetOrAdd<GroupSecretCD>()->ResetCDTime(SecondsLeft(resource->needTime, realm.creatTime), tick, end);
}

void GroupSecretParts::ShowLand(SceneObject& base, const SecretBaseInfoSynData& realm)
{
    if (const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId))
    {
        UITextureExtension::LoadTexture(Find<engine::Picture>(base, "BG"), resource->bg);
        SetText(base, "Title/Label", resource->name);
    }
}

void GroupSecretParts::ShowYield(SceneObject& display, const SecretBaseInfoSynData& realm)
{
    SetText(display, "Resources/num", std::to_string(realm.getRes));
    SetText(display, "Gold/num", std::to_string(realm.dropDiamond));
    SetText(display, "GroupExp/num", std::to_string(realm.getGE));
    SetText(display, "GroupRes/num", std::to_string(realm.getGS));
    // The amounts above come from the record alone. Only the resource's picture needs the table,
    // since which item a realm yields depends on its kind.
    if (const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId))
    {
        GameUtil::LoadItemIcon(Find<engine::Picture>(display, "Resources/pic"), std::to_string(resource->reward));
    }
}
