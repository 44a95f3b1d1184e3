/*
 * Checks how the client reacts to its device: effects set by memory size, system notices passed on
 * as events, lists of parts matched to data, voice paths, and which folders may be cleaned. Hooks,
 * preferences and the SpecialEvent instance are shared by the whole process, so a test that
 * changes them puts them back.
 */
#include "core/CoreHooks.h"
#include "core/FileOperate.h"
#include "core/GameMainEvent.h"
#include "core/LocalDataMgr.h"
#include "core/PathUtil.h"
#include "core/UIEventMgr.h"
#include "engine/base/Preferences.h"
#include "functional/SpecialEvent.h"
#include "support/EngineTest.h"

using engine::Ref;
using engine::SceneObject;

TEST_F(EngineTest, WeakDevicesReduceTheEffectsUnlessThePlayerHasChosen)
{
    CoreHooks::Instance().mainRoleId = [] { return "7"; };
    CoreHooks::Instance().accountId = [] { return "me"; };
    // The limit itself counts as strong. With 511 the first login stores 0 for role "7"; then the
    // account's choice of 1 is saved, and the second login must copy that over the device's
    // default. With 512 the values are the other way round.
    for (const int32_t megabytes : {511, 512})
    {
        SpecialEvent::Init(megabytes);
        const bool isWeak = megabytes < 512;
        EXPECT_EQ(SpecialEvent::LowMem(), isWeak);
        UIEventMgr::Raise(GameMainEvent::OnLogin);
        EXPECT_EQ(LocalDataMgr::GetInt("7GameFx", -1), isWeak ? 0 : 1);
        LocalDataMgr::SetInt("meGameFx", isWeak ? 1 : 0);
        UIEventMgr::Raise(GameMainEvent::OnLogin);
        EXPECT_EQ(LocalDataMgr::GetInt("7GameFx", -1), isWeak ? 1 : 0);
        // Without this the choice from the first round would decide the first login of the second
        // round.
        engine::Preferences::Delete("meGameFx");
        SpecialEvent::Instance()->Owner()->DestroyAtOnce();
    }
    CoreHooks::Instance() = CoreHooks();
}

TEST_F(EngineTest, TheSystemsNoticesReachTheirObject)
{
    SpecialEvent::Init();
    int32_t returns = 0;
    const FRP::IEventStream<FP::Dummy> stream = SpecialEvent::Instance()->OnEnterForeGround();
    stream.Subscribe([&] { ++returns; });
    // Notices arrive by object name and method name. Only the last of the three may raise the
    // foreground event, hence a count of 1.
    for (const char* notice : {"ReceiveMemoryWarning", "EnterBackground", "EnterForeground"})
    {
        SceneObject::SendMessage("SpecialEvent", notice, "");
    }
    Step();
    EXPECT_EQ(returns, 1);
    SpecialEvent::Instance()->Owner()->DestroyAtOnce();
    EXPECT_FALSE(stream.isOpen());
}

TEST_F(EngineTest, PartsFollowTheirData)
{
    std::vector<Ref<SpecialEvent>> parts;
    std::string trace;
    // Trace of both callbacks: "+n" when a part is created for n, plain "n" when an existing part
    // is refreshed. A part just created is not refreshed as well, so the creating callback must
    // fill it in.
    const auto refresh = [&](const std::vector<int32_t>& data)
    {
        PathUtil::RefreshList(
            data, parts, [&](int32_t value, SpecialEvent&) { trace += std::to_string(value) + " "; },
            [&](int32_t value)
            {
                trace += "+" + std::to_string(value) + " ";
                return SceneObject::Create()->Add<SpecialEvent>();
            });
        trace += "; ";
    };
    const auto isShown = [&](size_t i) { return parts[i]->Owner()->IsActive(); };
    refresh({1, 2, 3});
    refresh({4});
    EXPECT_TRUE(isShown(0) && !isShown(1) && !isShown(2));
    // The list still holds the entry of the destroyed part. The next refresh has to notice this
    // and create a part in its place (+6), while the hidden third part is shown again and reused
    // (7).
    parts[1]->Owner()->DestroyAtOnce();
    refresh({5, 6, 7, 8});
    EXPECT_TRUE(isShown(1) && isShown(2) && isShown(3));
    EXPECT_EQ(trace, "+1 +2 +3 ; 4 ; 5 +6 7 +8 ; ");
}

TEST_F(EngineTest, VoicesOfHeroes)
{
    CoreHooks::Instance().heroVoice = [](const std::string& id) { return id == "1" ? "nezha.mp3" : ""; };
    EXPECT_EQ(PathUtil::GetRoleSound("1"), "Assets/Audio/Role/nezha.mp3");
    EXPECT_EQ(PathUtil::GetRoleSound("2"), "");
    CoreHooks::Instance() = CoreHooks();
}

TEST_F(EngineTest, OnlyTheClientsOwnFoldersAreCleaned)
{
    const std::string own = (folder.Path() / "data/Temp").string();
    FileOperate::CreateDirectory(own + "/a/b/");
    folder.Write("data/Temp/a/file", "12345");
    folder.Write("content/file", "1");
    EXPECT_EQ(FileOperate::GetFileSize(own + "/a/file"), 5);
    FileOperate::CleanDirectory(own + "/");
    EXPECT_FALSE(std::filesystem::exists(own));
    // An empty path, a folder outside the client's own, and a path that begins with the client's
    // folder but leads out of it by its dots must all leave the content file alone.
    for (const std::string& other : {std::string(), (folder.Path() / "content").string(), own + "/../../content"})
    {
        FileOperate::CleanDirectory(other);
    }
    EXPECT_EQ(FileOperate::GetFileSize((folder.Path() / "content/file").string()), 1);
}
