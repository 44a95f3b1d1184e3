/*
 * Plays real levels and checks what the battle screen shows: clock, waves, life bars, pause,
 * buttons and the result. A test begins with Fight, then taps through UiDriver or calls
 * UIBattleMgr, lets time pass with Play and reads the texts, sliders and sprites. The driver's
 * list of events tells what happened in between, and some tests clear it first to count from a
 * certain moment. Table rows are shared, so a test that changes one puts it back.
 */
#include "battle/BattleEvents.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/Pools.h"
#include "core/SoundManager.h"
#include "engine/App.h"
#include "engine/audio/Audio.h"
#include "engine/base/Preferences.h"
#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "lineup/ArmyInfo.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/HudFight.h"
#include "support/ReplacedMethods.h"
#include "support/TestFolder.h"
#include "util/CodeText.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

using engine::SceneObject;

class BattleScreenTest : public HudFight
{
protected:
    std::string Clock() const { return UiDriver::Text(screen + "Time/font"); }
    std::string Wave() const { return UiDriver::Text(screen + "Round/round_txt"); }
    // Judged by the green part alone, which is low in red and high in a light colour.
    bool IsClockRed() const { return UiDriver::Find(screen + "Time/font")->Get<engine::Label>()->GetColor().g < 0.5f; }
    // Whole frames are played until the time is reached, so it can last slightly longer than
    // asked.
    void Play(float seconds)
    {
        for (float played = 0; played < seconds; played += BattleDriver::Frame)
        {
            driver.Step();
        }
    }
};

TEST_F(BattleScreenTest, APauseHoldsTheChangeOfTeamsToo)
{
    Fight(110101);
    bool isCovered = false;
    BattleHooks::Instance().showBattleMask(
        2, 1.5f, [&] { isCovered = true; }, [] {});
    // One second isn't enough to cover the screen and five more in the pause add nothing. The 1.5
    // seconds after it complete the change.
    Play(1);
    UiDriver::Click(screen + "pause");
    Play(5);
    EXPECT_FALSE(isCovered);
    UiDriver::Click("UI_BattlePause/BackToBattleButton");
    Play(1.5f);
    EXPECT_TRUE(isCovered);
}

TEST_F(BattleScreenTest, TheSoundSwitchOfAPauseDoesWhatItSays)
{
    Fight(110101);
    SoundManager& sound = SoundManager::Instance();
    sound.IsEnableEffectSound = false;
    UiDriver::Click(screen + "pause");
    const std::string title = "UI_BattlePause/SoundSwitchButton/Title";
    EXPECT_EQ(UiDriver::Text(title), Text(TextKey::SoundIsOff)) << "music alone isn't all";
    // The title began with off, so the first tap has to switch both kinds of sound on, and not
    // just turn each of them round.
    for (const bool isOn : {true, false, true})
    {
        UiDriver::Click("UI_BattlePause/SoundSwitchButton");
        EXPECT_EQ(UiDriver::Text(title), Text(isOn ? TextKey::SoundIsOn : TextKey::SoundIsOff));
        EXPECT_EQ(sound.IsEnableBgSound, isOn);
        EXPECT_EQ(sound.IsEnableEffectSound, isOn);
    }
}

TEST_F(BattleScreenTest, APauseOffersCameraEffectsWhereThereAreAny)
{
    Fight(110101);
    for (const bool hasThem : {true, false})
    {
        // A level that fights by itself has no camera effects to offer. The flag is set before the
        // pause is opened, as that is when the button is shown or hidden.
        Battle::Current().info.ForceAutoFight = !hasThem;
        UiDriver::Click(screen + "pause");
        EXPECT_EQ(UiDriver::IsShown("UI_BattlePause/CamereSwitchButton"), hasThem);
        Picture(hasThem ? "Pause" : "PauseWithoutCamera");
        UiDriver::Click("UI_BattlePause/BackToBattleButton");
        StepFor(0.7f); // he looks before he taps again
    }
}

TEST_F(BattleScreenTest, GoldIsCountedAsGoldAfterASkillInAnotherScene)
{
    Fight(110101, 0, eBattleMode::FORTUNE);
    SkillMaskStatusMgr& scenes = Battle::Current().skillMask;
    // Into the scene of the skill and back again. The icon is looked at only after the return.
    scenes.ScenceChange(Hero());
    scenes.ScenceResume(Hero());
    EXPECT_EQ(UiDriver::Find(screen + "Goods/icon_chest")->Get<engine::Sprite>()->SpriteName(), "drop_coin");
}

TEST_F(BattleScreenTest, TheClockRunsForEachWaveAndStandsInAPause)
{
    // The row is shared and const, so it is changed for the start of the fight only and put back
    // as soon as the clock has its 30 seconds.
    auto& row = const_cast<CONFIG_battle::Battle&>(*BattleHelper::Instance().GetCfg("110101_1"));
    const int32_t usual = std::exchange(row.time, 30);
    Fight(110101);
    row.time = usual;
    EXPECT_EQ(Clock(), "00:30");
    EXPECT_EQ(Wave(), "1/2");
    // After 13.9 seconds about 16.1 are left and shown as 16. One second later 15.1 show as 15,
    // and there the clock turns red.
    Play(13.9f);
    EXPECT_EQ(Clock(), "00:16");
    EXPECT_FALSE(IsClockRed());
    Play(1);
    EXPECT_EQ(Clock(), "00:15");
    EXPECT_TRUE(IsClockRed());

    // A higher speed than usual, to see that the end of the pause brings back this speed and not
    // the normal one.
    UiDriver::Click(bar + "RateBg");
    const float speed = engine::Clock::TimeScale();
    UiDriver::Click(screen + "pause");
    const std::string before = Clock();
    Play(5);
    Picture("BattlePause");
    EXPECT_EQ(Clock(), before);
    UiDriver::Click("UI_BattlePause/BackToBattleButton");
    Play(0.1f);
    EXPECT_EQ(engine::Clock::TimeScale(), speed);

    UIBattleMgr::Instance().PauseTimeCount();
    // Only the checks made while the clock stands are to be counted.
    driver.events.clear();
    Play(1.1f);
    EXPECT_GE(std::ranges::count(driver.events, "CheckTimeTriggerPlot"), 2) << "plots may come while the clock stands";
    UIBattleMgr::Instance().StartTimeCount();

    // Without enemies the wave is over, and the next one begins with a full clock.
    BattleDriver::Fell(ePlayerCamp::Enemy);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    EXPECT_EQ(Clock(), "00:30");
    EXPECT_EQ(Wave(), "2/2");
    ReplacedMethods replaced;
    bool isLost = false;
    // Takes the place of the view of a defeat, so that the test learns of it.
    replaced.Add("CopyBattleResultLogic", "ShowLoseView", std::function([&] { isLost = true; }));
    ASSERT_TRUE(driver.StepUntil("CheckTimesUp"));
    // The events were last cleared during the first wave, so one CheckTimesUp covers all the time
    // since then. In these ten seconds no other may follow.
    Play(10);
    EXPECT_EQ(std::ranges::count(driver.events, "CheckTimesUp"), 1);
    EXPECT_TRUE(isLost);
}

TEST_F(BattleScreenTest, AutoAndSpeedAreKeptForThePlayer)
{
    Fight(110101);
    Picture("BattleHints");
    UiDriver::Click(bar + "AutoBattle");
    std::string speeds;
    for (int i = 0; i < 3; ++i)
    {
        // Three taps go once round the speeds and end at X1, which is why 1 is stored below.
        UiDriver::Click(bar + "RateBg");
        speeds += UiDriver::Text(bar + "RateBg/Rate") + ' ';
    }
    EXPECT_EQ(speeds, "X2 X3 X1 ");
    // The choices are stored under the player's id.
    const std::string player = Player().UUID();
    EXPECT_EQ(engine::Preferences::GetInt(player + "_1_AutoBattle", 0), 1);
    EXPECT_EQ(engine::Preferences::GetText(player + "_1_RateControl"), "1");
    EXPECT_EQ(engine::Preferences::GetText(player + "_BattleEffectLogic"), "1_1_1");
    // Another battle of another level is prepared, so the choice can't simply be left over in the
    // old battle's settings.
    driver.Leave();
    BattleDriver::Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL, 120101);
    EXPECT_TRUE(Battle::Current().info.IsAutoBattle()) << "elite levels go by the same choice";
}

TEST_F(BattleScreenTest, HitsShowOneByOneAndTheLifeBarForAWhile)
{
    Fight(110101);
    Character& monster = Monster();
    // The three hits take 2, 2 and 1 tenths, which leaves half of the life.
    const auto tenth = static_cast<float>(monster.Force().life) / 10;
    for (const float tenths : {2.0f, 2.0f, 1.0f})
    {
        Hit(monster, tenths * tenth);
    }
    const SceneObject* const over = SceneObject::Find("Enemy_" + std::to_string(monster.ModelId) + "_UI");
    // Both objects are made for the unit by name, and the lines below would follow a null pointer
    // if one weren't there.
    ASSERT_TRUE(over);
    const SceneObject* const life = over->FindChild("hp_" + std::to_string(monster.ModelId));
    ASSERT_TRUE(life && life->IsActive());
    std::string bars;
    for (int i = 0; i < 3; ++i)
    {
        // The back bar follows by a tenth of what is missing at each step: from 1 to 0.5 that is
        // 0.05, which gives 0.95, and then 0.045, which gives 0.905. The front bar is at 0.5
        // already.
        bars += fmt::format("{:.3f} ", life->FindChild("UIBar/UIBackBar")->Get<engine::Slider>()->Value());
        driver.Step(0.001f);
    }
    EXPECT_EQ(bars, "1.000 0.950 0.905 ");
    EXPECT_EQ(life->FindChild("UIBar")->Get<engine::Slider>()->Value(), 0.5f);

    const auto numbers = [&] { return over->FindChild("BubbleText")->Children().size(); };
    EXPECT_EQ(numbers(), 1u);
    // Three hits at the same moment don't put their numbers on top of each other. The second is
    // still missing after 0.16 seconds, is there after 0.22, and the third has come 0.2 seconds
    // later.
    Play(0.16f);
    EXPECT_EQ(numbers(), 1u);
    Play(0.06f);
    EXPECT_EQ(numbers(), 2u);
    Play(0.2f);
    EXPECT_EQ(numbers(), 3u);
    // The life bar is still there about 1.1 seconds after the hits and gone at 1.2.
    Play(0.7f);
    EXPECT_TRUE(life->IsActive());
    Play(0.1f);
    EXPECT_FALSE(life->IsActive());
}

TEST_F(BattleScreenTest, ABossHasSeveralBars)
{
    Fight(110105);
    Character& boss = *Battle::Current().units.GetBoss();
    const std::string gauge = screen + "Boss_HP/";
    // A boss fight shows his gauge in the place of the wave count.
    EXPECT_FALSE(SceneObject::Find("UI_BattleNormal")->FindChild("Round")->IsActive());
    const int32_t count = boss.GetHpCount();
    ASSERT_GT(count, 1);
    EXPECT_EQ(UiDriver::Text(gauge + "HpCount"), "x " + std::to_string(count));
    const auto bar = static_cast<float>(boss.Force().life / count);
    // One bar and a quarter: the first is used up, the count falls by one, and the next bar stands
    // at 0.75.
    Hit(boss, bar * 1.25f);
    Play(0.5f);
    Picture("Boss");
    EXPECT_EQ(UiDriver::Text(gauge + "HpCount"), "x " + std::to_string(count - 1));
    EXPECT_NEAR(UiDriver::Find(screen + "Boss_HP")->Get<engine::Slider>()->Value(), 0.75f, 0.01f);
    EXPECT_EQ(UiDriver::Find(gauge + "Foreground")->Get<engine::Sprite>()->SpriteName(), "ect_blood_BOSS_bar_02");
    // A boss has no small life bar of his own over his head. Without a m_UIUnit the search isn't
    // made and the result is false as well.
    EXPECT_EQ(boss.m_UIUnit && SceneObject::Find("hp_" + std::to_string(boss.ModelId)), false);
}

TEST_F(BattleScreenTest, ABossOfALaterWaveHasHisGauge)
{
    Fight(120101);
    const SceneObject& view = *UiDriver::Find("UI_BattleNormal");
    const auto isShown = [&](const char* part) { return view.FindChild(part)->IsActive(); };
    // Waves 1 and 2 are checked at the top of the loop, before their enemies fall. After it the
    // third wave with the boss is on.
    for (int32_t wave = 2; wave <= 3; ++wave)
    {
        EXPECT_TRUE(isShown("Round") && !isShown("Boss_HP"));
        BattleDriver::Fell(ePlayerCamp::Enemy);
        ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    }
    Play(0.5f);
    Picture("BossOfThirdWave");
    EXPECT_TRUE(!isShown("Round") && isShown("Boss_HP"));
    EXPECT_EQ(UiDriver::Text(screen + "Boss_HP/HpCount"),
              "x " + std::to_string(Battle::Current().units.GetBoss()->GetHpCount()));
    EXPECT_EQ(UiDriver::Find(bar + "Part_Hero_Icon_Left/Grid")->Children().size(), 2u) << "beside the gauge";
}

TEST_F(BattleScreenTest, ABossWithoutBarsHasTheClosingOne)
{
    Fight(110105);
    Character& boss = *Battle::Current().units.GetBoss();
    auto& row = const_cast<CONFIG_battle::Monster&>(*MonsterCfgMgr::GetById(boss.TemplateId));
    // The count is 0 until the hit has been shown, and only then is the row put back.
    const int32_t usual = std::exchange(row.HpCount, 0);
    UIBattleMgr::Instance().ChangeBossHp();
    EXPECT_EQ(log.Take(engine::LogKind::Error),
              std::vector<std::string>{"Boss Hp Count Should not be zero or under zero !!!"});
    // A quarter of the whole life leaves 0.75, so the single bar stands for all of it. With
    // several bars the same hit would count against a part only.
    Hit(boss, static_cast<float>(boss.Force().life) / 4);
    Play(0.1f);
    row.HpCount = usual;
    EXPECT_NEAR(UiDriver::Find(screen + "Boss_HP")->Get<engine::Slider>()->Value(), 0.75f, 0.01f);
    EXPECT_EQ(UiDriver::Find(screen + "Boss_HP/Foreground")->Get<engine::Sprite>()->SpriteName(), "ect_blood_BOSS_bar");
}

TEST_F(BattleScreenTest, ALevelThatFightsByItselfHasNoWavesAndNoLoot)
{
    auto& level = const_cast<CopyCfg&>(*CopyCfgHelper::Instance().GetCopyCfg(110101));
    // The whole row is kept, since two of its fields change. It is put back right after the start
    // of the fight.
    const CopyCfg usual = level;
    level.forceAutoFight = 1;
    level.canSpeedAdd = 0;
    Fight(110101);
    level = usual;
    // Neither a switch of the screen nor a drop may bring the hidden parts back.
    UIBattleMgr::Instance().SwitchUI();
    UIBattleMgr::Instance().AddDropCount(1, 1);
    const SceneObject& view = *UiDriver::Find("UI_BattleNormal");
    for (const char* const part : {"Goods", "Round"})
    {
        EXPECT_FALSE(view.FindChild(part)->IsActive()) << part;
    }
    for (const char* const button : {"AutoBattle", "RateBg"})
    {
        EXPECT_TRUE(UiDriver::Find(bar + button + "/Locker"));
        // The tap on a locked button must change nothing, as the speed and the player's choice
        // below show.
        UiDriver::Click(bar + button);
    }
    Picture("ForcedAuto");
    EXPECT_EQ(engine::Clock::TimeScale(), 1);
    EXPECT_FALSE(Battle::Current().info.GetAutoBattle()) << "the player's own choice stays";
}

TEST_F(BattleScreenTest, ASummonedWarGodTakesThePlaceOfTheButtons)
{
    Fight(110101);
    // The path ends with a slash, which is cut off to get the parent. Its parts are then looked up
    // as children, whether they are shown or not.
    const auto isShown = [&](const char* part)
    { return UiDriver::Find(bar.substr(0, bar.size() - 1))->FindChild(part)->IsActive(); };
    UIBattleMgr::Instance().ActiveSummonMagic(Hero());
    // The hit goes to the hero, but it is the gauge of the magic layer that falls to a half.
    Hit(Hero(), 50000);
    Play(0.1f);
    Picture("WarGod");
    EXPECT_EQ(UiDriver::Find(bar + "MagicLayer")->Get<engine::Slider>()->Value(), 0.5f);
    // A switch of the screen while the war god is there must not show the buttons again; only his
    // leaving does.
    UIBattleMgr::Instance().SwitchUI(); // the next wave has a boss
    EXPECT_FALSE(isShown("AutoBattle") || isShown("RateBg") || isShown("PlayerIconLayer"));
    UIBattleMgr::Instance().DeactiveSummonMagic();
    EXPECT_TRUE(isShown("AutoBattle") && isShown("RateBg") && isShown("PlayerIconLayer"));
    EXPECT_FALSE(isShown("MagicLayer"));
}

TEST_F(BattleScreenTest, AMagicWeaponIsNamedWhileItIsUsed)
{
    Fight(110101);
    Battle::Current().units.GetMainPlayer()->magicData = std::make_shared<ArmyMagic>(602001, 1);
    const SceneObject* const place = UiDriver::Find(screen + "MagicWidget");
    // The second time shows that the same word is used again: it is hidden after use, and the
    // place still has one child.
    for (int i = 0; i < 2; ++i)
    {
        UIEventMgr::Raise(eEnumBattleDownView::showMagic);
        Play(0.3f);
        Picture("MagicWord");
        // The name is shown in two parts, its first character and the rest.
        EXPECT_EQ(UiDriver::Text(screen + "MagicWidget/MagicWord/offset/Ani/FirstName"), "番");
        EXPECT_EQ(UiDriver::Text(screen + "MagicWidget/MagicWord/offset/Ani/LastName"), "天印");
        UIEventMgr::Raise(eEnumBattleDownView::closeMagic);
        ASSERT_EQ(place->Children().size(), 1u);
        EXPECT_FALSE(place->Children().front()->IsActive());
    }
}

/// As a player sees it who leaves everything to his heroes, at the highest speed.
TEST_F(BattleScreenTest, AFightGoesByItselfToItsWin)
{
    // The server has to confirm the win, so its answer is set before the fight begins.
    CopyService::MsgCopyResponse won;
    won.set_eresulttype(CopyService::BATTLE_CLEAR);
    server.SetReply(MsgDef::MSG_CopyService, won);
    driver.LeaveToAI();
    Fight(110101, 3);
    UiDriver::Click(bar + "AutoBattle");
    // Two taps lead from X1 over X2 to X3.
    UiDriver::Click(bar + "RateBg");
    UiDriver::Click(bar + "RateBg");
    for (int i = 0; i < 5; ++i)
    {
        Play(1);
        Picture("Fight" + std::to_string(i));
    }
    ASSERT_TRUE(driver.StepUntil("WIN"));
    // The event comes first and the view of the result later, so both are waited for.
    StepUntil([] { return Views().IsOnShowing(ViewID::BattleResultView); }, Frame);
    Play(8);
    Picture("Win");
    UiDriver::Click("UI_BattleResult/hurtValuButton");
    Play(0.1f);
    Picture("HurtAfterFight");
    EXPECT_GT(std::stoi(UiDriver::Text("UI_HurtInfo/offset/Hero_0/HurtValue")), 0);
}

TEST_F(BattleScreenTest, AFightGoesTheSameDrawnOrNot)
{
    const TestFolder folder;
    const auto play = [&](bool isDrawn)
    {
        driver.LeaveToAI();
        // The same seed before each fight. Without it the fights would differ by chance and the
        // comparison would say nothing about drawing.
        engine::Random::Instance().Seed(7);
        Fight(110101, 3);
        driver.events.clear();
        for (int32_t second = 0; second < 12; ++second)
        {
            Play(1);
            if (isDrawn)
            {
                // A picture can only be saved if the scene is drawn. Each one overwrites the last
                // in the test's own folder.
                engine::App::SaveScreenshot(folder.Path() / "fight.png");
            }
        }
        // The story holds the order of events and, for each unit, its place, life and energy. A
        // small difference early in the fight is likely to show up in one of them.
        std::string story = testing::PrintToString(driver.events);
        for (const Character* unit : Battle::Current().units.GetAllUnitList())
        {
            story += fmt::format("\nat {} with {} and {}", unit->Owner()->Position().x, unit->Force().curLife,
                                 unit->Force().curEnergy);
        }
        driver.Leave();
        return story;
    };
    const std::string unseen = play(false);
    EXPECT_EQ(play(true), unseen);
    // A third fight, again unseen, shows that nothing of the drawn one stays behind and changes a
    // later one.
    EXPECT_EQ(play(false), unseen);
}

TEST_F(BattleScreenTest, ABattleLeavesNothing)
{
    size_t before = 0;
    for (int battle = 0; battle < 4; ++battle)
    {
        driver.LeaveToAI();
        Fight(110101, 3);
        Play(10);
        driver.Leave();
        // Another scene takes the place of the battle's, and the pools are emptied because they
        // would keep used objects alive. The second after that gives time for what is still to go.
        engine::Scene::Load("Widgets");
        Pools::ClearAllPool();
        Play(1);
        // As many sources of sound stay as have sounded at once.
        const size_t left =
            SceneObject::FindAll<engine::Component>().size() - SceneObject::FindAll<engine::AudioSource>().size();
        // The first battle has nothing to be compared with, and what is loaded once may stay after
        // it. Each later one may leave no more than the one before, so even one component more per
        // battle fails.
        EXPECT_TRUE(battle == 0 || left <= before) << left << " components, " << before << " before";
        before = left;
    }
}
