/*
 * Shows a piece on its card and animates a rise of several levels. MarkCurrentParam keeps the id,
 * level and attributes from before the rise; the next UpdateView compares them with the piece it
 * gets and either shows the result at once or starts a timer that adds one level per call. The
 * timer's callback holds this, so it is cancelled before another piece is shown, on Hide and in
 * the destructor.
 */
#include "equipment/fix/FixEquipDescribe.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "equipment/fix/FixEquipWidgets.h"
#include "equipment/fix/UpgradeEffect.h"
#include "functional/TimingEventGenerator.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <utility>

using UIUtility::Find;

namespace
{
constexpr float SecondsPerLevel = 0.3f;
}

void FixEquipDescribe::BindElements(engine::SceneObject& root)
{
    m_Root = &root;
    m_UpgradeEffect = UpgradeEffect::CreateEffectInNode(*Find(root, "AritfactIcon/icon"));
}

void FixEquipDescribe::UpdateView(const Item& item)
{
    const FixEquipCfg& row = item->EquipCfg();
    // Leaves before anything is touched, so the former piece and a running count stay.
    if (row.id == 0)
    {
        engine::Log::Error("There is no fix-equip {}", item->CfgId());
        return;
    }
    // Has to precede the change of m_ItemData, or a pending tick would count on with the new
    // piece.
    m_CancelEffect();
    m_ItemData = item;
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*m_Root, "AritfactIcon/icon"), item->IconPath());
    Find<engine::Sprite>(*m_Root, "AritfactIcon/kuang")->SetSpriteName(SpriteUtil::GetGoodsQuality(item->Quality()));
    Find<engine::Label>(*m_Root, "AritfactName")->SetText(item->Name());
    FixEquipWidgets::ShowStars(*Find(*m_Root, "Table/Lights"), item->Star());
    ShowLevel(item->CurrentLevel());

    // The exchange uses up the mark whichever piece comes, so a rise is shown once. Marked at
    // level 10 and back at 13, the piece has gained 3; another piece gives 0.
    const bool isMarked = std::exchange(m_MarkedId, {}) == item->ID();
    const int32_t gained = isMarked ? item->CurrentLevel() - m_LastUpdateLv : 0;
    if (gained > 1)
    {
        // Returns without showing the final attributes, since the first call of the timer comes at
        // once and shows those of the first level gained.
        return PlayQuickToUpdateEffect(gained);
    }
    if (gained == 1)
    {
        m_UpgradeEffect->PlayUpgradeEffect();
    }
    ShowProperties(item->GetPropertyList());
}

void FixEquipDescribe::ShowLevel(int32_t level) const
{
    Find<engine::Label>(*m_Root, "AritfactGrade")
        ->SetText(FormatText(Text(TextKey::FixEquipLevelRange), {level, m_ItemData->MaxLevel()}));
}

void FixEquipDescribe::ShowProperties(const PropertyList& list) const
{
    FixEquipWidgets::ShowProperties(*m_Root, list, m_ItemData->Kind());
}

// --- counting up

void FixEquipDescribe::MarkCurrentParam()
{
    // Values are copied because the item object may be refilled in place by the time of the next
    // UpdateView.
    if (m_ItemData)
    {
        m_MarkedId = m_ItemData->ID();
        m_LastUpdateLv = m_ItemData->CurrentLevel();
        m_LastUpdateProperty = m_ItemData->PropertyListAt(0, m_ItemData->Quality(), m_ItemData->Star());
    }
}

// Needs a gain of at least 2. For 5 levels the time is 3 * 0.3 = 0.9 seconds: one call at the
// start, three ticks and one at the end make 5.
void FixEquipDescribe::PlayQuickToUpdateEffect(int32_t gained)
{
    // It calls at once, at each tick, and once more after its time.
    const float total = static_cast<float>(gained - 2) * SecondsPerLevel;
    m_CancelEffect = MultiTasks::TimingEventGenerator::Schedule(
        total, SecondsPerLevel, [this](MultiTasks::TimingController&) { RepeatToUpgrade(); }, false, true);
}

void FixEquipDescribe::RepeatToUpgrade()
{
    m_UpgradeEffect->PlayUpgradeEffect();
    // A level's row holds its whole gift, not the step from the level before, so each call starts
    // again from the attributes of quality and star alone.
    PropertyList list = m_LastUpdateProperty;
    m_ItemData->AddLvPropertyList(++m_LastUpdateLv, list);
    ShowProperties(list);
}

void FixEquipDescribe::StopUpdateEffect()
{
    m_UpgradeEffect->OnHide(); // else it plays again when the card is back
    if (m_CancelEffect)
    {
        // With no mark UpdateView goes straight to the final attributes instead of starting
        // another count.
        m_MarkedId.clear();
        UpdateView(m_ItemData);
    }
}

void FixEquipDescribe::Show() const
{
    m_Root->SetActive(true);
}

void FixEquipDescribe::Hide()
{
    m_CancelEffect();
    m_UpgradeEffect->OnHide();
    m_Root->SetActive(false);
}
