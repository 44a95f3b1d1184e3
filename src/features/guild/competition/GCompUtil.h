#pragma once

#include "guild/competition/GCompTypes.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct ActivityCfgGoods;
struct EmbattlePositionInfo;
struct GCompMatchData;
struct GCompMixRankSyn;
struct GCompPersonalRecord;
struct GCompTeamInfo;

namespace engine
{
class Button;
class SceneObject;
class Texture;
} // namespace engine

/// What the competition's lists are made of: UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_GuessItem, Id)
namespace GCompTemplate
{
inline constexpr const char* Part_AuditionItem = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_AuditionItem.prefab";
inline constexpr const char* Part_TeamItem = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_TeamItem.prefab";
inline constexpr const char* Part_OnLineItem = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_OnLineItem.prefab";
inline constexpr const char* Part_LiveItems = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_LiveItems.prefab";
inline constexpr const char* Part_GCRewardItem = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_GCRewardItem.prefab";
inline constexpr const char* Part_RewardLeft = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_RewardLeft.prefab";
inline constexpr const char* Part_GCRankItem = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_GCRankItem.prefab";
inline constexpr const char* Part_GuessItem = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_GuessItem.prefab";
inline constexpr const char* Part_PersonalRank = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_PersonalRank.prefab";
inline constexpr const char* Part_MatchItem = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_MatchItem.prefab";
inline constexpr const char* Part_PrepareLiveItem =
    "Assets/Prefab/UI/MainCity/GroupCompetition/Part_PrepareLiveItem.prefab";
/// By this name lists of reports find their rows again.
inline constexpr const char* liveMsg = "liveMsg";
} // namespace GCompTemplate

/// An inclusive range of ranks.
struct RankFromTo
{
    int32_t from = 0;
    int32_t to = 0;
};

/// What the screens of competition and match day share.
namespace GCompUtil
{
// --- what a status is called and how it looks; empty where it has none

std::string GetStageDesc(GCompEventsStatus status);
std::string GetStageSpriteName(GCompEventsStatus status);
/// In front of a countdown.
std::string GetTimeDescHead(GCompEventsStatus status);
/// Of a match that is watched.
std::string GetLivePlaybackDesc(GCompEventsStatus status);

/// Until the day's next status begins; never below 0.
int64_t GetStatusLeftSeconds();

/// From the preparation to the end.
bool MatchInActiveStatus(GCompEventsStatus status);
/// A guild without an opponent.
bool IsAutoPromotion(const GCompMatchData* match);

// --- rewards and ranks

std::string GetTitleByRewardType(GCompRewardType type);
/// "2_100;1001_3"; pieces that say nothing are left out.
std::vector<ActivityCfgGoods> CfgRewardToGoods(std::string_view text);
/// "4-10" or "1".
RankFromTo ConvertRanking(std::string_view text);
/// Of a member who leads the guild, or helps him.
std::string GetGroupPositionName(int32_t position);
/// The marks of the first three, in two sizes; empty for others.
std::string RankTop3SpriteName(int32_t rank);
std::string RankTop3SpriteName2(int32_t rank);

// --- lineups

/// As it is stored, or none.
std::shared_ptr<EmbattlePositionInfo> GetGCompPositionInfo();
/// That of the campaign, or none.
std::shared_ptr<EmbattlePositionInfo> GetCopyEmbattlePositionInfo();
/// The main role alone.
std::shared_ptr<EmbattlePositionInfo> GetDefaultPositionInfo();
bool HasEmbattleInfo(const EmbattlePositionInfo* lineup);
/// The player as a member of a team. Without a stored lineup he is alone.
std::shared_ptr<GCompTeamInfo> EmbattleToTeamInfo(bool isLeader);

// --- stand-ins for what the server hasn't told

std::shared_ptr<GCompPersonalRecord> GetDefaulMvp();
/// The player, who has done nothing yet.
std::shared_ptr<GCompMixRankSyn> GetMyRankSyn();

// --- widgets

/// The default portrait for an id that nobody knows.
engine::Texture* LoadPlayerHeadIcon(const std::string& imageId);
engine::Texture* LoadDefaultPlayerHeadIcon();
/// A grey button may still hear clicks, to tell why it is grey.
void GrayAndDisableBoxCollider(engine::Button* button, bool isGray, bool hearsClicks);
/// The block of the main screen's button keeps itself up to date from now on.
void AddComponent(engine::SceneObject& block);
} // namespace GCompUtil
