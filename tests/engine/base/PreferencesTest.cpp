/*
 * Writes preferences, opens the store again through an app restart or directly, and compares what
 * comes back with what went in. The store isn't an object that a test holds: Open turns it to
 * another file, and Save writes to the one opened last. So the later tests read the files in the
 * fixture's folder to see what really reached the disk.
 */
#include "engine/base/Preferences.h"

#include "support/EngineTest.h"
#include "support/LogLines.h"

#include <limits>

using namespace engine;

TEST_F(EngineTest, PreferencesComeBackAfterARestart)
{
    // Characters that a text format has to escape, a byte that isn't valid UTF-8, and characters
    // of several bytes.
    const std::string odd = "a\"b\\c\n\xff 中文";
    Preferences::SetInt("count", -7);
    Preferences::SetFloat("share", 0.1f);
    Preferences::SetFloat("whole", 2);
    Preferences::SetFloat("endless", std::numeric_limits<float>::infinity());
    Preferences::SetText("text", odd);
    Preferences::SetText("gone", "x");
    Preferences::Delete("gone");

    const AppSettings settings = App::Settings();
    App::Stop(); // saves
    App::Start(settings);

    EXPECT_EQ(Preferences::GetInt("count"), -7);
    EXPECT_EQ(Preferences::GetFloat("share"), 0.1f);
    EXPECT_EQ(Preferences::GetFloat("whole"), 2);
    // Infinity comes back as a stored 0 and not as the fallback of 1.
    EXPECT_EQ(Preferences::GetFloat("endless", 1), 0);
    EXPECT_EQ(Preferences::GetText("text"), odd);
    EXPECT_FALSE(Preferences::Has("gone"));

    EXPECT_EQ(Preferences::GetInt("missing"), 0);
    EXPECT_EQ(Preferences::GetInt("missing", 3), 3);
    EXPECT_EQ(Preferences::GetText("missing", "other"), "other");
    EXPECT_EQ(Preferences::GetInt("text", 5), 5) << "another kind of value";
}

TEST_F(EngineTest, PreferencesAreSavedWithinASecondOfAChange)
{
    // The second round shows that a change after a save is saved in its turn.
    for (const char* account : {"first", "second"})
    {
        Preferences::SetText("account", account);
        StepFor(0.9f); // and then the process is killed
        EXPECT_NE(folder.Read("preferences").find(account), std::string::npos);
    }
}

TEST_F(EngineTest, DamagedPreferencesComeBackFromTheSaveBefore)
{
    Preferences::SetText("password", "secret");
    Preferences::Save();
    Preferences::SetInt("later", 1);
    // This makes the state with only the password the save before, which is why "later" is gone
    // after the damage.
    Preferences::Save();
    std::string damaged = folder.Read("preferences");
    damaged.front() = 'x';
    const LogLines log;
    for (int start = 0; start < 2; ++start) // the second one finds a whole file, or the process was killed before
    {
        Preferences::Open(start == 0 ? folder.Write("preferences", damaged) : folder.Path() / "preferences");
        EXPECT_EQ(Preferences::GetText("password"), "secret");
        EXPECT_FALSE(Preferences::Has("later"));
    }
    EXPECT_EQ(folder.Read("preferences.damaged"), damaged);
}

TEST_F(EngineTest, PreferencesAreSavedOnPauseAndAFailedSaveKeepsTheOldFile)
{
    Preferences::SetInt("a", 1);
    App::SetPaused(true);
    const std::string saved = folder.Read("preferences");
    EXPECT_NE(saved, "");

    LogLines log;
    Preferences::Open(folder.Write("broken", "{\"a\":"));
    EXPECT_EQ(log.Count("holds no preferences"), 1);
    EXPECT_EQ(Preferences::GetInt("a", 9), 9);
    EXPECT_EQ(folder.Read("broken.damaged"), "{\"a\":");

    // A folder stands where the file should go.
    folder.Write("taken/inside", "x");
    // From here on Save aims at the folder and fails, and the file of the first part stays as it
    // was.
    Preferences::Open(folder.Path() / "taken");
    Preferences::SetInt("a", 2);
    Preferences::Save();
    EXPECT_EQ(log.Count("can't be saved"), 1);
    EXPECT_EQ(folder.Read("taken/inside"), "x");
    EXPECT_EQ(folder.Read("preferences"), saved);
}
