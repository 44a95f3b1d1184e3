#pragma once

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "items/ESpecialItemInfo.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace CopyService
{
class MsgCopyRequest;
class MsgCopyResponse;
enum EResultType : int;
} // namespace CopyService

// What the requests around levels and chapters share. Campaign.cpp answers those for battles.

namespace localserver
{
class Player;
struct Deed;

/// Refuses the request for an unknown level or chapter.
std::shared_ptr<const CopyCfg> LevelOf(const Player& player, int32_t id);
std::shared_ptr<const WorldMapCfg> ChapterOf(const Player& player, int32_t id);

/// Zeros for a level or a chapter where the player has done nothing yet.
TagCopyLevelRecord LevelRecordOf(const Player& player, int32_t level);
void SetLevelRecord(Player& player, const TagCopyLevelRecord& record);
MapRecord MapRecordOf(const Player& player, int32_t chapter);
void SetMapRecord(Player& player, const MapRecord& record);
/// That count for the chapter's boxes: those of its bosses.
int32_t StarsIn(const Player& player, const WorldMapCfg& chapter);

/// Whether the player may fight there.
bool IsLevelOpen(const Player& player, const CopyCfg& level);

/// Whether another service pays for wins there, with a report of its own. Clients report them here as well.
bool IsPaidByItsOwnService(const Player& player, const CopyCfg& level);

/// How often the deed passes a level of this type, a CopyType: once for a win, and each time of a sweep.
int64_t PassesIn(int32_t levelType, const Player& player, const Deed& deed);

/// What a win brings.
struct Spoils
{
    std::vector<TagItemInfo> items;
    ESpecialItemInfo currencies;
};
/// The first one brings more, and so do the hours of double drops: the moment says whether it is one of them.
Spoils SpoilsOf(const Player& player, const CopyCfg& level, bool isFirstWin, int64_t moment);
void GiveSpoils(Player& player, const Spoils& spoils);
/// "801001,2", as the campaign's replies write it.
std::string Write(const TagItemInfo& item);

/// Everything that takes no battle (CampaignRewards.cpp).
CopyService::EResultType GiveReward(Player& player, const CopyService::MsgCopyRequest& request,
                                    CopyService::MsgCopyResponse& reply);
} // namespace localserver
