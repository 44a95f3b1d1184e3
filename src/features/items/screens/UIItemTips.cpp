/*
 * Shows a popup about one item and places it by the object that was pressed. Show parses the ID,
 * opens the view with the tip data and then positions it, while InitData fills icon and texts from
 * the same data.
 */
#include "items/screens/UIItemTips.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>

COMPONENT_TYPE(UIItemTips) {}

void UIItemTips::Show(const ItemTipsData& tips, const engine::SceneObject& pressed)
{
    constexpr int32_t FirstItem = 20; // currencies come before
    const auto id = TryParseInt(tips.itemId);
    if (!id)
    {
        engine::Log::Warning("invalid ID:{}", tips.itemId);
        return;
    }
    // An ID of 19 opens nothing, 20 does. The pointer is null for a currency, so it is checked
    // before the tip is placed.
    auto* view = *id < FirstItem ? nullptr : UIManager::Instance().ShowView<UIItemTips>({.data = tips});
    if (view)
    {
        view->SetTipsPosition(pressed);
    }
}

void UIItemTips::HideView()
{
    UIManager::Instance().CloseView<UIItemTips>();
}

void UIItemTips::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::Normal;
}

void UIItemTips::OnBindViewElements()
{
    m_icon = PartItemIcon::GetItemIcon(Find("offset/Item"), true, false);
}

void UIItemTips::InitData(const ViewData& data)
{
    RefreshView(ParseInt(Read<Data>(data).itemId));
}

void UIItemTips::RefreshView(int32_t itemId)
{
    const auto row = ItemCfgHelper::GetConfig(itemId);
    if (!row)
    {
        return;
    }
    m_icon->SetData(itemId, 0);
    Find<Label>("offset/Name")->SetText(row->name);
    Find<Label>("offset/Description")->SetText(row->description);
    Find<Label>("offset/Count")
        ->SetText(Text(TextKey::Owned) + std::to_string(GameData::Instance().GetItemCountByModelId(itemId)));
    Find<Label>("offset/Price")->SetText(std::to_string(row->sellPrice));
}

void UIItemTips::SetTipsPosition(const engine::SceneObject& pressed)
{
    constexpr float UsualHeight = 168;
    constexpr float TopBar = 60;
    const auto* picture = pressed.Get<Sprite>("offset/bg");
    const float itemHeight = picture ? picture->Height() : UsualHeight;
    const auto* ground = Find<Sprite>("offset/bg");
    const float right = engine::UIRoot::DesignWidth / 2;
    const float top = engine::UIRoot::DesignHeight / 2;

    // Taking over the pressed object's position and reading it back as a local one converts it to
    // the space of this view's parent, in which the limits below are given.
    Owner()->SetPosition(pressed.Position());
    engine::Vec3 place = Owner()->LocalPosition();
    // The tip starts half its width to the left and so is centred on the object. With right at 640
    // and a tip 300 wide, x stays between -640 and 340.
    place.x = std::clamp(place.x - ground->Width() / 2, -right, right - ground->Width());
    // y is the tip's top edge: a tip of 200 above an item of 100 goes up by 250, so its bottom
    // meets the item's upper edge. The limits keep the bottom on the screen and the top bar free.
    // std::clamp needs the lower limit not to exceed the upper, so the tip has to fit between
    // them.
    place.y = std::clamp(place.y + ground->Height() + itemHeight / 2, ground->Height() - top, top - TopBar);
    Owner()->SetLocalPosition(place);
}
