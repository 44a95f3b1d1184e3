/*
 * Fills a bond's card in two passes. SetFetter builds the member cells and writes the texts;
 * SetLevel then writes the level and colours those texts, with the help of m_isFullLv from the
 * first pass. So SetFetter comes first, and a SetLevel has to follow each one to colour the new
 * texts.
 */
#include "hero/bonds/PartFettersItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "hero/bonds/FetterDescSplit.h"
#include "hero/bonds/FettersHelper.h"
#include "hero/bonds/PartFettersCell.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

using engine::Label;
using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(PartFettersItem) {}

void PartFettersItem::SetFetter(const IBaseFetter& bond)
{
    SetMembers(bond);
    // A bond at its last level that isn't active doesn't count as full, so its next line stays
    // grey.
    m_isFullLv = bond.IsActive() && bond.IsFullLv();
    UIUtility::SetText(*Owner(), "titleName", bond.FetterName() + (bond.IsActive() ? "" : Text(TextKey::NextLevel)));
    const FetterDescSplit desc(bond);
    UIUtility::SetText(*Owner(), "DescTable/desc", desc.AttrDescHead);
    UIUtility::SetText(*Owner(), "DescTable/descAttr", desc.AttrDescTail);
    UIUtility::SetText(*Owner(), "DescTable/descNext", desc.AttrDescNextHead);
    UIUtility::SetText(*Owner(), "DescTable/descNextAttr", desc.AttrDescNextTail);
    // Only this label is hidden at the full level; descNextAttr stays, and SetLevel paints it as
    // active if the bond is.
    Find<SceneObject>(*Owner(), "DescTable/descNext")->SetActive(!bond.IsFullLv());
    // Comes last, as the texts and the hidden label change what there is to arrange.
    Find<engine::Table>(*Owner(), "DescTable")->LayOutNow();
}

void PartFettersItem::SetMembers(const IBaseFetter& bond)
{
    auto* table = Find<engine::Grid>(*Owner(), "Table");
    for (SceneObject* before : table->Owner()->Children())
    {
        // At once, so that the old cells are gone when the grid is laid out below.
        before->DestroyAtOnce();
    }
    for (const FetterMember& member : bond.Members())
    {
        if (auto* cell = PartFettersCell::Create(member.kind, table->Owner(), ViewID::UI_MainViewNew))
        {
            cell->Show(bond, member.id);
        }
    }
    table->LayOutNow();
}

void PartFettersItem::SetLevel(int32_t level, bool isActive, bool withEffect)
{
    using namespace FettersHelper;
    // Written before the loop, which colours whatever text it finds in the labels.
    UIUtility::SetText(*Owner(), "titleLv", "Lv." + std::to_string(level));
    for (const char* path : {"titleName", "titleLv", "DescTable/desc", "DescTable/descAttr"})
    {
        SetColor(path, isActive ? ActiveColor : GrayColor);
    }
    SetColor("DescTable/descNext", GrayColor);
    SetColor("DescTable/descNextAttr", m_isFullLv ? ActiveColor : GrayColor);
    for (const char* effect : {"titleName/fx_fetter", "titleLv/fx_fetter"})
    {
        Find<SceneObject>(*Owner(), effect)->SetActive(withEffect);
    }
}

void PartFettersItem::SetColor(std::string_view path, std::string_view color)
{
    auto* label = Find<Label>(*Owner(), path);
    label->SetText(FettersHelper::Paint(label->Text(), color));
}
