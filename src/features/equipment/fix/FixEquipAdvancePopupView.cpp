/*
 * Two popups show a piece before and after a step, one for quality and one for stars. Both work
 * out the result from a single item, so it must still be in the state before the step. Each fills
 * two heads and the attribute rows through shared helpers, then sets its own title picture.
 */
#include "equipment/fix/FixEquipAdvancePopupView.h"

#include "core/AssetManager.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "equipment/SimpleEquipItem.h"
#include "equipment/fix/AttrLevelUpItem.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(FixEquipAdvancePopupView) {}
COMPONENT_TYPE(FixEquipAwakenPopupView) {}

namespace
{

/// Made when its place is first filled.
void ShowHead(engine::SceneObject& place, const std::string& icon, const std::string& name, int32_t quality,
              int32_t star)
{
    // A head made earlier is found here and updated, so filling the popup again doesn't add a
    // second one.
    auto* head = place.GetInSubtree<SimpleEquipItem>(true);
    if (!head)
    {
        auto* const made = AssetManager::LoadRes<engine::SceneObject>(SimpleEquipItem::PAHT);
        // If the loaded object can't be added, the component goes on the place itself, so there is
        // still a head to update.
        head = (UIUtility::AddChildToTarget(&place, made) ? made : &place)->Add<SimpleEquipItem>();
    }
    head->UpdateView(icon, name, quality);
    head->ShowStar(star);
}

} // namespace

FixEquipAdvancePopupView* FixEquipAdvancePopupView::Show(const Data& item)
{
    return UIManager::Instance().ShowView<FixEquipAdvancePopupView>({.data = item});
}

void FixEquipAdvancePopupView::InitViewProperty()
{
    SetTipsProperty();
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderEvent = [] {}; // only its button closes it
}

void FixEquipAdvancePopupView::OnBindViewElements()
{
    OnClick("offset/Btn_Challenge", [this] { Close(); });
}

void FixEquipAdvancePopupView::InitData(const ViewData& data)
{
    // Without an item the popup keeps the contents it has.
    if (const Data item = Read<Data>(data))
    {
        Fill(*item);
    }
}

void FixEquipAdvancePopupView::Fill(const FixEquipItemData& item)
{
    ShowHead(*Find("offset/AirtifactHead/before"), item.IconPath(), item.Name(), item.Quality(), item.Star());
    // The later quality is counted up from the item: 3 shows as 3 and 4. An item already advanced
    // would show one step too far.
    ShowHead(*Find("offset/AirtifactHead/after"), item.IconPath(), item.Name(), item.Quality() + 1, item.Star());
    AttrLevelUpItem::ShowRows(*Find<Table>("offset/Table"), Id, item, item.PlusNextQualityPropertyList());
    Find<Sprite>("Zt")->SetSpriteName("ZT_JinHuaChengGong");
}

void FixEquipAdvancePopupView::OnShowView()
{
    constexpr float SecondsOfTitle = 1.1f;
    // The title picture lies outside this part, so it is seen alone for 1.1 seconds before the
    // heads, rows and button appear.
    Find("offset")->SetActive(false);
    CallLater(SecondsOfTitle, [this] { Find("offset")->SetActive(true); });
}

void FixEquipAdvancePopupView::OnHideView()
{
    // A popup hidden within that time still has the call waiting, which must not switch the
    // contents on later.
    CancelAllCalls();
}

// --- stars

FixEquipAwakenPopupView* FixEquipAwakenPopupView::Show(const Data& item)
{
    return UIManager::Instance().ShowView<FixEquipAwakenPopupView>({.data = item});
}

void FixEquipAwakenPopupView::Fill(const FixEquipItemData& item)
{
    const FixEquipCfg& row = item.EquipCfg();
    ShowHead(*Find("offset/AirtifactHead/before"), item.IconPath(), item.Name(), item.Quality(), item.Star());
    // The right head takes the awakened icon and name straight from the table, because the item
    // itself still has its old star count. Quality stays the same on both sides.
    ShowHead(*Find("offset/AirtifactHead/after"), row.awakenIconId, row.awakenName, item.Quality(), item.Star() + 1);
    AttrLevelUpItem::ShowRows(*Find<Table>("offset/Table"), FixEquipAdvancePopupView::Id, item,
                              item.PlusNextStarPropertyList());
    Find<Sprite>("Zt")->SetSpriteName("ZT_ShengXingChengGong");
}
