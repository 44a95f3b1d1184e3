/*
 * Runs the extraction of packaged scripts and the check of their digests frame by frame, and
 * compares the messages that reach a listening component with an expected trace. Extraction copies
 * the files and writes their list last; the check then reads that list and names the files that do
 * not match. The fixture replaces the hooks for deciphering, boxes and progress and restores them
 * at the end.
 */
#include "core/GameManager.h"

#include "core/AppConst.h"
#include "core/CoreHooks.h"
#include "engine/assets/Digest.h"
#include "support/HostTest.h"

using namespace GameFramework;

namespace
{

class Screen : public Base
{
    COMPONENT(Screen, Base)

public:
    void OnMessage(const Message& message) override
    {
        trace += message.Name;
        if (message.Body.Is<std::string>())
        {
            trace += " " + message.Body.As<std::string>();
        }
        // This runs for every message, so a body that is a string or is empty has to give an empty
        // list here.
        for (const std::string& file : message.Body.As<std::vector<std::string>>())
        {
            trace += " " + file;
        }
        trace += ";";
    }
    std::string trace;
};
COMPONENT_TYPE(Screen) {}

} // namespace

/// Packaged scripts "Lua/a.lua" and "Lua/b.lua", whose list is enciphered by its first letter.
class ScriptFiles : public HostTest
{
protected:
    ScriptFiles()
    {
        screen->RegisterMessages(
            {"UpdateMessage", "UnzipCsvRes", "VerifyLuaFilesFail", "VerifyLuaMapFail", "ResInitFinish"});
        hooks = CoreHooks();
        // Undoes the "#" that Line puts in front. substr(1) throws on an empty string, so a line
        // needs at least one letter.
        hooks.decipher = [](const std::string& line, const std::string&) { return line.substr(1); };
        // The click is stored, not carried out, so a test can repair the files before it calls
        // retry.
        hooks.showBox = [this](const std::string&, std::function<void()> onClick)
        {
            screen->trace += "box;";
            retry = std::move(onClick);
        };
        folder.Write("content/Lua/a.lua", "a");
        folder.Write("content/Lua/b.lua", "b");
        // The third entry leads out of the folder and no such file is written. Extraction must
        // pass over it and still finish, whereas a missing b.lua stops it.
        folder.Write("content/files.txt", Line("Lua/a.lua", "a") + Line("Lua/b.lua", "b") + Line("../c.lua", "c"));
    }
    ~ScriptFiles() override { hooks = CoreHooks(); }

    static std::string Line(const std::string& path, const std::string& bytes)
    {
        return "#" + path + "|" + engine::Digest::Md5(bytes) + "\n";
    }
    // With 0 frames it returns what was sent during the call itself, which proves that an answer
    // did not wait for a frame.
    std::string Trace(int frames)
    {
        for (int frame = 0; frame < frames; ++frame)
        {
            Step();
        }
        return std::exchange(screen->trace, {});
    }
    std::string Check()
    {
        manager->CheckDownloadWithLuaMapFile(false);
        return Trace(6);
    }

    Screen* screen = engine::SceneObject::Create("screen")->Add<Screen>();
    GameManager* manager = AppFacade::Instance().AddManager<GameManager>(ManagerName::Game);
    // A reference, so assigning to it in the constructor and destructor replaces the contents of
    // the shared hooks.
    CoreHooks& hooks = CoreHooks::Instance();
    std::function<void()> retry;
};

TEST_F(ScriptFiles, AreExtractedOnceAndTheListComesLast)
{
    manager->SetProcessTips({"0", "1", "2", "3", "4"});
    std::filesystem::remove(folder.Path() / "content/Lua/b.lua");
    manager->CheckExtractResource();
    EXPECT_EQ(Trace(4), "UpdateMessage 0;UpdateMessage 1;box;");
    EXPECT_EQ(folder.Read("data/VUD/Lua/a.lua"), "a");
    EXPECT_EQ(folder.Read("data/VUD/files.txt"), "") << "broken off here, the next start begins anew";

    folder.Write("content/Lua/b.lua", "b");
    retry();
    EXPECT_EQ(Trace(6), "UnzipCsvRes;");
    EXPECT_EQ(folder.Read("data/VUD/Lua/b.lua"), "b");
    EXPECT_EQ(folder.Read("data/VUD/files.txt"), folder.Read("content/files.txt"));

    // The list is now in place, so nothing is copied and the answer comes at once.
    manager->CheckExtractResource();
    EXPECT_EQ(Trace(0), "UnzipCsvRes;");
    EXPECT_EQ(Check(), "ResInitFinish;");
}

TEST_F(ScriptFiles, AreCheckedByTheirDigests)
{
    EXPECT_EQ(Check(), "VerifyLuaFilesFail files.txt;") << "no list";
    folder.Write("data/VUD/files.txt", "nonsense\n");
    EXPECT_EQ(Check(), "VerifyLuaFilesFail files.txt;");

    std::string progress;
    hooks.showProgress = [&](int32_t maximum, const std::string&) { progress += std::to_string(maximum) + ":"; };
    hooks.addProgress = [&](int32_t more) { progress += std::to_string(more); };
    folder.Write("data/VUD/files.txt", Line("Lua/a.lua", "a") + Line("Lua/b.lua", "b"));
    folder.Write("data/VUD/Lua/a.lua", "changed");
    // a.lua has other contents than its digest says and b.lua does not exist; both are named in a
    // single message. The bar has a maximum of 3 for these two files and is filled in three steps
    // of 1.
    EXPECT_EQ(Check(), "VerifyLuaFilesFail Lua/a.lua Lua/b.lua;");
    EXPECT_EQ(progress, "3:111");

    manager->CheckDownloadWithLuaMapFile(true);
    EXPECT_EQ(Trace(0), "VerifyLuaMapFail;");
}
