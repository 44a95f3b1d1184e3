#include "engine/base/Preferences.h"
#include "engine/input/Input.h"
#include "engine/phone/Phone.h"
#include "engine/render/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "platform/PasswordStore.h"
#include "platform/ProfileUtil.h"
#include "platform/log/GuiConsole.h"
#include "platform/notify/LocalMessage.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/Notifications/NotificationCfg.h"
#include "util/Base64.h"

#include <gmock/gmock.h>

using engine::Phone::Reminder;

TEST_F(EngineTest, RemindersStandWhileTheGameIsInTheBackground)
{
    const TableFiles tables{{"Assets/Config/Notifications/NotificationCfg.csv",
                             "id,Remarks,notifyType,alarmTime,content,priority,title\n"
                             "1,,Client,12:00,eat,1,lunch\n"
                             "2,,Client,12:00,drink,2,lunch\n"
                             "3,,Server,13:00,news,1,news\n"
                             "4,,Client,20:45:30,fight,1,arena\n"}};
    CONFIG_Notifications::NotificationCfg::UnLoad(); // another test may have read the packaged ones
    engine::Phone::Call("com.quillmere.AlarmSetter", "ShowNotification", {1, 1, 1, 1, "old", "old", true});
    engine::SceneObject::Create("Main")->Add<LocalMessage>();
    EXPECT_TRUE(engine::Phone::Reminders().empty()) << "left by the last run";

    engine::App::SetPaused(true);
    Step();
    EXPECT_EQ(engine::Phone::Reminders(),
              (std::vector<Reminder>{{1, 12, 0, 0, "lunch", "eat", true}, {4, 20, 45, 30, "arena", "fight", true}}));
    engine::App::SetPaused(false);
    Step();
    EXPECT_TRUE(engine::Phone::Reminders().empty());
}

TEST_F(EngineTest, PasswordsAreOnlyReadWithTheirKey)
{
    PasswordStore::Save("a", "geheim-密码");
    PasswordStore::Save("b", "");
    PasswordStore::Save("c", "old");
    PasswordStore::Save("c", "new");
    EXPECT_EQ(PasswordStore::Load("a"), "geheim-密码");
    EXPECT_EQ(PasswordStore::Load("b"), "");
    EXPECT_EQ(PasswordStore::Load("c"), "new");
    EXPECT_EQ(PasswordStore::Load("nobody"), "");

    const std::string stored = engine::Preferences::GetText("passwd_a");
    EXPECT_THAT(Base64::Decode(stored), testing::Not(testing::HasSubstr("geheim")));
    const std::filesystem::path key = folder.Path() / "passwords.key";
    EXPECT_EQ(std::filesystem::status(key).permissions(),
              std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);

    std::string changed = Base64::Decode(stored);
    changed[15] ^= 1;
    engine::Preferences::SetText("passwd_a", Base64::Encode(changed));
    EXPECT_EQ(PasswordStore::Load("a"), "");

    std::filesystem::remove(key);
    EXPECT_EQ(PasswordStore::Load("c"), "");
    PasswordStore::Save("c", "again");
    EXPECT_EQ(PasswordStore::Load("c"), "again");
}

TEST_F(EngineTest, FourFingersOpenTheConsole)
{
    auto* const console = engine::SceneObject::Create("Console")->Add<GuiConsole>();
    const auto window = [] { return engine::Graphics::TakeDebugDrawings().windows; };
    const auto touch = [](engine::TouchPhase phase)
    {
        for (int32_t finger = 0; finger < 4; ++finger)
        {
            engine::Input::PushTouch(finger, {100, 100}, phase);
        }
    };
    StepFor(3);
    for (int i = 0; i < 300; ++i)
    {
        engine::Log::Info("line {}", i);
    }
    EXPECT_FALSE(console->Visible);
    touch(engine::TouchPhase::Began);
    Step();
    EXPECT_TRUE(console->Visible);
    StepFor(1);
    EXPECT_TRUE(console->Visible);
    console->OnFrame();
    ASSERT_EQ(window().size(), 1u);
    console->OnFrame();
    const std::vector<std::string> lines = window().at(0).lines;
    ASSERT_EQ(lines.size(), GuiConsole::MAX_LOG);
    EXPECT_EQ(lines.front(), "line 100");

    console->logTypeChoose = engine::LogKind::Error;
    console->OnFrame();
    EXPECT_THAT(window().at(0).lines, testing::ElementsAre(testing::StartsWith("Mem Print:")));
    engine::Log::Error("fault");
    console->OnFrame();
    EXPECT_EQ(window().at(0).lines.size(), 3u) << "with its stack";

    StepFor(1.1f);
    EXPECT_FALSE(console->Visible) << "the fingers are still down";
}

TEST_F(EngineTest, WatchesTellHowLongAViewTook)
{
    LogLines log;
    ProfileUtil::LogViewWatchTimeElapsed(ViewID::UI_loading);
    ProfileUtil::StartViewWatch(ViewID::UI_loading);
    ProfileUtil::StartTimeWatch();
    Step(0.5f);
    ProfileUtil::LogViewWatchTimeElapsed(ViewID::UI_loading);
    ProfileUtil::LogViewWatchTimeElapsed(ViewID::UI_loading);
    Step(0.5f);
    ProfileUtil::LogWatchTimeElapsed("loading");
    EXPECT_THAT(log.Take(engine::LogKind::Information),
                testing::ElementsAre("<color=orange>View - UI_loading start, cost time : 0.5s </color>",
                                     "<color=red>loading, cost time : 1s </color>"));
    EXPECT_EQ(ProfileUtil::GetProfileLogColor(int64_t(149)), "orange");
}
