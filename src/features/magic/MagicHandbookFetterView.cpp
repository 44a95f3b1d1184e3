/*
 * Fills a popup with the main role's bond with one weapon: its name, level and bonus, and the
 * portraits of the pair. The item id comes in with the view's data and is handed from method to
 * method, so the view keeps no state of its own.
 */
#include "magic/MagicHandbookFetterView.h"

#include "core/GameDebug.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "magic/MagicFetters.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <fmt/format.h>

COMPONENT_TYPE(MagicHandbookFetterView) {}

namespace
{

/// "攻击_1250" as "攻击 +12.5%".
std::string BonusText(std::string_view data)
{
    // The cell counts in hundredths of a percent. One decimal is kept, so 1234 shows as 12.3%.
    constexpr float PerCent = 100;
    const auto parts = SplitCell(data, '_');
    std::string text = parts.empty() ? " +" : fmt::format("{} +", parts.front());
    // The number is added only when the cell has exactly two parts; otherwise the text ends with
    // the plus sign.
    if (parts.size() == 2)
    {
        text += fmt::format("{:.1f}%", static_cast<float>(ParseInt(parts[1])) / PerCent);
    }
    return text;
}

} // namespace

void MagicHandbookFetterView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderMode = UIViewColliderMode::Normal;
}

void MagicHandbookFetterView::UpdateView(int32_t itemId) const
{
    const auto bond = MagicFetters::WithMainRole(itemId);
    // The handbook's card makes the same lookup before it opens this view, so a missing bond here
    // is logged as an error in the tables.
    if (!bond)
    {
        GameDebug::LogError("改法宝的羁绊配置有问题：" + std::to_string(itemId));
        GameDebug::LogError(Text(TextKey::WeaponBondIsMissing));
        return;
    }
    Find<Label>("offset/Hero/FetterName")->SetText(bond->fettersName);
    Find<Label>("offset/Magic/MagicLevel")->SetText("Lv." + std::to_string(bond->conditionLevel));
    const std::string& description = bond->fettersAttrDesc;
    // Only the part before the full-width colon is shown. Without a colon, find gives npos and
    // substr keeps the whole text.
    Find<Label>("offset/Fetter1")->SetText("[00FF02]" + description.substr(0, description.find("：")));
    Find<Label>("offset/Fetter1/Att")->SetText("[25AE00]" + BonusText(bond->fettersPrecentAttrData));
    ShowPair(itemId, bond->heroModelID);
}

void MagicHandbookFetterView::ShowPair(int32_t itemId, int32_t heroModelId) const
{
    // Template ids are the model id with a suffix: model 1001 is looked up as "1001_1".
    const auto hero = RoleCfgHelper::GetByTemplateID(std::to_string(heroModelId) + "_1");
    Find<Label>("offset/Hero/Vocation")->SetText(hero->name);
    GameUtil::LoadHeadIcon(Find<Picture>("offset/Hero/Icon"), hero->battleIcon);
    Find<Sprite>("offset/Hero/Frame")->SetSpriteName(SpriteUtil::GetHeroQuality(hero->qualityId));
    if (const auto weapon = ItemCfgHelper::GetConfig(itemId))
    {
        Find<Label>("offset/Magic/Vocation")->SetText(weapon->name);
        GameUtil::LoadItemIcon(Find<Picture>("offset/Magic/Icon"), std::to_string(itemId));
        Find<Sprite>("offset/Magic/Frame")->SetSpriteName(SpriteUtil::GetGoodsQuality(weapon->quality));
    }
}
