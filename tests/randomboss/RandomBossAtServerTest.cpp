/*
 * Follows a random boss with the local server behind it: he is found, announced once, hunted with
 * helpers and fought. Find makes the server produce one and waits until the client knows; WaitFor
 * then paces the windows. The second fixture skips the fight: it sets up a battle with the boss's
 * remaining life, ends it, and looks at the report sent and at the end window, also when the
 * report fails.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/MainCopyLogic.h"
#include "chat/ChatData.h"
#include "chat/MainChatLogic.h"
#include "chat/text/HyperLinkFactory.h"
#include "core/LoadSceneLogic.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pictures.h"
#include "items/links/IHyperLink.h"
#include "localserver/World.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomBoss/RandomBoss.pb.h"
#include "randomboss/RBCrusadeView.h"
#include "randomboss/RBEntryLogic.h"
#include "randomboss/RBFightEndLogic.h"
#include "randomboss/RBFightEndView.h"
#include "randomboss/RBMainLogic.h"
#include "randomboss/RBMainView.h"
#include "randomboss/RBRecommendView.h"
#include "support/ServerTest.h"

using BattleEnums::eBattleStatus;
using InterLayer::LoadSceneLogic;

namespace
{

class RandomBossAtServerTest : public ServerTest
{
protected:
    void Find()
    {
        // Runs the server's own chat line for a boss, then waits until the client's data has the
        // icon up; before that the tests would open windows without a boss.
        AtServer([](LocalServer::Player& player) { player.world.services.chatLines.at("boss")(player, {}); });
        StepUntil([] { return RandomBossDataHolder::Instance().GetIconShowState(); });
    }
    template <class T>
    static void WaitFor()
    {
        // Checked frame by frame, so the half second afterwards counts from the moment the window
        // appears.
        StepUntil([] { return Views().IsOnShowing(T::Id); }, Frame);
        StepFor(0.5f);
    }

    const std::string card = "UI_MoShenTaoFa/offset/Scroll View/Table/Part_MoShenTaoFa_0/";
};

} // namespace

TEST_F(RandomBossAtServerTest, WhoFindsOneIsLedToHimOnce)
{
    Find();
    // This needs a wait of its own: Find watches the icon, not this value, and the copy view is
    // opened once both are there.
    StepUntil([] { return RBModuleFindBossData::Instance().BossModelId().has_value(); });
    MainCopyLogic::ShowNormalCopyView();
    WaitFor<RBEntryView>();
    Picture("RandomBossFound");
    EXPECT_EQ(UiDriver::Text("UI_FaXianMoShen/offset/tips"), "发现了石巨灵！");
    UiDriver::Click("UI_FaXianMoShen/offset/Bg");
    WaitFor<RBMainView>();
    UiDriver::Click("UI_MoShenTaoFa/offset/Btn_Rule");
    StepFor(0.5f);
    Picture("RandomBossRules");
    UiDriver::Click("UI_MoShenGuiZe/offset/Btn_Close");
    StepFor(0.5f);
    // The first window has already led to the list, so asking again has to stay without effect.
    RBEntryLogic::CheckAndShowEntryView();
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(RBEntryView::Id));
}

TEST_F(RandomBossAtServerTest, WhoHasSeenHimInTheListIsntToldOfHim)
{
    Find();
    StepUntil([] { return RBModuleFindBossData::Instance().BossModelId().has_value(); });
    RBMainLogic::RequestAndShow();
    WaitFor<RBMainView>();
    MainCopyLogic::ShowNormalCopyView();
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(RBEntryView::Id));
}

TEST_F(RandomBossAtServerTest, HeIsHuntedWithTheGuild)
{
    Find();
    ShowMainScreen();
    UiDriver::Click("BtnRandomBoss");
    WaitFor<RBMainView>();
    UiDriver::Click(card + "Button2");
    WaitFor<RBRecommendView>();
    Picture("RandomBossFriends");
    UiDriver::Click("UI_YaoQingZhuZhan/offset/AnNiu/Suipian");
    PassTime();
    UiDriver::Click("UI_YaoQingZhuZhan/offset/Sent");
    StepFor(1.5f);
    // Five minutes minus 1.5 seconds gives about 04:58. Only the first four characters are
    // compared, so a second more or less doesn't matter.
    EXPECT_EQ(UiDriver::Text("UI_YaoQingZhuZhan/offset/countdown").substr(0, 4), "04:5");
    Picture("RandomBossGuild");
    UiDriver::Click("UI_YaoQingZhuZhan/offset/close");
    StepFor(0.5f);

    // Looks the boss up anew at each call, as the list may hold other data after the fight than
    // before it.
    const auto life = [] { return RandomBossDataHolder::Instance().getList().front()->leftHp; };
    const int64_t before = life();
    UiDriver::Click(card + "ChuZhan");
    StepUntil([] { return Views().IsOnShowing(ViewID::BattleNormalView); }, Frame);
    StepFor(6);
    Picture("RandomBossFight");
    // No result is handed in here: the fight runs until its window comes, and the boss's life has
    // to have fallen by then.
    StepFor(90);
    WaitFor<RBFightEndView>();
    Picture("RandomBossFightEnd");
    EXPECT_LT(life(), before);
    UiDriver::Click("UI_MoShenJieSuan/Win/hurtValuButton");
    StepFor(0.5f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::HurtInfoView));
    Picture("RandomBossHurt");
    Views().CloseView(ViewID::HurtInfoView);
    StepFor(0.5f);
    // Leaving loads a scene and comes back to the list, which must count the fight just finished.
    UiDriver::Click("UI_MoShenJieSuan/Win/ToIndex");
    StepUntil([] { return LoadSceneLogic::Loading().empty(); }, Frame);
    WaitFor<RBMainView>();
    EXPECT_EQ(UiDriver::Text(card + "crusadeTimes"), "讨伐：1/5次");

    UiDriver::Click(card + "Button1");
    WaitFor<RBCrusadeView>();
    UiDriver::Click("UI_TaoFaxiangqing/offset/AnNiu/Suipian");
    // RewardState turns false with the change from the rewards to the log, so the last entry is
    // read after that.
    StepUntil([] { return !RBCrusadeLogic::Instance().RewardState(); });
    StepFor(0.5f);
    Picture("RandomBossLog");
    EXPECT_EQ(RBCrusadeLogic::Instance().CrusadeDatas().back()->roleID, "me_1") << "his own fight comes last";
}

TEST_F(RandomBossAtServerTest, AnInvitationLeadsToTheList)
{
    const IHyperLink& links = *HyperLinkFactory::GetHyperLinkHandler(ChatService::RandomBoss);
    EXPECT_EQ(links.Decode("b1", "x")->markup, "[url=id:b1;type:8&x][ff0000][首领讨伐][-][/url]");
    Find();
    // The call for help arrives as a chat message of its own, so it is awaited before the chat
    // window opens.
    StepUntil([] { return !ChatData::Instance().GetChatList(ChatService::CHAT_RANDOM_BOSS).empty(); });
    MainChatLogic::ShowMainChatView(ChatService::CHANNEL_WORLD);
    StepFor(1);
    UiDriver::Click("BtnInteraction");
    StepFor(1);
    Picture("RandomBossCall");
    UiDriver::Click(
        "UI_Chat/Content/Interaction/Interaction Chat Scroll View/Table/Part_ChatItemMin(Clone)/msg/LblMessage");
    WaitFor<RBMainView>();
}

// --- the end of a fight

namespace
{

/// Boss b1 had 1000 left.
class RandomBossFightEndTest : public RandomBossAtServerTest
{
protected:
    RandomBossFightEndTest()
    {
        // The damage is later reckoned from these 1000: with 700 left, 300 is shown.
        RBModulesData::Instance().SetModuleBossId("3010010", "b1", 1000);
        battle.info.CopyID = 170003;
        battle.resultData.SetMode(std::make_unique<DefaultResultData>());
    }
    ~RandomBossFightEndTest() override { Battle::Begin(); }

    void AddBoss(int64_t life)
    {
        auto* object = engine::SceneObject::Create("Unit");
        engine::SceneObject::Create("301001", object);
        auto& boss = *object->Add<Character>();
        boss.ModelId = 301001;
        boss.TemplateId = boss.UUID = "3010010";
        // The fields set after InitData hold whatever it writes there itself. The template id is
        // the one given to SetModuleBossId, and 270,000 is the full life that the end window shows
        // behind the slash.
        boss.InitData(battle);
        boss.m_playerType = ePlayerType::MONSTER;
        boss.m_playerCamp = ePlayerCamp::Enemy;
        boss.Force().curLife = life;
        boss.Force().life = 270'000;
        battle.units.addMonster(boss);
    }
    /// What the server is told.
    std::string End()
    {
        BattleResultLogicMgr::Instance().HandleBattleResult(battle, eBattleStatus::Lose, true);
        WaitFor<RBFightEndView>();
        return Sent(MsgDef::MSG_RANDOM_BOSS);
    }
    static std::string Shown(const std::string& path) { return UiDriver::Text("UI_MoShenJieSuan/Win/" + path); }

    Battle& battle = Battle::Begin();
};

} // namespace

TEST_F(RandomBossFightEndTest, TheServerHearsWhatHeHasLeft)
{
    RandomBoss::RandomBossMsgResponse reply;
    reply.set_msgtype(RandomBoss::END_BATTLE);
    reply.set_issuccess(true);
    RandomBoss::ItemInfo& item = *reply.mutable_reward()->add_items();
    item.set_itemid(801001);
    item.set_count(2);
    // Set before End, which sends the report; the reward in this answer becomes the cell 801001 in
    // the window.
    server.SetReply(MsgDef::MSG_RANDOM_BOSS, reply);
    AddBoss(700);
    EXPECT_EQ(End(), "08 06 12 02 62 31 20 bc 05");
    EXPECT_EQ(Shown("Harm/Harm"), "700/270000");
    EXPECT_EQ(Shown("Harm2/Harm"), "300");
    EXPECT_TRUE(UiDriver::IsShown("UI_MoShenJieSuan/Win/ScrollView/ItemList/Cell_801001"));
}

TEST_F(RandomBossFightEndTest, ARefusedReportLetsThePlayerGoAndAMissingBossLives)
{
    // Without AddBoss there is nobody whose life could be read, so the 1000 from the start stand
    // and the damage is 0.
    EXPECT_EQ(End(), "08 06 12 02 62 31 20 e8 07");
    EXPECT_EQ(Shown("Harm2/Harm"), "0");
    UiDriver::Click("UI_MoShenJieSuan/Win/ToIndex");
    EXPECT_EQ(LoadSceneLogic::Loading(), "MainCitynew");
    StepUntil([] { return LoadSceneLogic::Loading().empty(); }, Frame);
}

TEST_F(RandomBossFightEndTest, AFailedReportLetsThePlayerGoToo)
{
    server.Add({.kind = localserver::Fault::Kind::Refuse, .command = MsgDef::MSG_RANDOM_BOSS});
    AddBoss(0);
    EXPECT_EQ(End(), "08 06 12 02 62 31 20 00");
    EXPECT_EQ(Shown("Harm/Harm"), "0/270000");
    // The refused request leaves its traces in the log; they are expected here and dropped.
    log.Clear();
}

TEST_F(RandomBossFightEndTest, OneOfThoseWhoFightHimAtOnceDealsTheLastBlow)
{
    AddBoss(700);
    End();
    // The old window is closed first, or WaitFor would be content with it and the sprite of the
    // earlier result would be read.
    const auto title = [](const std::string& winner)
    {
        Sync({{DataSyn::RANDOM_BOSS_DATA, R"({"id":"b1","finalHitRoleName":")" + winner + R"("})"}});
        Views().CloseView(RBFightEndView::Id);
        StepFor(0.5f);
        RBFightEndLogic::Show({});
        WaitFor<RBFightEndView>();
        return UiDriver::Find("UI_MoShenJieSuan/effect/ZhuangShi01/bg_star1/shengli")
            ->Get<engine::Sprite>()
            ->SpriteName();
    };
    EXPECT_EQ(title("哪吒"), "ZT_ZhanDouJieShu");
    EXPECT_EQ(title(Player().Name()), "ZT_ZuiHouYiJi");
    // His own fight left 700, yet with a last blow in the synced data the boss is shown at 0.
    EXPECT_EQ(Shown("Harm/Harm"), "0/270000");
}
