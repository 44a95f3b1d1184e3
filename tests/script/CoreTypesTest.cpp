/*
 * Drives the client's core services from Lua and compares what the scripts noted with an expected
 * string. Run executes a chunk and returns its notes joined by spaces; Notes fetches those that
 * callbacks make later. Both tests start the scripts, add the manager that the chunk asks for, run
 * it, and then step frames so that delayed callbacks get their turn.
 */
#include "core/AssetManager.h"
#include "core/ClientFolders.h"
#include "core/ThreadManager.h"
#include "script/ClientTest.h"

TEST_F(ClientTest, CoreServicesTakeWhatScriptsGive)
{
    PackedAssets::Pack({});
    PackedAssets::PackBundle(ClientFolders::Packaged() + "assets/config.assetbundle", {{"Assets/Config/a.csv", "1,2"}});
    Start();
    GameFramework::AppFacade::Instance().AddManager<AssetManager>(GameFramework::ManagerName::Asset);
    EXPECT_EQ(Run(R"(
        local sounds = Quillmere.SoundManager.Instance
        sounds:SetBgVol(0.5)
        sounds:PlayVoiceSound("Assets/Audio/Role/a.mp3", Quillmere.SoundType.ROLE_SHOW_SOUND)
        sounds:PlayProtoSound("a.mp3|0.5", function() return -1 end)
        sounds.IsEnableEffectSound = false
        GameFramework.TimerTask(function() end):Cancel()
        Note(sounds:GetBgVol(), tostring(sounds.IsEnableBgSound), tostring(sounds.IsEnableEffectSound))
        sounds.IsEnableEffectSound = true
        local assets = Quillmere.LuaHelper.GetAssetManager()
        Note(assets:LoadConfig("Assets/Config/a.csv"))
        Note(tostring(assets:LoadEffectMaterial("Assets/none.mat")))
        Note(tostring(GameFramework.AppFacade.Instance:GetManager("none"))))"),
              "0.5 true false 1,2 nil nil");

    // The second function is called before loading, the first with the outcome, which is false for
    // this scene name.
    Run(R"(
        InterLayer.LoadSceneLogic.Show("Nowhere", true, function(isLoaded) Note(tostring(isLoaded)) end,
                                       function() Note("before") return 1 end))");
    StepFor(2);
    EXPECT_EQ(Notes(), "before false");
}

TEST_F(ClientTest, ScriptsGiveCommandsAndJobs)
{
    Start();
    GameFramework::AppFacade::Instance().AddManager<GameFramework::ThreadManager>(GameFramework::ManagerName::Thread);
    // Removing News leaves More from the same registration, so message 2 is noted by nobody and
    // message 3 still is.
    EXPECT_EQ(Run(R"(
        local facade = GameFramework.AppFacade.Instance
        facade:RegisterMultiCommand(function(message) Note(message.Name, message.Body) end, {"News", "More"})
        facade:SendMessageCommand("News", 1)
        facade:RemoveMultiCommand({"News"})
        facade:SendMessageCommand("News", 2)
        facade:SendMessageCommand("More", 3)
        local job = GameFramework.ThreadEvent()
        job.CommandID = 7
        job.optionEvent_Arg1 = function() Note("first") end
        job.actionEvent = function(first, second) first() Note(tostring(second)) end
        job.callbackEvent = function(id) Note(id) end
        GameFramework.ThreadManager.Instance:AddEvent(job))"),
              "News 1 More 3");
    std::string notes;
    // The job finishes at a time the test can't know, so frames go by until the callback notes
    // CommandID 7. The limit of 1000 makes a lost job fail instead of hang.
    for (int32_t frame = 0; frame < 1000 && !notes.ends_with("7"); ++frame)
    {
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // the worker's own pace
        Step();
        // Notes also empties the store, so the parts from several frames are gathered here.
        const std::string more = Notes();
        notes += (notes.empty() || more.empty() ? "" : " ") + more;
    }
    EXPECT_EQ(notes, "first nil 7") << "Lua runs on the main thread alone";
}
