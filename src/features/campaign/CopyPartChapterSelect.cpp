/*
 * Shows one chapter of the campaign as a list item with its name, stars, star box and lock.
 * ShowItem stores the chapter and starts the routine ShowSelectState, which first puts the item
 * into its locked state and then, for an open chapter, reveals it, with a timed fade of the lock
 * if it is new to this role. The routine reads curCfg and m_isSelected after its waits, so a
 * change of selection during the fade still takes effect.
 */
#include "campaign/CopyPartChapterSelect.h"

#include "campaign/CopyChapterBoxLogic.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/MapAnimationLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "engine/base/Preferences.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <fmt/format.h>

using engine::Label;
using UIUtility::Find;

namespace
{

constexpr const char* LOCK_BG_NAME = "ChapterNotUncok";
constexpr const char* SELECT_BG_NAME = "ChapterSelected";
constexpr const char* UNSELECT_BG_NAME = "ChapterClearance";

std::string SeenMark(const WorldMapCfg& chapter)
{
    // The role's id is part of the key, so each role has its own marks and sees the locks open for
    // itself.
    return GameData::MainRole()->UUID() + "_" + std::to_string(chapter.id);
}

} // namespace

COMPONENT_TYPE(CopyPartChapterSelect) {}

void CopyPartChapterSelect::OnWake()
{
    UIUtility::SetClick(*Owner(), "bg", [this] { MainCopyLogic::ClickChapterSelect(curCfg); });
    UIUtility::SetClick(*Owner(), "reward/box", [this] { CopyChapterBoxLogic::Show(curCfg); });
}

void CopyPartChapterSelect::ShowItem(const Chapter& chapter, bool isSelected)
{
    // Worked out before curCfg is overwritten below, or the comparison would always be true. While
    // the lock of the same chapter is opening, the routine is left to finish instead of starting
    // over.
    const bool isShown = m_showing.IsRunning() && chapter == curCfg; // its lock is opening
    curCfg = chapter;
    m_isSelected = isSelected;
    Find<Label>(*Owner(), "name")->SetText(chapter->name);
    Find<Label>(*Owner(), "lock/name")->SetText(chapter->name);
    // The last entry of rewardStarList stands as the full number, so the list must not be empty.
    // With 5 stars and a last entry of 12 the label reads 5/12.
    Find<Label>(*Owner(), "reward/starCount/starCount")
        ->SetText(fmt::format("{}/{}", CopyDataMgr::Instance().GetCountStar(*chapter), chapter->rewardStarList.back()));
    if (!isShown)
    {
        m_showing.Stop();
        m_showing = StartRoutine(ShowSelectState());
    }
}

void CopyPartChapterSelect::Refresh()
{
    if (curCfg)
    {
        // If the routine no longer runs, ShowItem starts a new one. The mark was saved before the
        // fade, so the chapter is not new any more and is revealed at once.
        ShowItem(curCfg, m_isSelected);
    }
}

engine::Routine CopyPartChapterSelect::ShowSelectState()
{
    auto* lock = Find<engine::TweenAlpha>(*Owner(), "lock");
    // The fade is switched off and set back to its start, because an earlier run may have left the
    // lock half faded.
    lock->SetEnabled(false);
    lock->ResetToStart();
    SetLockState();
    if (!CopyDataMgr::Instance().IsOpenMap(curCfg))
    {
        co_return;
    }
    if (IsNew())
    {
        // Saved before the waits, so that an interrupted opening is not played again. The lock
        // then stays for 1 second and has 2 seconds to fade.
        engine::Preferences::SetInt(SeenMark(*curCfg), 1);
        co_await engine::Seconds(1);
        lock->SetEnabled(true);
        co_await engine::Seconds(2);
    }
    ShowView();
}

/// The first chapters are known to everybody.
bool CopyPartChapterSelect::IsNew() const
{
    return curCfg->id != 1001 && curCfg->id != 1002 && !engine::Preferences::Has(SeenMark(*curCfg)) &&
           !MapAnimationLogic::AnimationShowed(curCfg->id, MapAnimationType::Opening);
}

void CopyPartChapterSelect::SetLockState()
{
    Find(*Owner(), "lock")->SetActive(true);
    // The mark "reach" is hidden here as well; ShowReachState decides later whether it comes back.
    for (const char* part : {"name", "reach", "reward"})
    {
        Find(*Owner(), part)->SetActive(false);
    }
    SetBGName(LOCK_BG_NAME);
}

void CopyPartChapterSelect::ShowView()
{
    Find(*Owner(), "lock")->SetActive(false);
    Find(*Owner(), "name")->SetActive(true);
    ShowReachState();
    Find(*Owner(), "reward")->SetActive(true);
    SetBGName(m_isSelected ? SELECT_BG_NAME : UNSELECT_BG_NAME);
    SetLabelColor(m_isSelected ? engine::Color::Black() : engine::Color::White());
}

void CopyPartChapterSelect::SetBGName(const std::string& sprite)
{
    GameUtil::SetSpriteName(Find<engine::Sprite>(*Owner(), "bg"), sprite, true);
}

void CopyPartChapterSelect::SetLabelColor(const engine::Color& color)
{
    Find<Label>(*Owner(), "name")->SetColor(color);
    Find<Label>(*Owner(), "reward/starCount/starCount")->SetColor(color);
}

/// Where nothing is left to take, a mark takes the box's place.
void CopyPartChapterSelect::ShowReachState()
{
    CopyDataMgr& progress = CopyDataMgr::Instance();
    const int32_t stars = progress.GetCountStar(*curCfg);
    const auto boxes = static_cast<int32_t>(curCfg->rewardStarList.size());
    bool isAllTaken = true;
    for (int32_t box = 1; box <= boxes; ++box)
    {
        // Boxes are numbered from 1. One box not yet taken makes the result false for good, and
        // the later ones are no longer asked about.
        isAllTaken = isAllTaken && progress.GetStateGift(*curCfg, box) == CopyDataMgr::STATE_GIFT_GETED;
    }
    // With 3 boxes of which 2 are taken, the box stays and the mark is hidden. A chapter whose
    // rewardNumber is 0 shows no box, and gets the mark once its stars equal the last entry of the
    // list.
    const bool hasBox = !isAllTaken && curCfg->rewardNumber > 0;
    Find(*Owner(), "reach")->SetActive(isAllTaken || (!hasBox && stars == curCfg->rewardStarList.back()));
    Find(*Owner(), "reward/box")->SetActive(hasBox);
    ShowBox(progress.HasCanGainGift(curCfg));
}

void CopyPartChapterSelect::ShowBox(bool canGet)
{
    Find(*Owner(), "reward/box/can")->SetActive(canGet);
    Find(*Owner(), "reward/box/cannot")->SetActive(!canGet);
}
