/*
 * Holds the chapters as the server sends them and works out what the player can do in each.
 * AdjustChapterOpen combines the chapter's record, its table row and the furthest dungeon from
 * MagicFamDataHolder.
 */
#include "unendingwar/MagicFamChapterDataHolder.h"

#include "playerdata/MagicFamDataHolder.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{

/// What follows from the furthest dungeon that the player has won.
MagicChapterState StateAfter(const std::string& furthest, const MagicChapterInfo& chapter, int32_t chapterId)
{
    using enum MagicChapterState;
    // For "203_2" this reads 203, that is chapter 2 and stage 3. A key that doesn't begin with a
    // number locks the chapter.
    const auto dungeon = TryParseInt(std::string_view(furthest).substr(0, furthest.find('_')));
    if (!dungeon)
    {
        return Locked;
    }
    const int32_t reached = *dungeon / 100;
    const int32_t stage = *dungeon % 10;
    if (reached > chapterId)
    {
        return CanSweep;
    }
    if (stage == UnendingWarLogic::LASTSTAGE())
    {
        // If the last stage of chapter 2 is won, chapter 2 can be swept, 3 can be challenged and 4
        // stays locked.
        return reached == chapterId ? CanSweep : reached + 1 == chapterId ? CanChallenge : Locked;
    }
    if (reached < chapterId)
    {
        return Locked;
    }
    // With stage 3 as the furthest and two stages finished today, the player can sweep; with three
    // finished, he must fight on.
    return stage > std::ssize(chapter.finishedStages) ? CanSweep : CanChallenge;
}

} // namespace

std::shared_ptr<const MagicChapterInfo> MagicFamChapterDataHolder::getChapterInfo(int32_t chapterId)
{
    const List& chapters = getAllData();
    const auto found = std::ranges::find(chapters, std::to_string(chapterId), &MagicChapterInfo::chapterId);
    // A chapter number above the count of records gives none, even if a record with that id
    // exists.
    return std::ssize(chapters) < chapterId || found == chapters.end() ? nullptr : *found;
}

MagicChapterState MagicFamChapterDataHolder::AdjustChapterOpen(int32_t chapterId)
{
    const List& chapters = getAllData();
    const std::string key = std::to_string(chapterId);
    const auto found = std::find_if(chapters.rbegin(), chapters.rend(),
                                    [&](const auto& chapter) { return chapter->chapterId == key; });
    if (found == chapters.rend())
    {
        return MagicChapterState::Locked;
    }
    const auto row = MagicChapterCfgCfgHelper::Instance().GetCfg(key);
    if (row && std::ssize((*found)->finishedStages) == row->dungeonCount)
    {
        return MagicChapterState::Done;
    }
    const auto player = MagicFamDataHolder::Instance().getFirstData();
    return !player || player->maxStageID.empty() ? MagicChapterState::CanChallenge
                                                 : StateAfter(player->maxStageID, **found, chapterId);
}
