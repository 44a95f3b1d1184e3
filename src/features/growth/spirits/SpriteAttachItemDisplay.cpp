/*
 * Shows one spirit with its icon, level, lock and arrow, and reports clicks and opened locks as
 * events. UpdateItem has to come first, since it stores the spirit that both events carry. The
 * hero is not part of them, so a pending unlock must be cancelled when the hero changes. The lock
 * itself disappears only when a later UpdateItem finds the spirit in SpriteAttachHolder.
 */
#include "growth/spirits/SpriteAttachItemDisplay.h"

#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "growth/spirits/SpriteAttachUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <fmt/format.h>

#include <algorithm>

using engine::Animator;
using engine::Picture;
using UIUtility::Find;

COMPONENT_TYPE(SpriteAttachItemDisplay) {}

namespace
{

constexpr const char* CellPath = "Assets/Prefab/UI/MainCity/SpiritOf/Part_SpriteAttach.prefab";

// States of the lock, each called after what the other one shows.
constexpr const char* LockOpens = "lock";
constexpr const char* LockIsClosed = "unlock";

} // namespace

SpriteAttachItemDisplay* SpriteAttachItemDisplay::Create(engine::SceneObject* parent, ViewID view)
{
    engine::SceneObject* const cell = UIPoolManager::Instance().GetUITemplate(CellPath, view);
    return UIUtility::AddPartToTarget<SpriteAttachItemDisplay>(parent, cell);
}

void SpriteAttachItemDisplay::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { OnSelected(); });
    HideUpgradeEffect();
}

void SpriteAttachItemDisplay::UpdateItem(const std::string& hero, int32_t spirit, bool isSelected, bool withArrow)
{
    m_spirit = spirit;
    const auto item = SpriteAttachHolder::Instance().GetSpriteAttachItem(hero, spirit);
    const bool isUnlocked = SpriteAttachHolder::Instance().HasSpriteAttachItemUnlock(hero, spirit);
    const auto role = GameData::Instance().GetRoleDataByUUID(hero);
    const auto row = SpriteAttachCfgHelper::Get(spirit);
    UIUtility::SetText(*Owner(), "Level", fmt::format("Lv.{}", item->level));
    Find(*Owner(), "Level")->SetActive(isUnlocked);
    Find(*Owner(), "Select")->SetActive(isSelected);
    Find(*Owner(), "Light")->SetActive(isUnlocked);
    Find(*Owner(), "Lock")->SetActive(!isUnlocked);
    // The arrow means that another level is possible. For a hero at level 40 and a table up to 60
    // the highest is 40, so a spirit at 39 has the arrow and one at 40 has not. An unknown hero
    // gives 0 and no arrow.
    const int32_t highest = role ? std::min(role->Level(), SpriteAttachLevelCostCfgHelper::Levels().GetMaxLv()) : 0;
    Find(*Owner(), "Arrow")->SetActive(withArrow && isUnlocked && item->level < highest);
    auto* const icon = Find<Picture>(*Owner(), "icon");
    GameUtil::LoadHeadIcon(icon, row ? row->iconId : std::string());
    icon->SetAlpha(isUnlocked ? 1 : 0.5f);
    if (!isUnlocked)
    {
        // The display is reused, and its lock may have been left open or opening by
        // DoUnlockEffect.
        Find<Animator>(*Owner(), "Lock")->Play(LockIsClosed, -1);
    }
}

// Call it after UpdateItem, which shows the label again for an unlocked spirit.
void SpriteAttachItemDisplay::HideLevelLabel() const
{
    Find(*Owner(), "Level")->SetActive(false);
}

void SpriteAttachItemDisplay::DoUnlockEffect()
{
    constexpr float SecondsToOpen = 1.5f;
    Find<Animator>(*Owner(), "Lock")->Play(LockOpens, -1);
    // The event waits for the animation. CancelAllCalls within these 1.5 seconds means that no
    // unlock is asked for.
    CallLater(SecondsToOpen, [this] { SendUnlock(); });
}

void SpriteAttachItemDisplay::SendUnlock() const
{
    UIEventMgr::Raise(SpriteAttachToLogicEvent::SendUnlock, m_spirit);
}

void SpriteAttachItemDisplay::OnSelected() const
{
    UIEventMgr::Raise(SpriteAttachToLogicEvent::SelectSpriteAttachItem, m_spirit);
}

void SpriteAttachItemDisplay::PlayUpgradeEffect() const
{
    // Switching the effect off first makes it start over when it is still active from the last
    // upgrade.
    HideUpgradeEffect();
    Find(*Owner(), "effect")->SetActive(true);
}

void SpriteAttachItemDisplay::HideUpgradeEffect() const
{
    Find(*Owner(), "effect")->SetActive(false);
}
