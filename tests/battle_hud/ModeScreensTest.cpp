/*
 * Checks the battle screens of modes that replace the usual one, together with what they send to
 * the server. A case puts its data into shared objects, begins an ordinary fight and then swaps
 * the screen by changing the battle's level type. From there it raises battle events or clicks,
 * and compares the shown texts and the sent messages. Data and server replies have to be in place
 * before the step that uses them.
 */
#include "HudFight.h"

#include "battle/BattleEvents.h"
#include "battle/hud/HurtInfoView.h"
#include "battle/hud/ModeHooks.h"
#include "battle/hud/PeakArenaBattleView.h"
#include "battle/hud/TeamBattleBattleViewData.h"
#include "battle/hud/TeamBattleFightView.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/WorldBossBattleView.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfg.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "lineup/ArmyInfo.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "support/ReplacedMethods.h"

using engine::SceneObject;

/// A fight in a mode that has a screen of its own.
class ModeScreens : public HudFight
{
protected:
    // Hooks set by the tests can capture their locals by reference. Left in the shared object,
    // they would be called in a later test after those locals are gone.
    ~ModeScreens() override { ModeHooks::Instance() = {}; }

    /// In place of the usual one.
    void ShowScreenOf(int32_t levelType)
    {
        // The usual view is hidden while the level type still has its old value. The new type must
        // be set before ShowBattleView, which gets no mode as an argument. The short step at the
        // end lets the new screen come up.
        UIBattleMgr::Instance().HideBattleUIView(false);
        Battle::Current().info.LevelType = levelType;
        UIBattleMgr::Instance().ShowBattleView();
        UIBattleMgr::Instance().InitBattleView();
        UIEventMgr::Raise(BattleEvent::IN_BATTLE, levelType);
        StepFor(0.1f);
    }
    static bool IsShown(const std::string& path)
    {
        // Splits at the first slash: "UI_BattleTeam/Round/Red" looks for the object UI_BattleTeam
        // and then for its child "Round/Red". A missing part counts as not shown, so a misspelt
        // path passes an EXPECT_FALSE unnoticed. A path without a slash would look for a child
        // with the root's own name.
        const SceneObject* const object = SceneObject::Find(path.substr(0, path.find('/')));
        const SceneObject* const part = object ? object->FindChild(path.substr(path.find('/') + 1)) : nullptr;
        return part && part->IsActive();
    }
};

struct ArenaPlayer : IRoleHeadInfo
{
    // Inside the initialisers name means the parameter, so the move empties the argument and not
    // the member.
    ArenaPlayer(std::string name, int32_t wins) : name(std::move(name)), wins(wins) {}
    std::string ShowName() const override { return name; }
    std::string UserHeadIconPath() const override { return "head_1_1"; }
    std::string UserQualityFrameId() const override { return "headbox_1"; }
    int32_t WinNum() const override { return wins; }

    std::string name;
    int32_t wins;
};

// Each call builds a new player, so nothing the screen might keep is shared between calls. One win
// against none, in round 2, are the numbers the test looks for.
struct ArenaMatch : IPeakBattleTopBarInfo
{
    std::shared_ptr<IRoleHeadInfo> PlayerSelf() const override { return std::make_shared<ArenaPlayer>("阿福", 1); }
    std::shared_ptr<IRoleHeadInfo> PlayerEnemy() const override { return std::make_shared<ArenaPlayer>("小倩", 0); }
    int32_t ShowBattleNum() const override { return 2; }
};

TEST_F(ModeScreens, ThePeakArenaCountsWins)
{
    Fight(110101);
    // Must come before the screen is opened, as its names, round and wins are taken from this
    // match.
    PeakArenaBattleLogic::SetBatteViewData(std::make_shared<ArenaMatch>());
    ShowScreenOf(CopyType::COPY_TYPE_PEAK_ARENA);
    Picture("PeakArena");
    const std::string top = "UI_BattlePeakArena/Round/";
    EXPECT_EQ(UiDriver::Text(top + "CurrentTimes/Label"), "第2回合");
    EXPECT_EQ(UiDriver::Text(top + "blue/name"), "小倩");
    EXPECT_TRUE(IsShown(top + "Red/VictoryTimes/1"));
    EXPECT_FALSE(IsShown(top + "Red/VictoryTimes/2") || IsShown(top + "blue/VictoryTimes/1"));
    auto* const view = Views().GetView<PeakArenaBattleView>();
    // Seconds are rounded up: 29.01 shows as 30.
    view->SetBattleTime(29.01f);
    EXPECT_EQ(UiDriver::Text(top + "time_bg/time"), "30");
}

TEST_F(ModeScreens, ATeamBattleShowsWhoIsNext)
{
    // An army of a single member with just the fields filled in that this test needs; only id and
    // name differ between the three.
    const auto army = [](const std::string& id, const std::string& name)
    {
        const auto member = std::make_shared<ArmyInfo>();
        member->playerName = name;
        member->playerHeadImage = "head_1_1";
        member->player = std::make_shared<ArmyHero>();
        member->player->roleBaseInfo = std::make_shared<RoleBaseInfo>();
        member->player->roleBaseInfo->id = id;
        member->player->roleBaseInfo->level = 20;
        return TeamBattleBattleViewData::OwnArmy{member};
    };
    const std::string me = Player().UUID();
    const auto wave = BattleHelper::Instance().GetCfg("110101_1");
    auto& data = TeamBattleBattleViewData::Instance();
    // Three armies against two monsters. Only the first monster has a wave attached; the second
    // goes without battleInfo, which the screen has to bear.
    data.SetViewData({army(me, "阿福"), army("u2", "小倩"), army("u3", "阿宁")},
                     {{.monsterName = "石头人", .imageName = "Head/head_201001", .monsterLevel = 9, .battleInfo = wave},
                      {.monsterName = "狐妖", .imageName = "Head/head_202001", .monsterLevel = 12}});
    FriendService::FriendResponse friends;
    friends.set_requesttype(FriendService::FRIEND_LIST);
    friends.set_resulttype(FriendService::SUCCESS);
    // u2 is the only friend. The clicks below rely on it: u3 can still be asked, u2 can't.
    FriendService::FriendInfo& known = *friends.add_list();
    known.set_userid("u2");
    server.SetReply(MsgDef::MSG_FRIEND, friends);
    teamBattle::TeamBattleRspMsg done;
    done.set_rsttype(teamBattle::SUCCESS);
    server.SetReply(MsgDef::MSG_TEAM_BATTLE, done);

    Fight(110101);
    Battle& battle = Battle::Current();
    // Our index counts from 1. Stepping it to 2 below puts 小倩 in front, which leaves 阿福 and 阿宁 for
    // the two side places. A different start would shift all the names.
    ASSERT_EQ(battle.teams.GetOurTeamIndex(), 1);
    for (const char* const monster : {"3010011", "3020011"})
    {
        data.AddDeadEnermy(monster);
    }
    // Moves on to the second monster, 狐妖. The first then takes the only side place with its death
    // mark, so the icon of the second place stays hidden.
    battle.waves.IncrementMonsterTeamIndex();
    battle.teams.IncrementOurTeamIndex();
    ReplacedMethods replaced;
    int32_t heard = 0;
    for (const char* const method : {"ShowView", "SetBatteViewData"})
    {
        // These two replacements only count. Unlike the one for InitView further down, they don't
        // keep the built-in screen from opening.
        replaced.Add("TeamBattleFightLogic", method, [&] { ++heard; });
    }
    ShowScreenOf(CopyType::COPY_TEAM_BATTLE);
    EXPECT_EQ(heard, 2) << "scripts hear of it, and the screen comes all the same";
    const std::string top = "UI_BattleTeam/Round/";
    const std::string team = top + "Red/OurTeam/";
    EXPECT_EQ(UiDriver::Text(top + "Red/name"), "小倩");
    EXPECT_EQ(UiDriver::Text(team + "one/Name"), "阿福");
    EXPECT_EQ(UiDriver::Text(team + "two/Name"), "阿宁");
    EXPECT_EQ(UiDriver::Text(top + "blue/Head/Name"), "狐妖");
    EXPECT_TRUE(IsShown(top + "blue/EnemyTeam/one/Death"));
    EXPECT_FALSE(IsShown(top + "blue/EnemyTeam/two/Icon"));

    const auto click = [&](const std::string& path)
    {
        // The waiting view must be gone first, or it could take the click meant for the button.
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); }); // the server answers
        UiDriver::Click(path);
    };
    click(team + "two/Icon");
    Picture("TeamBattle");
    click(team + "two/friendFunc");
    StepUntil([&] { return Sent(MsgDef::MSG_FRIEND) == "08 09 12 02 75 33"; });
    EXPECT_FALSE(IsShown(team + "two/friendFunc"));
    // The button closed after the request. Opened again, it has to remember it: the label has
    // changed, and one invitation is on record.
    click(team + "two/Icon");
    EXPECT_EQ(UiDriver::Text(team + "two/friendFunc/Label"), "已申请");
    EXPECT_EQ(Views().GetView<TeamBattleFightView>()->GetCurInviteState().size(), 1u);
    click(top + "Red/Head/icon");
    click(top + "Red/Head/friendFunc");
    // Nothing should be sent, so there is no event to wait for. A fixed half second gives a wrong
    // request the time to show up, and the last message must still be the one for u3.
    StepFor(0.5f);
    EXPECT_EQ(Sent(MsgDef::MSG_FRIEND), "08 09 12 02 75 33") << "a friend already";

    ModeHooks::Instance().teamBattle = [] { return ModeHooks::TeamBattle{"2", "t1", "m3", 4}; };
    // The hook is set already, so only the level type can hold the message back. The same event
    // with the team battle's type then sends it.
    UIEventMgr::Raise(BattleEvent::INTERRUPT_BATTLE, CopyType::COPY_TYPE_ELITE);
    StepFor(0.2f);
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "");
    UIEventMgr::Raise(BattleEvent::INTERRUPT_BATTLE, CopyType::COPY_TEAM_BATTLE);
    StepUntil([&] { return !Sent(MsgDef::MSG_TEAM_BATTLE).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 0c 12 01 32 1a 02 74 31 40 00 4a 02 6d 33 50 04");
}

TEST_F(ModeScreens, TheWorldBossIsFoughtTogether)
{
    WorldBoss::CommonRspMsg reply;
    reply.set_reqtype(WorldBoss::FightUpdate);
    reply.set_issuccess(true);
    server.SetReply(MsgDef::MSG_WORLD_BOSS, reply);
    Fight(110105);
    Battle& battle = Battle::Current();
    Character& boss = *battle.units.GetBoss();
    // Copied before anything can hurt the boss, as the hooks below are measured against it.
    const int64_t life = boss.Force().curLife;
    ShowScreenOf(CopyType::COPY_TYPE_WORLDBOSS);
    // UPDATE_VALUE carries no number, so the damage has to be recorded before the event.
    // UPDATE_COUNT brings its 2 along.
    battle.campDamage.AddDamageData(Hero(), 1234567);
    UIEventMgr::Raise(eTeamTotalDamageEvent::UPDATE_VALUE);
    UIEventMgr::Raise(eTeamTotalDamageEvent::UPDATE_COUNT, 2);
    StepFor(1);
    Picture("WorldBoss");
    // Cut off after one decimal, not rounded: 1234567 / 10000 is 123.4567, and rounding would give
    // 123.5.
    EXPECT_EQ(UiDriver::Text("UI_BattleWorldBoss/damage/num"), "123.4万");
    EXPECT_EQ(UiDriver::Text("UI_BattleWorldBoss/Skill/num"), "2");
    StepUntil([&] { return !Sent(MsgDef::MSG_WORLD_BOSS).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_WORLD_BOSS), "08 07 3a 0e 08 80 c2 d7 2f 12 07 31 32 33 34 35 36 37");

    // The hook offers a life and "Data_Update" makes the battle ask for it. A lower value is taken
    // over, 100 below the start; the higher one offered next is ignored.
    ModeHooks::Instance().worldBossLife = [&] { return std::optional(life - 100); };
    UIEventMgr::Raise("Data_Update");
    EXPECT_EQ(boss.Force().curLife, life - 100);
    ModeHooks::Instance().worldBossLife = [&] { return std::optional(life); };
    UIEventMgr::Raise("Data_Update");
    EXPECT_EQ(boss.Force().curLife, life - 100) << "nobody heals him";
}

TEST_F(ModeScreens, TheDamageWindowMergesMonstersOfAModel)
{
    // Type defaults to HIRE, so only the main player and the monsters have to name theirs.
    const auto record = [](const char* role, float value, ePlayerCamp camp, ePlayerType type = ePlayerType::HIRE)
    {
        battle::HurtValue damage;
        damage.roleId = role;
        damage.value = value;
        damage.m_Camp = camp;
        damage.m_PlayerType = type;
        damage.quality = "1_1";
        return damage;
    };
    const HurtInfoView::HurtValues records{record("201001_1", 30, ePlayerCamp::Me),
                                           record("100001_1", 120, ePlayerCamp::Me, ePlayerType::MAINPLAYER),
                                           record("3010011", 10, ePlayerCamp::Enemy, ePlayerType::MONSTER),
                                           record("3020011", 5, ePlayerCamp::Enemy, ePlayerType::MONSTER),
                                           record("3010011", 50, ePlayerCamp::Enemy, ePlayerType::MONSTER)};
    HurtInfoView* const view = HurtInfoView::Show();
    // Two updates in a row must leave the same rows as one, with 60 for the merged monster and not
    // 120.
    for (int i = 0; i < 2; ++i) // it can be opened again
    {
        view->UpdatePVEView(records);
    }
    StepFor(0.1f);
    Picture("HurtInfo");
    const std::string window = "UI_HurtInfo/offset/";
    EXPECT_EQ(UiDriver::Text(window + "Hero_0/HurtValue"), "120");
    EXPECT_EQ(UiDriver::Text(window + "Enimy_0/HurtValue"), "60");
    // 60 of the merged monster over the 120 of the best hero.
    EXPECT_EQ(UiDriver::Find(window + "Enimy_0/HurtProgress")->Get<engine::Slider>()->Value(), 0.5f);
    EXPECT_TRUE(IsShown(window + "Enimy_1"));
    EXPECT_FALSE(IsShown(window + "Enimy_2"));

    // No record belongs to our side now, so the hero row left from the earlier update has to
    // vanish. All values are 0, and the bar must still come out as 0.
    HurtInfoLogic::ShowPVPViewWithHurtValues({record("201001_1", 0, ePlayerCamp::Enemy),
                                              record("100001_1", 0, ePlayerCamp::Enemy, ePlayerType::MAINPLAYER)});
    StepFor(0.1f);
    EXPECT_FALSE(IsShown(window + "Hero_0"));
    EXPECT_EQ(UiDriver::Find(window + "Enimy_0/HurtProgress")->Get<engine::Slider>()->Value(), 0);
    // The window has to be closed here, so that the last check can tell whether it was opened
    // again.
    UiDriver::Click(window + "CloseBtn");
    EXPECT_FALSE(Views().IsOnShowing(HurtInfoView::Id));

    ReplacedMethods replaced;
    // With InitView replaced by an empty function, the call below must open nothing, even with
    // records that filled the window before.
    replaced.Add("HurtInfoLogic", "InitView", [] {});
    HurtInfoLogic::ShowPVPViewWithHurtValues(records);
    EXPECT_FALSE(Views().IsOnShowing(HurtInfoView::Id)) << "a script has a window of its own";
}
