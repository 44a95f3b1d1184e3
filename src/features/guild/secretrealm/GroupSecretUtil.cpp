/*
 * Works out prices, hero limits, icons and texts for the realms' screens from the config tables,
 * the player's records and the clock. The functions keep no state between calls, so a result holds
 * only as long as the data behind it. A missing table row mostly gives 0, a null pointer or an
 * unchanged sprite. LowestHeroLevel is the one limit that both the filter and the count of free
 * heroes go by.
 */
#include "guild/secretrealm/GroupSecretUtil.h"

#include "core/SoundManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretTables.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/TagItemInfo.h"
#include "playerdata/UserGroupDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "tables/CellParsers.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "ui/SpriteUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <utility>

namespace GroupSecretUtil
{

// --- prices

int32_t MatchOneItem(std::string_view ladder, int32_t count)
{
    const std::vector<std::string_view> steps = SplitCell(ladder, ',');
    // A negative count has to be caught here: turned into size_t below, it would be huge and pick
    // the last price.
    if (count < 0 || steps.empty())
    {
        return 0;
    }
    // With "10,20,50" a count of 1 gives 20, while 3 or 7 is cut to place 2 and gives 50.
    return ParseInt(steps[std::min<size_t>(count, steps.size() - 1)]);
}

int32_t CalMatchEnemyCost()
{
    const auto rules = GroupSecretBaseCfgHelper::Instance().GetOnlyOneCfg();
    const auto& player = UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData();
    // The price follows matchTimes in the player's record, and is 0 while the rules are missing.
    return rules ? rules->CalMatchPriceByCount(player.matchTimes) : 0;
}

// --- heroes

int32_t LowestHeroLevel()
{
    const auto rules = GroupSecretBaseCfgHelper::Instance().GetOnlyOneCfg();
    return rules ? rules->heroLvLimit : 0;
}

void FilerHeroList(std::vector<std::shared_ptr<tagRoleData>>& heroes)
{
    // The limit is read once for the whole list. A hero exactly at the limit stays. Each pointer
    // in the list must be set.
    std::erase_if(heroes, [lowest = LowestHeroLevel()](const auto& hero) { return hero->Level() < lowest; });
}

int32_t GetLessHeroCount()
{
    const auto& defenders = UserGroupSecretTeamDataHolder::Instance().GetTeamData().defendHeroList;
    // The test for an empty list keeps busy from becoming -1, which would add a hero. With 10 from
    // GetHeroCount and a list of 4, busy is 3 and 7 are left.
    const int32_t busy = defenders.empty() ? 0 : static_cast<int32_t>(defenders.size()) - 1; // the main role is free
    return GameData::Instance().GetHeroCount(LowestHeroLevel()) - busy;
}

int32_t GetPower(const SecretTeamInfoSynData* team)
{
    // Both a null team and an empty MAIN place give 0.
    const auto owner = team ? team->At(groupSecret::MAIN) : nullptr;
    return owner ? owner->teamInfo.defendFighting : 0;
}

// --- realms

Resource GetCfgByResTypeAndGrid(GroupSecretResType resType, GroupSecretResGrid grid)
{
    const auto rows = GroupSecretResourceCfgHelper::Instance().GetAllCfg();
    // Type and grid must both match; the table keeps them as plain numbers, hence the casts. The
    // first match wins.
    const auto row = std::ranges::find_if(rows,
                                          [&](const Resource& resource) {
                                              return resource->resType == static_cast<int32_t>(resType) &&
                                                     resource->gridId == static_cast<int32_t>(grid);
                                          });
    return row == rows.end() ? nullptr : *row;
}

GroupSecretLevelGetResCfg::Pointer GetLevelGetResCfg(const GroupSecretResourceCfg& resource)
{
    const int32_t level = GameData::MainRole()->Level();
    GroupSecretLevelGetResCfg::Pointer reached;
    // The last fitting row wins, without comparing levels, so the rows of a group must stand in
    // rising order. With rows for 1, 20 and 40, a main role at level 25 gets the row for 20.
    for (const auto& row : GroupSecretLevelGetResCfg::Values())
    {
        if (row->levelGroupId == resource.levelGroupId && row->level <= level)
        {
            reached = row;
        }
    }
    return reached;
}

void ChooseIcon(engine::Sprite& sprite, const SecretBaseInfoSynData& realm)
{
    // The main page has its icon in a table of its own. Where the row is missing, the sprite keeps
    // the name it has.
    if (realm.ViewType() != GroupSecretViewType::Main)
    {
        if (const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId))
        {
            ChooseIconWithResourceCfg(sprite, *resource);
        }
    }
    else if (const auto main = GroupSecretMainViewCfgHelper::Instance().GetOnlyOneCfg())
    {
        sprite.SetSpriteName(main->icon);
    }
}

void ChooseIconWithResourceCfg(engine::Sprite& sprite, const GroupSecretResourceCfg& resource)
{
    sprite.SetSpriteName(resource.icon);
}

int32_t SortData(const SecretBaseInfoSynData& a, const SecretBaseInfoSynData& b)
{
    if (a.ViewType() != b.ViewType())
    {
        return a.ViewType() < b.ViewType() ? -1 : 1;
    }
    // A time of 200 comes before 100 and gives -1; equal times give 0. A sort must ask whether the
    // result is below 0, since -1 and 1 both count as true.
    return a.creatTime == b.creatTime ? 0 : a.creatTime > b.creatTime ? -1 : 1;
}

// --- what is shown

std::string GetTimeStr(int64_t seconds)
{
    constexpr int64_t Day = TimeUtil::ONE_DAY_MILLIS / TimeUtil::ONE_SECOND_MILLIS;
    // 90061 seconds are a day, an hour, a minute and a second; the remainder 3661 drops the day.
    return TimeUtil::GetCDTime(seconds % Day);
}

std::string GetTips()
{
    constexpr int32_t MostPurchases = 12;

    const auto rules = GroupSecretBaseCfgHelper::Instance().GetOnlyOneCfg();
    const auto& player = UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData();
    const int32_t limit = rules ? rules->keyRecoveryLimit : 0;
    const LocalTime time = TimeUtil::GetDateByStamp(engine::Clock::NowMilliseconds());
    const std::string now = FormatText("{0:D2}:{1:D2}:{2:D2}", time.hour, time.minute, time.second);
    const std::string bought = FormatText("{0}/{1}", player.buyKeyTimes, MostPurchases);
    // Without rules the limit is 0, so a player with 0 keys also counts as full. Returning here
    // keeps the number of missing keys below from going negative.
    if (player.keyCount >= limit)
    {
        return FormatText(GroupSecretBaseCfg::TipsFull(), now, bought);
    }
    const int32_t period = PublicDataCfgHelper::Instance().GetPublicDataValueById(PublicData::SECRET_REVERT_TIME);
    const int64_t since = TimeUtil::getTimeSpanToNow(player.lastRecoveryTime) / TimeUtil::ONE_SECOND_MILLIS;
    // The period is in minutes. With a period of 30 and 600 seconds gone, 1200 are left. It stays
    // at 0 when the period is over but lastRecoveryTime hasn't moved on yet.
    const int64_t next = std::max<int64_t>(0, int64_t{period} * 60 - since);
    // The next key is already in the first part, hence the -1. With 7 of 10 keys and 1200 seconds
    // to the next, two more periods of 1800 make 4800.
    const int64_t full = std::max<int64_t>(0, next + int64_t{limit - player.keyCount - 1} * period * 60);
    return FormatText(GroupSecretBaseCfg::TipsUnFull(), now, bought, GetTimeStr(next), GetTimeStr(full),
                      FormatText(Text(TextKey::MinutesForKey), period));
}

bool CheckIfInGroup()
{
    return UserGroupDataHolder::Instance().hasGroup();
}

void UpdateDropHeadAnimatorStatus(engine::SceneObject& dropHead, bool isOn)
{
    const engine::SceneObject* const head = dropHead.FindChild("SpriteBack/PointMid");
    if (!head)
    {
        // Without the head nothing moves and no sound is played.
        return;
    }
    for (engine::Tween* const fall : engine::Tween::Of(*head))
    {
        if (isOn)
        {
            // Put back to the start first, so that a head that has already fallen falls again.
            fall->ResetToStart();
            fall->PlayForward();
        }
        else
        {
            // The end of the tween is where the head rests; disabled, it stays there.
            fall->JumpToEnd();
            fall->SetEnabled(false);
        }
    }
    // Outside the loop, so the sound comes once however many tweens the head has.
    if (isOn)
    {
        SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_GroupSecret_01.mp3");
    }
}

void ShowRewardNumbers(const SecretBaseInfoSynData& realm, std::function<void()> onClose)
{
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId);
    // A realm without a row asks for its rewards with 0 in place of the table's reward.
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, realm.Rewards(resource ? resource->reward : 0),
                                    {.isButtonShow = true, .btnClick = std::move(onClose), .clickShowTip = true});
}

engine::Texture* LoadHeadIcon(const std::string& imageId)
{
    return SpriteUtil::GetHeadImageTexture(imageId);
}

std::string GetTowerHeroItemPath()
{
    return "Assets/Prefab/UI/MainCity/Tower/UI_TowerHeroItem.prefab";
}

} // namespace GroupSecretUtil
