/*
 * Runs the two kinds of cells in the handbook: the type tabs and the weapon cards. A click on a
 * tab stores its type in MagicHandbookLogic and has the window redrawn, which hands the cells new
 * contents through ShowItem. A card remembers its weapon's item id, and its buttons pass that id
 * on to other screens.
 */
#include "magic/MagicHandbookPart.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/ItemGainCfg.h"
#include "items/screens/ItemGainLogic.h"
#include "magic/MagicFetters.h"
#include "magic/MagicHandbookLogic.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"

using engine::Label;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(MagicHandbookLeftPartItem) {}
COMPONENT_TYPE(MagicHandbookPartItem) {}

// --- types

void MagicHandbookLeftPartItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { ClickLeftButtonEvent(); });
}

void MagicHandbookLeftPartItem::ShowItem(const MagicTypeCfgHelper::Pointer& type, MagicType selected)
{
    // Kept for the click, which has to choose the type that the tab shows at that moment.
    m_CurCfg = type;
    Find(*Owner(), "Light")->SetActive(type->Type() == selected);
    Find<Label>(*Owner(), "Label")->SetText(type->name);
    Find<Sprite>(*Owner(), "Sign")->SetSpriteName(type->icon);
}

void MagicHandbookLeftPartItem::ClickLeftButtonEvent() const
{
    // The type is stored first, because the redraw reads it back to pick the cards and the lit
    // tab.
    MagicHandbookLogic::Instance().SetSelectType(m_CurCfg->Type());
    MagicHandbookLogic::Instance().UpdateView();
}

// --- cards

void MagicHandbookPartItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "BtnWatch", [this] { ClickPreBtnEvent(); });
    UIUtility::SetClick(*Owner(), "BtnGet", [this] { ClickGetBtnEvent(); });
    UIUtility::SetClick(*Owner(), "MagicInfo/MagicFetter/Fetter", [this] { ClickFetterEvent(); });
}

void MagicHandbookPartItem::ShowItem(int32_t item, bool showArrow)
{
    // A card can be given another weapon when the type changes. The model and texts are rebuilt
    // only for a new id, while the arrow and the collected mark are set each time, as they can
    // change for the same weapon. The id starts at 0, so the first real item is drawn.
    const bool isAnother = m_CurMagicModelID != item;
    m_CurMagicModelID = item;
    Find(*Owner(), "Arrow")->SetActive(showArrow);
    Find<Sprite>(*Owner(), "MagicInfo/Collect")
        ->SetSpriteName(MagicUtil::CheckMagicGeted(item) ? "MagicColl" : "MagicUnColl");
    if (isAnother)
    {
        ShowMagic();
    }
}

void MagicHandbookPartItem::ShowMagic()
{
    constexpr int32_t Depth = 200;
    const auto row = ItemCfgHelper::getMagicCfg(m_CurMagicModelID);
    Find<Label>(*Owner(), "MagicInfo/MagicName")->SetText(row->name);
    Find<Sprite>(*Owner(), "MagicInfo/MagicGrade")->SetSpriteName(row->qualityName);
    MagicUtil::AddMagicModel(Find<engine::Widget>(*Owner(), "Bg"), row->modleId,
                             *Find(*Owner(), "MagicInfo/Icon/parent"), true, Depth);
    // This is the bond with any role, while a click asks for the main role's. A card can therefore
    // name a bond and still answer the click with the tip that there is none.
    const auto bond = MagicFetters::Of(m_CurMagicModelID);
    Find<Label>(*Owner(), "MagicInfo/MagicFetter/Fetter")->SetText(bond ? "[u]" + bond->fettersName + "[/u]" : "");
    const auto source = ItemGainCfgHelper::GetItemGainCfg(m_CurMagicModelID);
    // Set to an empty text without a source, so that a reused card does not keep the former
    // weapon's.
    Find<Label>(*Owner(), "MagicInfo/Channel/Label1")->SetText(source ? source->gainDesc : "");
}

void MagicHandbookPartItem::ClickPreBtnEvent() const
{
    MagicMainLogic::Instance().OnClickBtnWatch(m_CurMagicModelID);
}

void MagicHandbookPartItem::ClickGetBtnEvent() const
{
    ItemGainLogic::Show(m_CurMagicModelID, 0);
}

void MagicHandbookPartItem::ClickFetterEvent() const
{
    if (MagicFetters::WithMainRole(m_CurMagicModelID))
    {
        return MagicHandbookFetterLogic::Show(m_CurMagicModelID);
    }
    UIMsgTips::Show(TextKey::WeaponHasNoBond);
}
