/*
 * Checks when a feature is open, what the player is told when it is closed, and how newly opened
 * features are announced. Gates answers the game's hooks from fields that a test sets, while level
 * and VIP arrive as synced records. Unlocks adds unlock tables and a menu whose children bear the
 * rows' target names. A test changes one condition and reads the helpers, streams or queued news,
 * so news from an earlier step has to be taken out first.
 */
#include "core/UIEventMgr.h"
#include "engine/ui/Pictures.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/UIOpenLevelUnlockLogic.h"
#include "playerdata/UnlockFuncLogic.h"
#include "support/PlayerTest.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "tables/openLevelLimit/OpenLevelTables.h"

#include <gmock/gmock.h>

using CONFIG_FuncUnlock::ShowEntryCfg;
using CONFIG_FuncUnlock::UnlockCfg;
using CONFIG_openLevelLimit::openLevelLimit;
using testing::ElementsAre;
using testing::IsEmpty;

/// A player whose level and checkpoints the test sets, before features that it describes.
class Gates : public PlayerTest
{
protected:
    Gates()
    {
        // The hooks look up passed, wins and buttons through this at the time of the call, so a
        // test can change them later. The members are declared below but exist before this body
        // runs.
        PlayerHooks::Instance().isCheckpointComplete = [this](const std::string& id) { return id == passed; };
        PlayerHooks::Instance().checkpointName = [](int32_t id)
        { return id == 110305 ? std::optional<std::string>("桃花林") : std::nullopt; };
        PlayerHooks::Instance().winNotification = [this] { return wins; };
        PlayerHooks::Instance().findTarget = [this](const std::string& name, bool) { return buttons->FindChild(name); };
        SetLevel(1);
    }
    ~Gates() override
    {
        // The hooks hold this, so they must go before the fixture does. The tables are static and
        // would otherwise reach the next test.
        PlayerHooks::Instance() = {};
        openLevelLimit::UnLoad();
        UnlockCfg::UnLoad();
        ShowEntryCfg::UnLoad();
    }

    static void SetLevel(int32_t level)
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"}, Base("me", 100001, level)});
    }
    static void SetVip(int32_t vip)
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","vip":)" + std::to_string(vip) + "}"}});
    }

    std::string passed; // checkpoint
    FRP::EventStream<int32_t> wins;
    engine::SceneObject* const buttons = engine::SceneObject::Create("Buttons");
};

TEST_F(Gates, OpenByLevelAndCheckpoint)
{
    openLevelLimit::Load("id,remarks,type,minLevel,maxLevel,des,vip,checkPointID,serviceId,submoduleId\n"
                         "21,,21,5,20,竞技场,0,0,,\n"
                         "27,,27,0,0,帮派,0,0,,\n"
                         "45,,45,5,200,精英,0,110305,,\n"
                         "56,,56,5,200,组队,0,110306,,\n");
    const std::string closed = "功能尚未开放";
    const std::string needsLevel = "竞技场将在5级开放";
    const std::string needsCheckpoint = "达到5级并通过第3章第5关“桃花林”后开放精英";
    // Both ends of the level range count as open: for 5 to 20, levels 5 and 20 pass, 4 names the
    // level to reach and 21 gets the general text. A range of 0 to 0 is closed at any level tried.
    // An unfinished checkpoint is named even when the level is high enough; once it is passed,
    // just the level is asked for.
    const struct
    {
        eOpenLevelType feature;
        int32_t level;
        const char* passed;
        std::optional<std::string> tip;
    } cases[] = {
        {eOpenLevelType::ARENA, 4, "", needsLevel},
        {eOpenLevelType::ARENA, 5, "", {}},
        {eOpenLevelType::ARENA, 20, "", {}},
        {eOpenLevelType::ARENA, 21, "", closed},
        {eOpenLevelType::GUILD, 0, "", closed},
        {eOpenLevelType::GUILD, 50, "", closed},
        {eOpenLevelType::SHOP, 50, "", closed}, // the table lacks it
        {eOpenLevelType::ELITE_COPY, 4, "", needsCheckpoint},
        {eOpenLevelType::ELITE_COPY, 9, "", needsCheckpoint},
        {eOpenLevelType::ELITE_COPY, 9, "110305", {}},
        {eOpenLevelType::ELITE_COPY, 4, "110305", "精英将在5级开放"},
        {eOpenLevelType::TEAM_BATTLE, 9, "", "组队将在5级开放"}, // nobody knows the checkpoint's name
    };
    for (const auto& c : cases)
    {
        SetLevel(c.level);
        passed = c.passed;
        EXPECT_EQ(OpenLevelLimitHelper::CheckOpenNotOpenTip(c.feature), c.tip) << c.level;
    }
    EXPECT_EQ(OpenLevelLimitHelper::GetMinOpenLevelByInt("21"), 5);
    // A feature without a row counts from level 1 here, although the check above calls it closed.
    EXPECT_EQ(OpenLevelLimitHelper::GetMinOpenLevel(eOpenLevelType::SHOP), 1);

    EXPECT_FALSE(OpenLevelLimitHelper::CheckOpenByInt("27", false));
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MsgTips));
    EXPECT_FALSE(OpenLevelLimitHelper::CheckOpenByInt("27", true));
    EXPECT_EQ(UiDriver::Text("LblContent"), closed);
}

TEST_F(Gates, TheListOfANewLevelShowsWhenItHasSomething)
{
    UIOpenLevelUnlockLogic::Show();
    EXPECT_EQ(NextNews(), "") << "level 1 opens nothing";
    SetLevel(2);
    // Takes out what the new level itself may have queued, so that the next read sees what Show
    // adds.
    NextNews();
    UIOpenLevelUnlockLogic::Show();
    EXPECT_EQ(NextNews(), "119:0");
}

class Unlocks : public Gates
{
protected:
    Unlocks()
    {
        // Rows 1 and 2 share level and priority, which tests ties; row 3 depends on VIP and row 4
        // on a checkpoint. The targets must match the children made below, because the findTarget
        // hook searches by name.
        UnlockCfg::Load("id,Remarks,iconPath,funcName,intro,tip,target,level,vipLevel,checkpoint,priority\n"
                        "1,,Unlock/arena,竞技场,,,Arena,4,,,50\n"
                        "2,,Unlock/trial,试炼,,,Trial,4,,,50\n"
                        "3,,Unlock/guild,贵宾,,,Vip,0,2,,70\n"
                        "4,,Unlock/elite,精英,,,Elite,0,,110305,20\n");
        ShowEntryCfg::Load("id,Remarks,target,level\n1,,Shop,5\n2,,Mail,0\n");
        for (const char* name : {"Arena", "Trial", "Vip", "Elite"})
        {
            engine::SceneObject::Create(name)->SetParent(buttons);
        }
        engine::SceneObject* icon = engine::SceneObject::Create("icon");
        icon->Add<engine::Picture>();
        icon->SetParent(button);
        // Raised last, when level 1, both tables and the buttons are in place.
        UIEventMgr::Raise("BeforeShowMainView");
    }

    static std::vector<int32_t> Unlocked()
    {
        std::vector<int32_t> ids;
        for (const auto& row : UnlockFuncLogic::UnlockDataStream().Sample()->unlockList())
        {
            ids.push_back(row->id);
        }
        return ids;
    }
    /// Shows the main screen; the id of what it announces, or 0.
    int32_t Announced()
    {
        // Reads a single piece of news, so the caller must have emptied the queue. The row is
        // looked up after the effect is hidden, and just when news came, since there may be no
        // effect to look into otherwise.
        UnlockFuncLogic::ShowUnlockEffect(button);
        Step();
        const bool isTold = NextNews() == "217:0";
        UnlockFuncLogic::HideUnlockEffect();
        const auto features = UnlockFuncLogic::UnlockDataStream().Sample();
        return isTold ? features->ShowUnlockEffect->row->id : 0;
    }

    engine::SceneObject* const button = engine::SceneObject::Create("Unlock");
};

TEST_F(Unlocks, ComeAboveALevelAndStay)
{
    int changes = 0;
    UnlockFuncLogic::UnlockDataStream().Subscribe([&] { ++changes; });
    EXPECT_THAT(Unlocked(), IsEmpty());
    // The level in the table has to be exceeded: a row with 4 opens at 5, and VIP 2 opens at 3.
    // Going back to 4 afterwards takes nothing away.
    SetLevel(4);
    EXPECT_THAT(Unlocked(), IsEmpty());
    Sync({Base("me", 100001, 5)});
    EXPECT_THAT(Unlocked(), ElementsAre(1, 2)) << "with the level, before any other record";
    SetLevel(4);
    SetVip(2);
    EXPECT_THAT(Unlocked(), ElementsAre(1, 2));
    SetVip(3);
    EXPECT_THAT(Unlocked(), ElementsAre(1, 2, 3));
    passed = "110305";
    // Two changes so far, from level 5 and VIP 3. Setting passed alone does nothing; the win is
    // what makes the checkpoint be looked at again.
    EXPECT_EQ(changes, 2);
    wins.Fire(110305);
    EXPECT_THAT(Unlocked(), ElementsAre(1, 2, 3, 4));
    EXPECT_EQ(changes, 3);

    const auto icons = UnlockFuncLogic::HideIconDataStream().Sample();
    EXPECT_THAT(icons->showIconPathList(), ElementsAre("Mail"));
    EXPECT_THAT(icons->hideIconPathList(), ElementsAre("Shop"));
    // The object sampled above is kept on purpose: its lists follow the level without a new
    // Sample.
    SetLevel(6);
    EXPECT_THAT(icons->hideIconPathList(), IsEmpty());

    // Rows 1 and 2 both open on reaching 5, and the first is returned; none opens on reaching 6.
    EXPECT_EQ(UnlockCfgHelper::Search(5)->id, 1);
    EXPECT_FALSE(UnlockCfgHelper::Search(6));
}

TEST_F(Unlocks, AreAnnouncedOnceAndOneAtATime)
{
    EXPECT_EQ(Announced(), 0);
    EXPECT_TRUE(button->IsActive());
    SetLevel(5);
    SetVip(3);
    NextNews();
    buttons->SetActive(false);
    EXPECT_EQ(Announced(), 0) << "the menu shows its other side";
    buttons->SetActive(true);
    // Row 3 has the highest priority, 70, but its button is hidden, so row 1 goes first and an
    // error is logged. Once the button is back, row 3 precedes row 2.
    buttons->FindChild("Vip")->SetActive(false);
    EXPECT_EQ(Announced(), 1);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u) << "what can't be seen waits";
    buttons->FindChild("Vip")->SetActive(true);
    EXPECT_EQ(Announced(), 3);
    EXPECT_EQ(Announced(), 2);
    EXPECT_EQ(Announced(), 0);

    UnlockFuncLogic::OnUnlockClickMainView();
    EXPECT_EQ(NextNews(), "217:0") << "tells of the next one";
    EXPECT_FALSE(UnlockFuncLogic::UnlockDataStream().Sample()->ShowUnlockEffect);
    passed = "110305";
    wins.Fire(110305);
    EXPECT_EQ(Announced(), 4);
    EXPECT_FALSE(button->IsActive()) << "there is no next one";
    UnlockFuncLogic::OnUnlockClickMainView();
    EXPECT_EQ(NextNews(), "");

    bool isClosed = false;
    UnlockFuncLogic::UnlockDataStream().Subscribe([&](const auto&, bool isClose) { isClosed = isClose; });
    Logout();
    EXPECT_TRUE(isClosed);
    Login();
    // Level 9 is above rows 1 and 2 again, yet they were announced before the logout and stay
    // silent.
    SetLevel(9);
    UIEventMgr::Raise("BeforeShowMainView");
    EXPECT_EQ(Announced(), 0) << "the same player on the same device";
}
