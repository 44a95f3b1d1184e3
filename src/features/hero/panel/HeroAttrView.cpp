/*
 * Lists a role's attributes in three parts, each with its base value and what is added to it.
 * Showing the view subscribes to synced role data and draws once; each sync comes back through
 * HeroAttrLogic::FireData to UpdateView, which reads the role anew by its id. There the bonus is
 * worked out, and ShowPart writes the rows with CalAttrValue.
 */
#include "hero/panel/HeroAttrView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleCfgHelper.h"
#include "hero/panel/HeroAttrLogic.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/tagRoleData.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/BeanOperationUtil.h"
#include "util/Numbers.h"

#include <cmath>
#include <utility>

using CONFIG_AttributeLanguage::AttributeLanguageCfg;

COMPONENT_TYPE(HeroAttrView) {}

namespace
{

constexpr const char* ItemPath = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_HeroAttr.prefab";

/// With the decimals of its attribute, halves to the even neighbour.
std::string Number(const AttributeLanguageCfg& attribute, float value)
{
    // Types 2 and 3 are stored in hundredths. With one decimal 1234 becomes 12.34, then 123.4, is
    // rounded to 123 and shown as 12.3; 1225 lands on 122.5 and gives 12.2.
    const double divisor = attribute.type == 2 || attribute.type == 3 ? 100 : 1;
    const double scale = std::pow(10, attribute.digit);
    return ToText(std::nearbyint(value / divisor * scale) / scale);
}

} // namespace

std::string HeroAttrView::CalAttrValue(const AttributeLanguageCfg& attribute, const AttrData& base,
                                       const AttrData& bonus)
{
    const std::string unit = attribute.type == 3 ? "%" : "";
    const float added = BeanOperationUtil::GetValueByName(bonus, attribute.id);
    const std::string text = Number(attribute, BeanOperationUtil::GetValueByName(base, attribute.id)) + unit;
    // A bonus of zero or below is left out. For type 3 without decimals, base 1200 and bonus 300
    // give "12% [00ff00]+3[-]%", with the last sign outside the colour.
    return added > 0 ? text + " [00ff00]+" + Number(attribute, added) + "[-]" + unit : text;
}

void HeroAttrView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { Close(); });
}

void HeroAttrView::OnShowView()
{
    untilHidden += DataSynHelper::WhenSynced<RoleBaseDataHolder, RoleAttrDataHolder>(HeroAttrLogic::FireData);
    HeroAttrLogic::FireData();
}

void HeroAttrView::UpdateView()
{
    const auto role = GameData::Instance().GetRoleDataByUUID(m_role);
    if (!role)
    {
        // The role is looked up at every draw and may be gone by a later sync; everything below
        // needs it.
        Close();
        return;
    }
    const auto attributes = role->Attributes();
    // The total already contains the base, so a total of 1200 over a base of 1000 leaves a bonus
    // of 200.
    const auto bonus = BeanOperationUtil::MinusAllFiledValue(attributes->totalData, attributes->roleBaseTotalData);
    for (const int32_t part : {1, 2, 3})
    {
        ShowPart(part, attributes->roleBaseTotalData, *bonus);
    }

    const auto cfg = RoleCfgHelper::GetByTemplateID(role->TemplateId());
    Find<Label>("offset/Aptitude")->SetText(std::to_string(cfg->intelligence));
    Find<Label>("offset/Description")->SetText(cfg->heroDesc);
    const HeroRatingData rating = HeroRatingLogic::GetHeroRatingData(role->ModelID(), role->StarLevel());
    Find("offset/Rating")->SetActive(rating.IsShow());
    UITextureExtension::LoadTexture(Find<Picture>("offset/Rating"), rating.ratingTexBig());
}

void HeroAttrView::ShowPart(int32_t classify, const AttrData& base, const AttrData& bonus)
{
    std::vector<AttributeLanguageCfg::Pointer> listed = AttributeLanguageCfg::Values().ToList();
    // Works on a list of its own, not on the table. The sort value only decides whether a row is
    // listed; the order stays that of Values().
    std::erase_if(listed, [classify](const auto& row) { return row->sort <= 0 || row->classify != classify; });
    auto* table = Find<Grid>("offset/Part" + std::to_string(classify));
    UITableExtension::UpdateContainer<Label>(
        table, listed, UIPoolManager::Instance().GetUITemplate(ItemPath, Id),
        [&](const AttributeLanguageCfg::Pointer& row, Label& name)
        {
            name.SetText(row->chinese);
            UIUtility::Find<Label>(*name.Owner(), "Value")->SetText(CalAttrValue(*row, base, bonus));
        },
        true);
}
