/*
 * Drives the lineup screen of the secret realms in three uses: attacking a found realm, choosing
 * defenders for a new one and changing the team of an open one. The tests press AutoEmbattle to
 * fill the places and FuncKey to go on, then look at the tips on screen and at the requests sent.
 * Life and teams are kept by the local server, so a test that alters them there waits until the
 * client has caught up before it opens the screen.
 */
#include "guild/secretrealm/GroupSecretEmBattle.h"
#include "guild/secretrealm/GroupSecretResLogic.h"
#include "guild/secretrealm/GroupSecretViewDataMgr.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "secretrealm/RealmTest.h"
#include "support/ReplacedMethods.h"
#include "support/UiDriver.h"

#include <algorithm>

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

namespace
{

constexpr int32_t RealmLevel = 190004;

// Copies the ids in the order of the lineup, so they can be kept after the lineup handed to Search
// is gone.
std::vector<std::string> IdsOf(const GroupSecretResLogic::Lineup& lineup)
{
    std::vector<std::string> ids;
    std::ranges::transform(lineup, std::back_inserter(ids), [](const auto& role) { return role->UUID(); });
    return ids;
}

} // namespace

TEST_F(RealmTest, AnAttackLeadsIntoTheBattle)
{
    const auto enemy = FindEnemy();
    GroupSecretEmBattleHelper::ShowBattleView(RealmLevel, DefenderOf(enemy->id));
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_Embattle/EmbattleTipInfo"), "英雄达到10级才能出战");
    Click("SingleTeamOperate/AutoEmbattle");
    Picture("SecretRealmAttack");
    Click("SingleTeamOperate/FuncKey");
    // Waits for the request itself, not for a fixed time: an empty result means that nothing has
    // been sent yet.
    StepUntil([&] { return !Sent(MsgDef::MSG_BATTLE_SERVER).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), "08 01 10 1a 1a 10 08 b4 cc 0b 12 07 64 65 66 61 75 6c 74 32 01 31");
    StepUntil([] { return GroupSecretViewDataMgr::Instance().toBattle; });
}

TEST_F(RealmTest, WithoutItsLevelAnAttackDoesNotBegin)
{
    const auto enemy = FindEnemy();
    ReplacedMethods replaced;
    // Emptying UpdateView opens the screen without its level. An attack that did begin would show
    // up as reqType 2, so finding type 1 proves that it stopped before the server was asked.
    replaced.Add("GroupSecretEmBattleLogic", "UpdateView", [] {});
    GroupSecretEmBattleHelper::ShowBattleView(RealmLevel, DefenderOf(enemy->id));
    StepFor(0.5f);
    Click("SingleTeamOperate/AutoEmbattle");
    Click("SingleTeamOperate/FuncKey");
    AwaitAnswers();
    EXPECT_TRUE(IsShown("UI_Embattle"));
    EXPECT_TRUE(SentForPlunder().starts_with("reqType: 1")) << "no keys are spent";
}

TEST_F(RealmTest, TheFallenDontFightOn)
{
    const auto enemy = FindEnemy();
    const auto hero = GameData::Instance().getAllHeroList().front();
    // Sets the life of one role in the server's record and returns only when the client's holder
    // has the same value. Without the wait the screen could open on the old life and let the role
    // in.
    const auto leave = [&](const std::string& role, int32_t life)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                auto team = player.records.Get<UserGroupSecretTeamData>(DataSyn::SECRETAREA_TEAM_INFO, player.id);
                // The map goes by the role's UUID, and what is stored here as life is read on the
                // client as curLife.
                team.useHeroMap[role] = std::make_shared<HeroLeftInfoSynData>(HeroLeftInfoSynData{.life = life});
                player.records.Set(DataSyn::SECRETAREA_TEAM_INFO, player.id, team);
            });
        StepUntil(
            [&]
            {
                const auto left = UserGroupSecretTeamDataHolder::Instance().GetHeroLeftInfo(role);
                return left && left->curLife == life;
            });
    };
    leave(hero->UUID(), 0);
    GroupSecretEmBattleHelper::ShowBattleView(RealmLevel, DefenderOf(enemy->id));
    StepFor(0.5f);
    GroupSecretEmBattleLogic::Instance().TouchHeroCallback(hero);
    EXPECT_EQ(Text("UI_MsgTips"), "阵亡的英雄不能出战");
    Picture("SecretRealmFallen");
    // The tip for the player has the same words. Were this one left open, the later check could
    // pass on the old tip.
    Views().CloseView(ViewID::MsgTips);

    // The hero was refused when touched; the player is refused only when the attack is started.
    leave(Player().UUID(), 0);
    Click("SingleTeamOperate/AutoEmbattle");
    Click("SingleTeamOperate/FuncKey");
    StepFor(0.2f);
    EXPECT_EQ(Text("UI_MsgTips"), "阵亡的英雄不能出战") << "nor does the player";
    EXPECT_TRUE(SentForPlunder().starts_with("reqType: 1")) << "no keys are spent";
}

TEST_F(RealmTest, ANewTeamIsChosenFromThoseWhoAreFree)
{
    OpenRealm();
    std::vector<std::string> created;
    ReplacedMethods replaced;
    // Search only notes the lineup here, so no second realm is opened. The list is declared before
    // the replacement and so outlives the lambda that writes to it.
    replaced.Add("GroupSecretResLogic", "Search",
                 [&](const GroupSecretResLogic::Lineup& lineup) { created = IdsOf(lineup); });

    GroupSecretEmBattleHelper::ShowChooseTeamView();
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_MsgTips"), "请选择驻守秘境的英雄");
    EXPECT_EQ(Text("UI_Embattle/EmbattleTipInfo"), "只有10级以上的英雄可以驻守");
    Picture("SecretRealmDefenders");
    Click("SingleTeamOperate/FuncKey");
    StepFor(0.3f);
    EXPECT_EQ(Text("UI_MsgBox/offset/content"), "驻守英雄不足五名，是否继续？");
    // The left button says no, so Search must not be reached and the list stays empty.
    Click("UI_MsgBox/offset/LeftButton");
    StepFor(0.3f);
    EXPECT_TRUE(created.empty());
    Click("SingleTeamOperate/AutoEmbattle");
    // With three placed, the same button leads on without a question to answer.
    Click("SingleTeamOperate/FuncKey");
    StepFor(0.5f);
    EXPECT_EQ(created.size(), 3u);
    EXPECT_FALSE(IsShown("UI_Embattle"));
}

TEST_F(RealmTest, AChangedTeamIsToldOfOnceItIsThere)
{
    const auto realm = OpenRealm();
    GroupSecretEmBattleHelper::ShowChangeTeamView(realm->id, DefenderOf(realm->id));
    StepFor(0.5f);
    Click("SingleTeamOperate/AutoEmbattle");
    // Holding the answer opens a gap between the request and the server's consent. A tip shown
    // within that gap would come too early.
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_GROUP_SECRET});
    Click("SingleTeamOperate/FuncKey");
    StepUntil([&] { return SentForRealms().starts_with("reqType: 4"); });
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_MsgTips")) << "the server hasn't agreed yet";
    server.ReleaseHeld();
    StepUntil([] { return IsShown("UI_MsgTips"); });
    EXPECT_EQ(Text("UI_MsgTips"), "修改队伍信息成功");
    // Copied after the answer, so that the screens opened next can be compared with what the
    // server agreed to.
    const auto team = DefenderOf(realm->id)->teamInfo;
    EXPECT_EQ(team.heroBaseInfo.size(), 3u);

    // They stand as they did, and nobody of them counts as busy.
    GroupSecretEmBattleHelper::ShowChangeTeamView(realm->id, DefenderOf(realm->id));
    StepFor(0.5f);
    const auto hero = GameData::Instance().GetHeroByUUId(team.heroBaseInfo.at(2).id);
    EXPECT_EQ(hero->Position(), team.heroBaseInfo.at(2).pos);
    EXPECT_FALSE(GroupSecretEmChangeTeam::Instance().IsSearching(*hero));
    Views().CloseView(ViewID::EmbattleView);

    // For another realm they do.
    GroupSecretEmBattleHelper::ShowChooseTeamView();
    StepFor(0.5f);
    EXPECT_TRUE(GroupSecretEmCreateTeam::Instance().IsSearching(*hero));
    // The player is exempt: only his heroes are held back by a team elsewhere.
    EXPECT_FALSE(GroupSecretEmCreateTeam::Instance().IsSearching(Player()));
    GroupSecretEmCreateTeam::Instance().TouchHeroCallback(hero);
    EXPECT_EQ(Text("UI_MsgTips"), "该英雄正在驻守其他秘境");
    Picture("SecretRealmBusyHeroes");
}
