/*
 * Drags real lists by one of their rows and checks that they move. For each entry the window is
 * put under the UI root and its container is filled with 20 copies of the row's prefab. A finger
 * then pulls at the third row, and the object of the scroll view above the container must have
 * moved. The window is destroyed before the next entry, so each starts with a fresh one.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UIRoot.h"
#include "support/ViewTest.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

/// Wherever there is more than fits. Lists without a place that can be dragged look right and end at their last row in
/// sight.
TEST_F(ViewTest, ListsAreScrolledByTheirRows)
{
    constexpr struct
    {
        const char* window;
        const char* rows;
        const char* row;
    } Lists[] = {
        {"Vip/UI_GiveMonthCard", "offset/Scroll View/Grid", "Vip/Part_GiveMonthCardItem"},
        {"RoleInfo/Player/Fashion/UI_Fashion", "scrollView/Grid", "RoleInfo/Player/Fashion/Part_FashionItem"},
        {"Guild/UI_GuildLog", "offset/Scroll View/Table", "Guild/Part_GroupLog"},
        {"Guild/UI_GuildRank", "offset/Scroll View/Grid", "Guild/Part_Rank"},
        {"Copy/UI_CopySweep", "offset/SweepBox/Scroll View/SweepGrid", "Copy/Part/PART_BattleRewards"},
        {"Copy/UI_CopySweep", "offset/SweepBox/Scroll View/SweepGrid", "Copy/Part/PART_SweepSuccess"},
        {"GuildDungeon/UI_GroupCopyDetails", "bangpaifuben/zhanzhu/Scroll View/Grid",
         "GuildDungeon/Part_GroupCopyBattleView"},
        {"Store/UI_AutoSell", "Scroll View/Grid", "Store/Rart_AutoSellCommodityCell"},
        {"LimitHero/UI_LimitHero", "offset/IntegralRank/Scroll View/Grid", "LimitHero/Part_IntegralRankItems"},
    };
    const auto make = [](const std::string& name, SceneObject& parent)
    {
        SceneObject* object = UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/" + name + ".prefab");
        UIUtility::AddChildToTarget(&parent, object);
        return object;
    };
    for (const auto& [window, rows, row] : Lists)
    {
        // Names the row when a check fails, since the window alone is not enough: one of them is
        // listed with two kinds of row.
        SCOPED_TRACE(row);
        SceneObject* view = make(window, *engine::UIRoot::Current()->Owner());
        auto* container = view->FindChild(rows)->Get<engine::LayoutContainer>();
        SceneObject* middle = nullptr;
        for (int32_t i = 0; i < 20; ++i)
        {
            SceneObject* added = make(row, *container->Owner());
            middle = i == 2 ? added : middle;
            // Only rows with a label on their own object get a text here; others keep what their
            // prefab holds.
            if (auto* text = added->Get<engine::Label>())
            {
                text->SetText("阿福 加入了帮派");
            }
        }
        // The rows need their final places before the finger's position is worked out from one of
        // them.
        container->LayOutNow();
        Step();
        const SceneObject& list = *container->Owner()->GetAbove<engine::ScrollView>()->Owner();
        const float before = list.LocalPosition().y;
        const engine::Vec2 finger = UiDriver::PointOf(*middle);
        UiDriver::Drag(finger, finger + engine::Vec2(0, 60));
        // The finger goes 60, so 20 asks only that the list follows, in either direction, and not
        // how closely.
        EXPECT_GT(std::abs(list.LocalPosition().y - before), 20);
        view->Destroy();
        Step();
    }
}
