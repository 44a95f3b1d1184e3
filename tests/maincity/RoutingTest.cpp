/*
 * Sends button handler names through the command system and records what opens in response. Click
 * empties the record, sends one name and returns what was added, in order. The replaced features,
 * the foreground requests and the "Entrance" event write to the same list, so it also shows that
 * an entrance is reported before its feature opens.
 */
#include "core/AppFacade.h"
#include "core/UIEventMgr.h"
#include "maincity/MainViewNewLogic.h"
#include "support/ForegroundRequests.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"

using Texts = std::vector<std::string>;

class RoutingTest : public PlayerTest
{
protected:
    RoutingTest()
    {
        // Called only so that the instance exists before commands are sent.
        MainViewNewLogic::Instance();
        GameFramework::AppFacade::Instance().RegisterCommand<MainViewNewCommand>("MainViewNewCommand");
        replaced.Add("MainCopyLogic", "ShowNormalCopyView", [this] { opened.push_back("chapters"); });
        replaced.Add("VipLogic", "ShowVipPrivilegeView",
                     [this](int32_t level) { opened.push_back("vip " + std::to_string(level)); });
        entrance = UIEventMgr::Register("Entrance", [this](const ScriptValue& view)
                                        { opened.push_back("from " + std::to_string(view.As<int32_t>())); });
    }
    // The listener holds this fixture's address, so it has to be removed before the fixture is
    // gone.
    ~RoutingTest() override { entrance(); }

    Texts Click(const std::string& handler)
    {
        opened.clear();
        GameFramework::AppFacade::Instance().SendMessageCommand("MainViewNewCommand", handler);
        return opened;
    }

    // Declared first, so that it outlives the members whose callbacks write to it.
    Texts opened;
    const ForegroundRequests requests{[this] { opened.push_back("draw"); }};
    ReplacedMethods replaced;
    RemovalAction entrance;
};

TEST_F(RoutingTest, ButtonsOpenTheirFeature)
{
    EXPECT_EQ(Click("OnClickBtnBattle"), (Texts{"from 63", "chapters"}));
    // The role view isn't replaced: only its entrance is recorded, and the view itself is looked
    // up afterwards.
    EXPECT_EQ(Click("OnClickBtnRole"), Texts{"from 80"});
    EXPECT_TRUE(Views().IsOnShowing(ViewID::RoleList));
    EXPECT_EQ(Click("OnClickBtnBackPack"), Texts{}) << "closed to a new player, and no entrance";
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIItemBag));
    EXPECT_EQ(Click("OnClickBtnUnheardOf"), Texts{});
}

TEST_F(RoutingTest, TheHighestVipLevelHasNoNextOne)
{
    Sync({Base("me", 100001, 20)}); // draws are open to him
    const auto setVip = [](int32_t level) {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","vip":)" + std::to_string(level) + "}", level}});
    };
    // At 14 the button offers the next level, 14 + 1 = 15. At 15 there is none, and it leads to
    // the draw instead.
    setVip(14);
    EXPECT_EQ(Click("OnClickBtnFirstRecharge"), Texts{"vip 15"});
    setVip(15);
    EXPECT_EQ(Click("OnClickBtnFirstRecharge"), Texts{"draw"});
}
