/*
 * Helpers that the competition's windows share. One group turns statuses, reward types, ranks and
 * table cells into texts, sprite names and numbers. Another builds records about the player, such
 * as the team made from the stored lineup, from the game data in memory. The rest loads portraits
 * and adjusts buttons and scene objects. Nothing is kept here between calls, but the functions
 * about the player need the main role to be there already.
 */
#include "guild/competition/GCompUtil.h"

#include "activity/ActivityUtil.h"
#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMainIcon.h"
#include "guild/competition/GCompRecords.h"
#include "guild/matchday/GCompMixRank.h"
#include "guild/matchday/GCompTeamRecords.h"
#include "lineup/ArmyInfoHelper.h"
#include "lineup/EmbattleFormationLogic.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/UserGroupDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tables/CellParsers.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/setting/HeadCfgHelper.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <optional>

using NSGameData::GameData;

namespace
{

// Stands in for portraits whose id has no row in the head table.
constexpr std::string_view DefaultPortrait = "10001";

// What the screens say and draw for one status. An optional key without a value means that nothing
// is written there.
struct StatusLook
{
    TextKey stage;
    std::string_view stageSprite;
    std::optional<TextKey> countdown;
    std::optional<TextKey> live;
};

// One place decides the whole look, so the four getters below can't disagree about a status.
// Preparation and rest count down to a start, both kinds of events to an end.
StatusLook LookOf(GCompEventsStatus status)
{
    switch (status)
    {
    case GCompEventsStatus::Prepare:
        return {TextKey::PreparationPhase, "", TextKey::TimeToStart, TextKey::PreparingCompetition};
    case GCompEventsStatus::TeamEvents:
        return {TextKey::TeamEvents, "GSGroupStage", TextKey::TimeToEnd, TextKey::TeamEventsAreRunning};
    case GCompEventsStatus::Rest:
        return {TextKey::RestPhase, "GSRest", TextKey::TimeToStart, TextKey::RestIsRunning};
    case GCompEventsStatus::PersonalEvents:
        return {TextKey::PersonalEvents, "GSHeroStage", TextKey::TimeToEnd, TextKey::PersonalEventsAreRunning};
    // Nothing follows a finished match, so it has no countdown, and both of its texts are the
    // same.
    case GCompEventsStatus::Finish:
        return {TextKey::CompetitionIsOver, "", std::nullopt, TextKey::CompetitionIsOver};
    // None lands here: the stage is still named, but there is neither a countdown nor a live text.
    default:
        return {TextKey::PreparingCompetition, "", std::nullopt, std::nullopt};
    }
}

std::string TextOrNothing(std::optional<TextKey> key)
{
    return key ? Text(*key) : std::string();
}

// The id is passed in, so the copy carries the one the lineup uses for this place.
std::shared_ptr<ArmyHeroSimple> Describe(const tagRoleData& role, const std::string& id)
{
    auto hero = std::make_shared<ArmyHeroSimple>();
    hero->id = id;
    hero->modeId = role.ModelID();
    hero->level = role.Level();
    hero->starLevel = role.StarLevel();
    hero->qualityId = role.QualityId();
    return hero;
}

} // namespace

GCompBattleResult ToGCompBattleResult(groupCompetition::GCBattleResult result)
{
    switch (result)
    {
    case groupCompetition::WIN:
        return GCompBattleResult::Win;
    case groupCompetition::LOSE:
        return GCompBattleResult::Lose;
    case groupCompetition::DRAW:
        return GCompBattleResult::Draw;
    // A result that is not yet decided becomes NotStart. Fighting never comes out of this
    // conversion, so whoever needs it has to find it out by other means.
    default:
        return GCompBattleResult::NotStart;
    }
}

namespace GCompUtil
{

std::string GetStageDesc(GCompEventsStatus status)
{
    return Text(LookOf(status).stage);
}

std::string GetStageSpriteName(GCompEventsStatus status)
{
    return std::string(LookOf(status).stageSprite);
}

std::string GetTimeDescHead(GCompEventsStatus status)
{
    return TextOrNothing(LookOf(status).countdown);
}

std::string GetLivePlaybackDesc(GCompEventsStatus status)
{
    return TextOrNothing(LookOf(status).live);
}

int64_t GetStatusLeftSeconds()
{
    const int64_t left = GCompHolderVisitor::GetBaseInfoSyn()->endTime - TimeUtil::GetServerTime();
    // Both times are in milliseconds. A moment already past gives 0 instead of a negative number,
    // and parts of a second are dropped: 1999 ms left are 1 second.
    return std::max<int64_t>(left, 0) / TimeUtil::ONE_SECOND_MILLIS;
}

bool MatchInActiveStatus(GCompEventsStatus status)
{
    // The rest between the events counts as active too.
    return status != GCompEventsStatus::None && status != GCompEventsStatus::Finish;
}

bool IsAutoPromotion(const GCompMatchData* match)
{
    // A side with an empty id has no guild, so there is nobody to fight. Without a match the
    // answer is false.
    return match && (match->groupA->groupId.empty() || match->groupB->groupId.empty());
}

std::string GetTitleByRewardType(GCompRewardType type)
{
    switch (type)
    {
    case GCompRewardType::Score:
        return Text(TextKey::ScoreReward);
    case GCompRewardType::ContinueWin:
        return Text(TextKey::WinStreakReward);
    case GCompRewardType::Kill:
        return Text(TextKey::KillReward);
    case GCompRewardType::GroupRank:
        return Text(TextKey::GuildRankReward);
    case GCompRewardType::Champion:
        return Text(TextKey::ChampionReward);
    }
    return {};
}

// Goods are parted by semicolons, id and count by an underscore: "2_100;1001_3" gives 100 of item
// 2 and 3 of item 1001.
std::vector<ActivityCfgGoods> CfgRewardToGoods(std::string_view text)
{
    std::vector<ActivityCfgGoods> goods;
    for (const std::string_view piece : SplitCell(text, ';'))
    {
        const auto parts = SplitCell(piece, '_');
        // A piece without a count, such as "2", is left out, and so would be an empty one after a
        // last semicolon.
        if (parts.size() >= 2)
        {
            goods.push_back({ParseInt(parts[0]), ParseInt(parts[1])});
        }
    }
    return goods;
}

// "4-10" gives 4 and 10. A lone "5" gives 5 and 5, and it is by these equal ends that
// GCompRewardItem tells a single rank from a range.
RankFromTo ConvertRanking(std::string_view text)
{
    const auto parts = SplitCell(text, '-');
    const int32_t from = parts.empty() ? 0 : ParseInt(parts[0]);
    return {from, parts.size() > 1 ? ParseInt(parts[1]) : from};
}

std::string GetGroupPositionName(int32_t position)
{
    // The names are texts in the string table, with the position in their key: position 3 looks up
    // "Guild_pos_3".
    return ChineseCfgHelper::Instance().GetString(FormatText("Guild_pos_{0}", {position}));
}

std::string RankTop3SpriteName(int32_t rank)
{
    constexpr const char* names[] = {"font_1st", "font_2nd", "font_3rd"};
    // Ranks count from 1 and the array from 0, so rank 2 takes names[1], "font_2nd". The check
    // comes first and keeps 0 or 4 from reading outside the array.
    return rank >= 1 && rank <= 3 ? names[rank - 1] : "";
}

std::string RankTop3SpriteName2(int32_t rank)
{
    // For sprites that are named by the bare number, "1" to "3"; other ranks get an empty name.
    return rank >= 1 && rank <= 3 ? std::to_string(rank) : "";
}

std::shared_ptr<EmbattlePositionInfo> GetGCompPositionInfo()
{
    return GameData::Instance().GetEmbattlePositionInfo(BattleCommon::GroupCompetition,
                                                        std::string(EmBattlePositionKey::posGroupCompetition));
}

std::shared_ptr<EmbattlePositionInfo> GetCopyEmbattlePositionInfo()
{
    return GameData::Instance().GetEmbattlePositionInfo(BattleCommon::Normal,
                                                        std::string(EmBattlePositionKey::posCopy));
}

// The player alone, at position 0. It is a new object each time, so changing it doesn't touch the
// stored lineup.
std::shared_ptr<EmbattlePositionInfo> GetDefaultPositionInfo()
{
    auto lineup = std::make_shared<EmbattlePositionInfo>();
    lineup->pos.push_back({GameData::MainRole()->UUID(), 0});
    return lineup;
}

bool HasEmbattleInfo(const EmbattlePositionInfo* lineup)
{
    // A lineup that exists but has nobody in it counts as none.
    return lineup && !lineup->pos.empty();
}

// Describes the player's own team from local data: names and portrait first, then whoever stands
// in the lineup, then the magic. The team starts with the result NONE.
std::shared_ptr<GCompTeamInfo> EmbattleToTeamInfo(bool isLeader)
{
    const tagPlayerData& self = *GameData::MainRole();
    auto army = std::make_shared<ArmyInfoSimple>();
    army->playerName = self.Name();
    army->playerHeadImage = self.HeadImage();
    army->groupName = UserGroupDataHolder::Instance().GetGroupName();
    const auto stored = GetGCompPositionInfo();
    // With no competition lineup stored, the team consists of the player alone.
    const auto lineup = HasEmbattleInfo(stored.get()) ? stored : GetDefaultPositionInfo();
    for (const EmbattleHeroPosition& place : lineup->pos)
    {
        // The lineup mixes the player with the heroes and tells them apart by id alone; the player
        // goes into a field of its own.
        if (place.id == self.UUID())
        {
            army->player = Describe(self, place.id);
        }
        else if (const auto hero = GameData::Instance().GetHeroByUUId(place.id))
        {
            army->addHero(Describe(*hero, place.id));
        }
    }
    army->armyMagic = ArmyInfoHelper::buildMagic(self.GetMagic().get());
    return std::make_shared<GCompTeamInfo>(isLeader, std::move(army), groupCompetition::NONE);
}

// A record with nothing but a text in place of the name, so a screen can show it like a real one.
std::shared_ptr<GCompPersonalRecord> GetDefaulMvp()
{
    auto nobody = std::make_shared<GCompPersonalRecord>();
    nobody->name = Text(TextKey::NoBestPlayerYet);
    return nobody;
}

// Just id and name are filled in; the other fields keep their defaults.
std::shared_ptr<GCompMixRankSyn> GetMyRankSyn()
{
    auto self = std::make_shared<GCompMixRankSyn>();
    self->userId = GameData::MainRole()->UUID();
    self->userName = GameData::MainRole()->Name();
    return self;
}

engine::Texture* LoadPlayerHeadIcon(const std::string& imageId)
{
    auto portrait = HeadCfgHelper::GetHeadCfgByImageId(imageId);
    if (!portrait)
    {
        portrait = HeadCfgHelper::GetHeadCfgByImageId(DefaultPortrait);
    }
    // Null if even the default portrait has no row, so callers have to be ready for that.
    return portrait ? AssetManager::LoadRes<engine::Texture>(portrait->spriteName + ".png") : nullptr;
}

engine::Texture* LoadDefaultPlayerHeadIcon()
{
    return LoadPlayerHeadIcon(std::string(DefaultPortrait));
}

// Look and clicks are set apart from each other, so a gray button can still hear clicks, for
// example to explain why it is gray. Without a collider just the look changes.
void GrayAndDisableBoxCollider(engine::Button* button, bool isGray, bool hearsClicks)
{
    if (!button)
    {
        return;
    }
    GameUtil::GrayBtn(button, isGray);
    if (auto* const clickArea = button->Owner()->Get<engine::Collider>())
    {
        clickArea->SetEnabled(hearsClicks);
    }
}

void AddComponent(engine::SceneObject& block)
{
    // Can be called again for the same block: the icon there is used again, but InitComponent runs
    // each time.
    block.GetOrAdd<GCompMainIcon>()->InitComponent();
}

} // namespace GCompUtil
