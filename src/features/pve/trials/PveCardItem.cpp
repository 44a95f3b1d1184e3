/*
 * Draws one difficulty of a trial as a card and tells whether the player may fight there.
 * UpdateItem stores the record and the table rows and compares the player's level; IsOpen later
 * answers from what was stored. The wheel's card builds on this with a lock: the first time that a
 * difficulty is seen open, a timed animation plays, and PVETrialScLockEffect remembers it. OnWake
 * has to run before UpdateItem, as it finds the parts that are filled there.
 */
#include "pve/trials/PveCardItem.h"

#include "engine/anim/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/trials/PVETrialScMemory.h"
#include "pve/trials/TrialRefusals.h"
#include "tables/CellParsers.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

#include <algorithm>

using engine::Sprite;
using engine::Widget;
using UIUtility::Find;

// --- in a row

COMPONENT_TYPE(PveCardItemNormal) {}

void PveCardItemNormal::OnWake()
{
    spriteIcon = Find(*Owner(), PartsPath() + "boss");
    spriteDegree = Find<Sprite>(*Owner(), PartsPath() + "degree");
    label = Find<engine::Label>(*Owner(), PartsPath() + "Label");
}

void PveCardItemNormal::UpdateItem(const TrialRecord& record, const Difficulty& difficulty)
{
    // The difficulty must not be null even when the record is, since its boss is shown in both
    // cases.
    m_TrialData = record;
    m_copyLevel = difficulty;
    m_CopyInfoCfg = record ? CopyInfoCfgHelper::Instance().GetCopyInfoCfg(record->infoid()) : nullptr;
    isOpen = record && GameData::MainRole()->Level() >= difficulty->openLv;
    ShowBoss(*spriteIcon, *difficulty, isOpen);
    spriteDegree->SetSpriteName(record ? difficulty->degreeIcon : "ZT_WeiKaiQi");
    // With openLv 40 a player of level 39 sees "(40" and the text after it; from level 40 on the
    // label is empty. It is empty without a record too, where the other degree picture speaks for
    // itself.
    label->SetText(record && !isOpen ? "(" + std::to_string(difficulty->openLv) + Text(TextKey::LevelToOpen) : "");
    GameUtil::GraySprite(spriteDegree.Get(), !isOpen);
}

void PveCardItemNormal::ShowBoss(engine::SceneObject& boss, const CONFIG_pve::copyLevel& difficulty, bool isOpen)
{
    GameUtil::LoadPic(&boss, difficulty.bossIcon);
    Find<Widget>(boss, "")->MakePixelPerfect();
    GameUtil::GrayTexOrSprite(&boss, !isOpen);
}

bool PveCardItemNormal::IsOpen() const
{
    // The row is null without a record as well, so past this check m_TrialData can be read.
    if (!m_CopyInfoCfg)
    {
        UIMsgTips::ShowText(TextKey::TrialIsClosed);
        return false;
    }
    if (!isOpen)
    {
        TrialRefusals::TellLevel(m_copyLevel->openLv);
        return false;
    }
    if (m_TrialData->copycount() < 1)
    {
        TrialRefusals::TellNoTries();
        return false;
    }
    return true;
}

// --- on a wheel

COMPONENT_TYPE(PveCardItem) {}

void PveCardItem::OnWake()
{
    PveCardItemNormal::OnWake();
    spriteLock = Find(*Owner(), "offset/Lock");
    GameUtil::GraySprite(spriteLock.Get(), true);
    // The depths are noted before any SetDepth, so offsets count from the template and don't add
    // up: a widget at 5 that is given 10 and then 20 ends at 25, not 35.
    for (Widget* widget : Owner()->GetAllInSubtree<Widget>(true))
    {
        m_parts.push_back({widget, widget->Depth()});
    }
    ShowUnlocking(false);
}

void PveCardItem::UpdateItem(const TrialRecord& record, const Difficulty& difficulty)
{
    PveCardItemNormal::UpdateItem(record, difficulty);
    GameUtil::GraySprite(Find(*Owner(), "offset/bg"), !HasLevel());
    SetLockStatus(HasLevel());
    SetAlpha(spriteAlpha);
}

int32_t PveCardItem::CalDiffValue() const
{
    const auto trial = CopyInfoCfgHelper::Instance().GetCopyInfoCfg(Record()->infoid());
    if (!trial)
    {
        return 1;
    }
    const auto difficulties = SplitCell(trial->degreeID, ',');
    // The place in the trial's list is the number: in "11,12,13" the ID "12" has index 1 and gives
    // 2. An ID that isn't listed gives 1, like a trial without a row.
    const auto own = std::ranges::find(difficulties, copyLevel()->degreeID);
    return own == difficulties.end() ? 1 : static_cast<int32_t>(own - difficulties.begin()) + 1;
}

void PveCardItem::SetLockStatus(bool isOpen)
{
    ShowUnlocking(false); // of the difficulty that was shown before
    // This has to follow ShowUnlocking, which hides the lock.
    spriteLock->SetActive(!isOpen);
    // The order of the checks matters: an open card has a record, while a closed one may have none
    // to read.
    if (isOpen && !PVETrialScLockEffect::Instance().IsLockEffectShowed(Record()->infoid(), CalDiffValue()))
    {
        OpenLock();
    }
}

void PveCardItem::OpenLock()
{
    constexpr float Duration = 2; // seconds

    ShowUnlocking(true);
    // The trial and difficulty are captured at the start, and remembered only when the time is up.
    // If UpdateItem comes in between, ShowUnlocking cancels this call, nothing is stored, and the
    // animation plays again the next time.
    const auto finish = [this, trial = Record()->infoid(), difficulty = CalDiffValue()]
    {
        ShowUnlocking(false);
        PVETrialScLockEffect::Instance().ShowEffect(trial, difficulty);
    };
    CallLater(Duration, finish, "OpenLock");
}

void PveCardItem::ShowUnlocking(bool isShown)
{
    CancelCalls("OpenLock");
    spriteLock->SetActive(isShown);
    Find(*Owner(), "offset/lockeffect")->SetActive(isShown);
    Find<engine::Animator>(*Owner(), "offset")->SetEnabled(isShown);
}

void PveCardItem::SetAlpha(float alpha)
{
    spriteAlpha = alpha;
    for (const Part& part : m_parts)
    {
        part.widget->SetAlpha(alpha);
    }
}

void PveCardItem::SetDepth(int32_t offset)
{
    for (const Part& part : m_parts)
    {
        part.widget->SetDepth(part.depth + offset);
    }
}
