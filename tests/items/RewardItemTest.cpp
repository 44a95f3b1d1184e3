/*
 * Fills the cells that show rewards and compares what can be seen of them as one line of text. No
 * player data is synced: items are given by id and count, or as tagItemData filled by hand. Cells
 * are often filled twice, since a part left over from the first filling would turn up in the text.
 * The tests that ask for an id the tables lack clear the log afterwards. The last test does the
 * same kind of check for a row of stars.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "items/rewards/GoodsCell.h"
#include "items/rewards/PartRewardItem.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "support/ViewTest.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/UICommonTipsView.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using engine::Vec3;

class RewardItems : public ViewTest
{
protected:
    template <class T = SceneObject>
    static T* Add(const std::string& path, Vec3 place)
    {
        SceneObject* object = UIPoolManager::Instance().GetUITemplate(path);
        UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), object)->SetLocalPosition(place);
        // Decided while compiling, because Add takes components and a SceneObject isn't one; an
        // ordinary if would have to compile both branches.
        if constexpr (std::is_same_v<T, SceneObject>)
        {
            return object;
        }
        else
        {
            return object->Add<T>();
        }
    }
    /// The parts that can be seen, with their texts and sprites.
    static std::string Seen(const SceneObject& object)
    {
        std::string parts;
        for (const SceneObject* part : object.Children())
        {
            const auto* label = part->Get<engine::Label>();
            const auto* sprite = part->Get<engine::Sprite>();
            // A label's text goes before a sprite's name. An active Count with 12 gives "Count:12
            // ", a part with neither text nor sprite name just its own name and a space.
            const std::string text = label ? label->PrintedText() : sprite ? sprite->SpriteName() : "";
            parts += part->IsActive() ? part->Name() + (text.empty() ? " " : ":" + text + " ") : "";
        }
        return parts;
    }
};

TEST_F(RewardItems, ShowWhatMattersOfEachKind)
{
    const auto path = PartRewardItem::GetPartItemTemplate();
    // The last part is named after id and count, as in 801001_12. The piece with a count of 0 ends
    // in _1 instead, and its Count is active but has no text.
    const struct
    {
        int32_t id;
        int32_t count;
        const char* seen;
    } cases[] = {
        {801001, 12, "Icon Quality:quality_frame_2 Count:12 Name:经验丹 801001_12 "},
        {702001, 0, "Icon Quality:quality_frame_2 Flag:JiaoBiao_SuiPian Count Name:玄铁剑碎片 702001_1 "},
        {704002, 3, "Icon Quality:quality_frame_3 Flag:JiaoBiao_LingHunShi Count:3 Name:杨戬灵魂石 704002_3 "},
        {602001, 1, "Icon Quality:quality_frame_4 MagicType:Gongji_00 MagicLevel:1 Name:番天印 602001_1 "},
        {1, 50000, "Icon Quality:quality_frame_1 Count:50000 Name:铜钱 1_50000 "},
    };
    float x = -300;
    for (const auto& each : cases)
    {
        auto* item = Add<PartRewardItem>(path, {x, 60, 0});
        // Runs with another item and other flags first, so that each case also proves that the
        // second call hides or replaces what the first one left.
        item->SetData(701001, 5, true, true, true, true); // whatever it showed before
        item->SetData(each.id, each.count, false, true, true, true);
        EXPECT_EQ(Seen(*item->Owner()), each.seen);
        x += 120;
    }
    log.Clear(); // there is no 701001

    auto* hero = Add<PartRewardItem>(path, {x, 60, 0});
    hero->SetHeroData(201001, 1, 2);
    EXPECT_EQ(Seen(*hero->Owner()), "Icon Quality:quality_frame_0 Name:哪吒 TagId ");
    // The colour becomes markup around the name within the label's own text.
    hero->ChangeNameColor("ff0000");
    EXPECT_EQ(hero->Owner()->Get<engine::Label>("Name")->Text(), "[ff0000]哪吒[-]");

    // An item with attributes of its own, which the calls by id and count above can't carry.
    const auto weapon = std::make_shared<tagItemData>();
    weapon->init(602002);
    weapon->SetExtendAttr(ItemBag::Magic_Level, "18");
    weapon->SetExtendAttr(ItemBag::Magic_State, "1");
    auto* worn = Add<PartRewardItem>(path, {-300, -120, 0});
    worn->SetData(weapon, true, false, true, true);
    EXPECT_TRUE(worn->isStateLableVisible());
    // Only for the picture, in a second row beside the weapon.
    auto* grey = Add<PartRewardItem>(path, {-180, -120, 0});
    grey->SetData(805002, 99, false, false, true, true);
    grey->GrayItem(true);
    Step();
    Picture("RewardItems");
}

TEST_F(RewardItems, TellAboutThemselvesWhilePressed)
{
    auto* item = Add<PartRewardItem>(PartRewardItem::GetPartItemTemplate(), Vec3(0));
    item->SetData(801001, 1, false, true, true, true);
    int clicks = 0;
    item->SetItemClickHandler([&] { ++clicks; });
    Step();
    // Hold returns after the finger has been lifted, when the tip is closed again. Only a listener
    // can tell that it was open in between.
    bool wasShown = false;
    const RemovalAction listener =
        View::OnShowEventStream.Subscribe([&](ViewID view) { wasShown |= view == UICommonTipsView::Id; });
    UiDriver::Hold("Part_RewardItem(Clone)", 0.3f);
    EXPECT_TRUE(wasShown);
    EXPECT_FALSE(Views().IsOnShowing(UICommonTipsView::Id));
    // A long press counts as a click too, so the handler runs once besides the tip.
    EXPECT_EQ(clicks, 1);
    // The listener writes to a local of this test and would be called for later views if it
    // stayed.
    listener();
}

TEST_F(RewardItems, IconsAreUsedAgain)
{
    SceneObject* parent = Views().Roots().Of(UIViewType::Normal);
    PartItemIcon* icon = PartItemIcon::GetItemIcon(parent);
    icon->SetData(702001, 7, true);
    icon->NameActive(true);
    Step();
    Picture("ItemIcon");
    const SceneObject* object = icon->Owner();
    EXPECT_EQ(Seen(*object), "Icon Quality:quality_frame_2 SuiPian:title_mark first_drop_bg:title_mark Count:7 "
                             "Name:玄铁剑碎片 ");
    icon->Recycle();
    PartItemIcon* next = PartItemIcon::GetItemIcon(parent);
    // The pool hands out the very object that was given back, so the next check really is about
    // leftovers.
    EXPECT_EQ(next->Owner(), object);
    next->SetData(704001, 0);
    // Name, SuiPian and first_drop_bg of the former use are gone, and the count of 0 hides Count.
    // Only the mark of the new kind is there.
    EXPECT_EQ(Seen(*object), "Icon Quality:quality_frame_3 HunYu:title_mark ");
}

TEST_F(RewardItems, CellsOfOtherLayoutsAreFilledToo)
{
    SceneObject* object = SceneObject::Create("Cell", Views().Roots().Of(UIViewType::Normal));
    // A cell put together by hand, with names that differ from those in the templates: icon for
    // Icon and Num for Count. The cell has to find its parts by these as well.
    for (const char* name : {"icon", "Quality", "SuiPian"})
    {
        SceneObject::Create(name, object)->Add<engine::Sprite>();
    }
    for (const char* name : {"Num", "Lv", "Select"})
    {
        SceneObject::Create(name, object)->Add<engine::Label>();
    }
    GoodsCell cell(object);
    // The label Select is active when created and would otherwise appear in each of the texts
    // below.
    cell.SetSelectStatus(false);
    cell.SetData(801001, 1);
    // A single item shows no number; from the 2 of the next case on Num is there.
    EXPECT_EQ(Seen(*object), "icon:Item/exp_pill Quality:quality_frame_2 ");
    cell.SetData(702001, 2);
    EXPECT_EQ(Seen(*object), "icon:Item/sword Quality:quality_frame_2 SuiPian:JiaoBiao_SuiPian Num:2 ");
    tagItemData weapon;
    weapon.modelId = 602001;
    weapon.SetExtendAttr(ItemBag::Magic_Level, "12");
    // The level stands in Lv, while the mark and the number of the piece before it must disappear.
    cell.SetData(weapon);
    EXPECT_EQ(Seen(*object), "icon:Item/seal Quality:quality_frame_4 Lv:12 ");
    // An id that isn't in the tables brings up a message box with that id instead of ending the
    // program.
    cell.SetData(99, 1);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "cfg id is null :99");
    log.Clear(); // the table misses it, too
}

TEST_F(RewardItems, StarsAreLitOneByOne)
{
    auto* row = SceneObject::Create("Stars")->Add<engine::Grid>();
    UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), row->Owner());
    row->cellWidth = 40;
    // Nine stars are asked for with three of them lit, but the row gets seven.
    PartStar::UpdateStarShow(row, 9, 3, EStarSizeType::STAR_LARGE);
    ASSERT_EQ(row->Owner()->ChildCount(), 7);
    // Children count from 0, so 2 is the last lit star and 3 the first dull one.
    EXPECT_EQ(row->Owner()->Child(2)->Get<engine::Sprite>()->SpriteName(), "ect_star_03");
    EXPECT_EQ(row->Owner()->Child(3)->Get<engine::Sprite>()->SpriteName(), "ect_star_d");
    Step();
    Picture("Stars");
    PartStar::UpdateStarShow(row, 0, 3);
    // Asks what the grid lays out and not for ChildCount, which leaves open whether the stars are
    // destroyed or merely hidden.
    EXPECT_TRUE(row->LaidOutChildren().empty());
}
