/*
 * Puts item icons, slots and places for equipment under the Normal root and checks which of their
 * parts are active, how they answer clicks and holds, and what is left of a former use. Icons are
 * taken with GetItemIcon and given back with Recycle, and the same object then serves again, which
 * several tests rely on. Much of what is laid out in rows is there for the picture alone.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "equipment/PartEquipItem.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/widgets/ItemSlot.h"
#include "items/widgets/PartItemIcon.h"
#include "support/PlayerTest.h"
#include "ui/UICommonTipsView.h"

#include <algorithm>

using engine::SceneObject;
using namespace ItemNameSpace;

class ItemIcons : public PlayerTest
{
protected:
    static SceneObject* Root() { return Views().Roots().Of(UIViewType::Normal); }
    static bool IsShown(const engine::Component& icon, const char* part)
    {
        // The result of FindChild is used unchecked, so the part has to exist in the icon's
        // template.
        return icon.Owner()->FindChild(part)->IsActive();
    }
    /// Each a place further to the right.
    template <class T>
    T* Place(T* icon, float y)
    {
        // Moves on before placing: from -550 the first icon of a row comes to -440, the second to
        // -330.
        icon->Owner()->SetLocalPosition({m_x += 110, y, 0});
        return icon;
    }

    // Where the last icon was put. Set it back to -550 to begin another row, and give Place
    // another y.
    float m_x = -550;
};

TEST_F(ItemIcons, LieBeforeTheGroundOfAWindowThatIsYoungerThanThey)
{
    // Fills the pools first, so that the window made below gets icons that are older than itself
    // and its ground. With fresh icons the order of creation alone could give the right result.
    PartItemIcon::GetItemIcon(Root())->Recycle();
    PartRoleHeadIcon::CreateHeadIcon(Root())->Recycle();
    SceneObject* const window = SceneObject::Create("Window", Root());
    engine::Widget* const ground = window->Add<engine::Sprite>();
    window->SetActive(false); // it opens once it is filled
    const PartItemIcon* const item = PartItemIcon::GetItemIcon(window);
    PartRoleHeadIcon* const head = PartRoleHeadIcon::CreateHeadIcon(window);
    head->SetData("201001_1", "3_2", 30);
    window->SetActive(true);
    Step();
    EXPECT_TRUE(IsShown(*head, "Level"));
    const std::vector<engine::Widget*>& drawn = engine::Panel::Nearest(*window)->Widgets();
    for (const engine::Component* const icon : std::initializer_list<const engine::Component*>{item, head})
    {
        // Both iterators point into the same list, so this compares positions: the ground has to
        // come earlier among the panel's widgets than the icon.
        EXPECT_LT(std::ranges::find(drawn, ground), std::ranges::find(drawn, icon->Owner()->Get<engine::Widget>()));
    }
}

TEST_F(ItemIcons, ShowEachKindWithItsMarks)
{
    // Pieces and soul stones carry different marks, and no case has both. A count of 1 is still
    // written, while the 0 of 704002 hides the label.
    const struct
    {
        int32_t id;
        int32_t count;
        bool isPiece;
        bool isSoulStone;
    } cases[] = {{801001, 12, false, false},
                 {702001, 3, true, false},
                 {604005, 1, true, false},
                 {704002, 0, false, true},
                 {602001, 1, false, false}};
    for (const auto& each : cases)
    {
        auto* icon = Place(PartItemIcon::GetItemIcon(Root()), 150);
        icon->SetData(each.id, each.count);
        icon->NameActive(true);
        EXPECT_EQ(IsShown(*icon, "SuiPian"), each.isPiece) << each.id;
        EXPECT_EQ(IsShown(*icon, "HunYu"), each.isSoulStone) << each.id;
        EXPECT_EQ(IsShown(*icon, "Count"), each.count > 0) << each.id;
    }
    auto* none = Place(PartItemIcon::GetItemIcon(Root()), 150);
    none->SetDataShowZero(801001, 0);
    // The icons share one name and the path finds the first of them, 801001 with 12, not the one
    // just set to zero.
    EXPECT_EQ(UiDriver::Text("Part_GoodsItem(Clone)/Count"), "12");
    EXPECT_TRUE(IsShown(*none, "Count"));
    auto* material = Place(PartItemIcon::GetItemIcon(Root()), 150);
    material->SetData(804001, 1, true);
    material->SetCount("3/10");
    Place(PartItemIcon::GetEmptyItem(Root()), 150);
    auto* chosen = Place(PartItemIcon::GetItemIcon(Root()), 150);
    chosen->SetData(805001, 4);
    chosen->SetSelectedState(PartItemIcon::GoodSelectState::Green_TickOff);
    chosen->CutActive(true);
    chosen->HotActive(true);

    // A second row below the first. Nothing is asserted of it or of the third; they are for the
    // picture.
    m_x = -550;
    for (const int32_t id : {801001, 702001, 704002, 700006})
    {
        Place(ItemSlot::Create(Root()), 0)->UpdateWithData({id, 7});
    }
    using enum EquipItemState;
    m_x = -550;
    for (const auto state :
         {On, Green_CanWear, Gray_CanWear, Green_CanCompose, Gray_CanCompose, MateAvailable, NotEnough})
    {
        auto* place = Place(PartEquipItem::Create(Root(), 0), -150);
        place->SetData(700001, 4);
        // Of the seven states On alone keeps its colours, the six others turn gray.
        place->IconGray(state != On);
        place->SetItemState(state);
    }
    Picture("ItemIcons");
}

TEST_F(ItemIcons, AnswerTouchesAndForgetThemInThePool)
{
    auto* icon = PartItemIcon::GetItemIcon(Root());
    std::string touched;
    icon->ItemOnClick = [&] { touched += "icon "; };
    icon->CutOnClick = [&] { touched += "minus "; };
    icon->CutActive(true);
    icon->SetSelectedState(PartItemIcon::GoodSelectState::Yellow_Frame);
    icon->SetData("stack", 801001, 4);
    UiDriver::Click("Part_GoodsItem(Clone)");
    // The frame was chosen before the click, so three turns leave it hidden; an even number would
    // leave it shown.
    EXPECT_FALSE(IsShown(*icon, "Select2")) << "press, release and click each turn it";
    // The minus has a handler of its own, and a click on it must not reach the icon's as well.
    UiDriver::Click("Part_GoodsItem(Clone)/Reduce");
    EXPECT_EQ(touched, "icon minus ");

    icon->Recycle();
    auto* again = PartItemIcon::GetItemIcon(Root());
    EXPECT_EQ(again, icon);
    EXPECT_EQ(again->SlotId(), "");
    again->bPressShowTip = true;
    again->SetData(801001, 4);
    UiDriver::Hold("Part_GoodsItem(Clone)", 0.1f);
    // Nothing was added, so the handlers set before Recycle are gone. They refer to locals of
    // whoever had the icon before and must not outlive that use.
    EXPECT_EQ(touched, "icon minus ");
}

TEST_F(ItemIcons, EndInThePoolWhatTheyHaveBegun)
{
    auto* icon = PartItemIcon::GetItemIcon(Root());
    icon->bPressShowTip = true;
    icon->SetData(801001, 4);
    engine::Input::PushPointer(UiDriver::PointOf(*icon->Owner()));
    // The button goes down and is never released here, so the tip is still open when the icon is
    // recycled.
    engine::Input::PushButton(true);
    Step();
    EXPECT_TRUE(Views().IsOnShowing(UICommonTipsView::Id));
    icon->SetScale(1.5f);
    // Begins a tween of one second and lets a single step of it pass, so that Recycle meets it
    // halfway.
    engine::TweenScale::Begin(*icon->Owner(), 1, engine::Vec3(1));
    Step();

    icon->Recycle();
    EXPECT_FALSE(Views().IsOnShowing(UICommonTipsView::Id)) << "the finger is still there";
    EXPECT_EQ(PartItemIcon::GetItemIcon(Root()), icon);
    // Gives a tween that was left running the chance to change the scale again; without this step
    // the check below could pass too early.
    Step();
    EXPECT_EQ(icon->Owner()->LocalScale(), engine::Vec3(1));
}

TEST_F(ItemIcons, SlotsNeverShrinkTextsBeyondReading)
{
    auto* slot = ItemSlot::Create(Root());
    auto* name = slot->Owner()->Get<engine::Label>("Name");
    name->SetFontSize(30);
    // Scaled along, the font of 30 would come to 1.5; instead it is left as it is.
    slot->SetScale(0.05f);
    EXPECT_EQ(name->FontSize(), 30);
    slot->SetSize(60, 100);
    EXPECT_EQ(name->FontSize(), 22);
    // Half of 30 would be 15 and half of 22 only 11, yet the text stays at 18.
    slot->SetScale(0.5f);
    EXPECT_EQ(name->FontSize(), 18);

    std::string clicked;
    slot->UpdateWithData({702001, 0}, {},
                         [&](ItemSlot& touched) { clicked = touched.itemInfo().GetNameWithPostfix(); });
    UiDriver::Click("Part_Item(Clone)");
    // Compares just the beginning and the length, so the test doesn't depend on the wording of the
    // postfix.
    EXPECT_EQ(clicked.substr(0, slot->itemInfo().getName().size()), slot->itemInfo().getName());
    EXPECT_GT(clicked.size(), slot->itemInfo().getName().size());
    EXPECT_EQ(ItemInfo(0).getName(), "");
}
