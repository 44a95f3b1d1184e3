/*
 * Draws a chapter's card and carries out what its buttons ask for. showUpdate keeps the chapter
 * and works out from its state and the player's level which one of challenge, sweep and lock is
 * there to press. The click handlers use the chapter kept last, so showUpdate has to come before
 * the first click.
 */
#include "unendingwar/PartMagicFamDifficultyItem.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/CodeText.h"
#include "util/Format.h"

using UIUtility::Find;

COMPONENT_TYPE(PartMagicFamDifficultyItem) {}

// The limit itself is enough: with a limit of 30, level 30 gets in and level 29 doesn't.
static bool HasLevelFor(const MagicChapterCfg& chapter)
{
    return GameData::MainRole()->Level() >= chapter.levelLimit;
}

void PartMagicFamDifficultyItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "Btn_Challenge", [this] { OnClickChallage(); });
    UIUtility::SetClick(*Owner(), "Btn_Sweep", [this] { OnClickSweep(); });
    UIUtility::SetClick(*Owner(), "Locker", [this] { OnClickLock(); });
}

void PartMagicFamDifficultyItem::showUpdate(const std::shared_ptr<const MagicChapterCfg>& chapter)
{
    m_chapter = chapter;
    engine::SceneObject& card = *Owner();
    const MagicChapterState state = MagicFamChapterDataHolder::Instance().AdjustChapterOpen(chapter->chapterId);
    const bool isDone = state == MagicChapterState::Done;
    // A chapter that is done keeps its sweep button, but grayed, without its collider and with
    // another label.
    const bool isSwept = isDone || state == MagicChapterState::CanSweep;
    // The state alone doesn't open a chapter: one that could be challenged still shows its lock
    // while the player's level is too low.
    const bool isChallenged = state == MagicChapterState::CanChallenge && HasLevelFor(*chapter);
    const bool isLocked = !isSwept && !isChallenged;

    auto* const icon = Find<engine::Sprite>(card, "icon");
    GameUtil::SetSpriteName(icon, "ect_CaiBao_0" + std::to_string(chapter->chapterId), true);
    GameUtil::GraySprite(icon, isLocked);
    Find(card, "Locker")->SetActive(isLocked);
    Find(card, "Btn_Challenge")->SetActive(isChallenged);
    Find(card, "Btn_Sweep")->SetActive(isSwept);
    Find<engine::BoxCollider>(card, "Btn_Sweep")->SetEnabled(!isDone);
    UIUtility::SetText(card, "Btn_Sweep/Label", Text(isDone ? TextKey::AlreadyPassed : TextKey::Sweep));
    GameUtil::GrayBtn(Find<engine::Button>(card, "Btn_Sweep"), isDone);
}

void PartMagicFamDifficultyItem::OnClickChallage() const
{
    UIManager::Instance().SaveCurrentShowViews(GameSceneType::MainCity);
    // Must be set before show(), as the challenge window finds its chapter by this id.
    UnendingWarLogic::Instance().entryChpterId = m_chapter->chapterId;
    UIMagicFamChallengeLogic::show();
}

void PartMagicFamDifficultyItem::OnClickSweep() const
{
    NetMsg_UnendingWar::SweepRewardRequest(m_chapter->chapterId);
}

void PartMagicFamDifficultyItem::OnClickLock() const
{
    // The chapter before is taken to have the id one lower, so chapter 3 names chapter 2. Without
    // such a row the name stays empty.
    const auto before = MagicChapterCfgCfgHelper::Instance().GetCfg(std::to_string(m_chapter->chapterId - 1));
    // If the level suffices, the chapter before must be what holds this one back; otherwise the
    // level is named first.
    UIMsgTips::Show(HasLevelFor(*m_chapter)
                        ? Text(TextKey::WhenYouPass) + (before ? before->stageName : std::string()) +
                              Text(TextKey::ThenItOpens)
                        : FormatText(Text(TextKey::UnendingWarOpensAtLevel), m_chapter->levelLimit));
}
