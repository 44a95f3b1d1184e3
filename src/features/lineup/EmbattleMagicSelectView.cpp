/*
 * Shows the magic weapon in its panel and handles taps on the change button. Whether the entrance
 * is still locked is asked once, when the view is built; the stored answer greys the button and
 * decides what a tap does.
 */
#include "lineup/EmbattleMagicSelectView.h"

#include "engine/ui/Button.h"
#include "magic/MagicPart.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"

EmbattleMagicSelectView::EmbattleMagicSelectView(SceneObject& window)
    : m_MagicPanel(UIUtility::Find(window, "Adapter1/FaBao")),
      m_MagicUnlockTips(OpenLevelLimitHelper::CheckOpenNotOpenTip(eOpenLevelType::MAGIC_ENTRANCE))
{
    auto* change = UIUtility::Find<engine::Button>(*m_MagicPanel, "GengHuan");
    UIUtility::SetButtonEventDelegate(change, [this] { SetMagicChangeEvent(); });
    GameUtil::GrayBtn(change, m_MagicUnlockTips.has_value());
}

// As long as there is an unlock tip, a tap shows it and the callback isn't run. With neither tip
// nor callback, a tap does nothing.
void EmbattleMagicSelectView::SetMagicChangeEvent() const
{
    if (m_MagicUnlockTips)
    {
        UIMsgTips::Show(*m_MagicUnlockTips);
    }
    else if (m_MagicClickCallback)
    {
        m_MagicClickCallback();
    }
}

void EmbattleMagicSelectView::SetMagicAttribute(const tagItemData* weapon) const
{
    MagicPart::UpdateMagicPartWithMagicItem(weapon, *m_MagicPanel, "FaBao/icon/icon", "FaBao/GeZi1", "FaBao/Level");
}
