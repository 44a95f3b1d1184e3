/*
 * Shows a VIP level as one or two digit sprites, which are the children named "0" and "1".
 */
#include "vip/PartVipValue.h"

#include "engine/ui/Pictures.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"

#include <cmath>

COMPONENT_TYPE(PartVipValue) {}

void PartVipValue::setData(int32_t vip, float multiple) const
{
    const std::string digits = std::to_string(vip);
    for (size_t i = 0; i < 2; ++i)
    {
        auto* const digit = UIUtility::Find<engine::Sprite>(*Owner(), std::to_string(i));
        // Level 7 fills "0" and hides "1"; level 12 uses both.
        digit->Owner()->SetActive(i < digits.size());
        if (i < digits.size())
        {
            GameUtil::SetSpriteName(digit, std::string("font_vip") + digits[i], true);
            // The size is read after the sprite change and loses its fraction: 25 wide at 1.5
            // becomes 37.
            digit->SetSize(std::trunc(digit->Width() * multiple), std::trunc(digit->Height() * multiple));
        }
    }
}
