/*
 * Builds the skill tip from its prefab, fills it and hangs it beside the icon. Show fills the
 * texts first, from the top down, since the height that Fill returns decides both the offset of
 * the tip and where its arrows sit. The open tip is kept in g_tip; Show does nothing while it is
 * set, and Hide destroys the tip and clears g_tip for the next one.
 */
#include "hero/widgets/RoleSkillIconTip.h"

#include "engine/ui/Anchor.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/HeroRecords.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "ui/View.h"
#include "util/CodeText.h"

using engine::Label;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;
using TipSide = PartSkillIcon::TipSide;

namespace
{

constexpr const char* TipPath = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/UI_SkillIconTip.prefab";
constexpr float Margin = 15;
constexpr float Gap = 10;

engine::Ref<SceneObject> g_tip;

/// Where the tip's upper left corner lies, from a side of the icon, and which of its marks points at the icon.
struct Placing
{
    engine::Pivot side;
    float x;
    float shareAbove; // of the tip's height
    const char* mark;
};

// The x offset is fixed, the y offset a share of the height. A tip 200 high gets (-290, 100) for
// Left, so it reaches 100 above and 100 below the middle of the icon's side; for Top it is raised
// by the full 200 and ends at the icon's upper edge.
Placing PlacingAt(TipSide side)
{
    switch (side)
    {
    case TipSide::Left:
        return {engine::Pivot::Left, -290, 0.5f, "Sprite/02"};
    case TipSide::Top:
        return {engine::Pivot::Top, 0, 1, ""};
    case TipSide::Right:
        return {engine::Pivot::Right, 20, 0.5f, "Sprite/01"};
    case TipSide::Center:
        break;
    }
    return {engine::Pivot::Center, 20, 0.5f, "Sprite/02"};
}

/// A text below the others, or none. Returns where the next one begins.
float AddText(SceneObject& tip, const char* part, const std::string& text, float top)
{
    auto* label = Find<Label>(tip, part);
    label->Owner()->SetActive(!text.empty());
    if (text.empty())
    {
        return top;
    }
    // Tops are counted downwards, hence the minus in the position. From 15, a text 40 high returns
    // 15 + 40 + 10 = 65; the height is read after the text is set, since it depends on it.
    label->SetText(text);
    label->Owner()->SetLocalPosition({Margin, -top, 0});
    return top + label->Height() + Gap;
}

/// What the level gives, or what opens the skill.
std::string DetailOf(const SkillItem& skill, const SkillCfg& row)
{
    return skill.level > 0 ? row.attrDesc
                           : Text(TextKey::WhenHeroReaches) + RoleCfgHelper::getNameBuyQuality(row.roleQuality) +
                                 Text(TextKey::ThenItOpens);
}

float AddProperty(SceneObject& tip, const SkillItem& skill, const SkillCfg& row, float top)
{
    const auto property =
        skill.level > 0 && row.property > 0 ? ItemCfgHelper::GetMagicPropertyCfg(row.property) : nullptr;
    if (property)
    {
        Find<Sprite>(tip, "text3/Sprite")->SetSpriteName(property->propertyIcon);
        Find<Label>(tip, "text3/Sprite/text")->SetText(property->name);
    }
    // The label keeps the text it already has; it goes through AddText to be placed, or to be
    // hidden together with the icon inside it.
    return AddText(tip, "text3", property ? Find<Label>(tip, "text3")->Text() : "", top);
}

/// Returns the tip's height.
float Fill(SceneObject& tip, const SkillItem& skill, bool isSimpleDetail)
{
    const auto row = SkillCfgHelper::Instance().GetCfg(skill.skillId);
    const SkillCfg none;
    const SkillCfg& cfg = row ? *row : none;
    float height = AddText(tip, "text1", cfg.desc, Margin);
    height = AddText(tip, "text2", isSimpleDetail ? "" : DetailOf(skill, cfg), height);
    // The last text has added a Gap that nothing follows, so it is traded for the Margin: a single
    // text 40 high gives 65 - 10 + 15 = 70.
    height = AddProperty(tip, skill, isSimpleDetail ? none : cfg, height) - Gap + Margin;
    Find<Sprite>(tip, "Sprite")->SetHeight(height);
    return height;
}

} // namespace

void RoleSkillIconTip::Show(const SkillItem& skill, SceneObject& parent, SceneObject& icon, TipSide side,
                            bool isSimpleDetail)
{
    if (g_tip)
    {
        return;
    }
    const auto* view = parent.GetAbove<View>();
    g_tip = UIUtility::AddChildToTarget(&parent, UIPoolManager::Instance().GetUITemplate(TipPath),
                                        view ? view->ID() : ViewID::Invaild);
    if (!g_tip)
    {
        return;
    }
    const float height = Fill(*g_tip, skill, isSimpleDetail);
    const Placing placing = PlacingAt(side);
    for (const std::string_view mark : {"Sprite/01", "Sprite/02"})
    {
        SceneObject* arrow = Find(*g_tip, mark);
        arrow->SetActive(mark == placing.mark);
        arrow->SetLocalPosition({arrow->LocalPosition().x, -height / 2, 0});
    }
    auto* anchor = g_tip->GetOrAdd<engine::Anchor>();
    // The tip is a child of parent, which may be much larger than the icon, but it is placed by
    // the icon.
    anchor->container = &icon;
    anchor->side = placing.side;
    anchor->pixelOffset = {placing.x, height * placing.shareAbove};
}

void RoleSkillIconTip::Hide()
{
    if (g_tip)
    {
        g_tip->Destroy();
        g_tip = nullptr;
    }
}
