/*
 * Fills the pieces that several fix-equip views share: a row of stars, two attribute lines and a
 * price. The functions keep no state and write straight into the scene objects and labels they are
 * given, so a caller repeats the call whenever its data changes.
 */
#include "equipment/fix/FixEquipWidgets.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "items/CurrencyUtil.h"
#include "ui/UIUtility.h"

#include <algorithm>

void FixEquipWidgets::ShowStars(engine::SceneObject& row, int32_t count)
{
    row.SetActive(true);
    for (engine::SceneObject* const star : row.Children())
    {
        // The count falls by one per child, so 3 on a row of five lights the first three and hides
        // the rest; zero or less hides them all.
        star->SetActive(count-- > 0);
    }
    if (auto* const layout = row.Get<engine::LayoutContainer>())
    {
        layout->LayOutNow();
    }
}

void FixEquipWidgets::ShowProperties(engine::SceneObject& parent, const FixEquipItemData::PropertyList& list,
                                     FixEquipType kind)
{
    size_t i = 0;
    for (const char* const name : {"Attribute1", "Attribute2"})
    {
        auto* const line = UIUtility::Find<engine::Label>(parent, name);
        line->Owner()->SetActive(i < list.size());
        line->SetText(i < list.size() ? FixEquipItemData::LineOf(list[i], kind) : std::string());
        ++i;
    }
}

void FixEquipWidgets::ShowPrice(engine::Label& label, FixEquipCostType currency, int64_t price)
{
    // Larger prices are capped before the cast, which would otherwise turn them into a wrong
    // number.
    const auto shown = static_cast<int32_t>(std::min<int64_t>(price, INT32_MAX));
    currency == FixEquipCostType::COIN ? CurrencyUtil::SetCoinNumDisplay(label, shown)
                                       : CurrencyUtil::SetDiamondNumDisplay(label, shown);
}

void FixEquipWidgets::ShowPrice(engine::Label& label, engine::Sprite& icon, FixEquipCostType currency, int64_t price)
{
    icon.SetSpriteName(currency == FixEquipCostType::COIN ? "ect_gold" : "ect_diamonds");
    ShowPrice(label, currency, price);
}
