/*
 * Tests that tables load and unload singly and together, at once and over several frames. ChatEmo
 * is read from a file made for the test, and faq serves as the table left out of the common load.
 */
#include "tables/AutoConfigMgr.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "support/HostTest.h"
#include "support/TableFiles.h"
#include "tables/AllTables.h"
#include "tables/ChatEmo/ChatEmo.h"
#include "tables/FAQ/faq.h"

using CONFIG_ChatEmo::ChatEmo;
using CONFIG_FAQ::faq;
using ConfigHelper::AutoConfigMgr;

class AutoConfigMgrTest : public HostTest
{
protected:
    AutoConfigMgrTest()
    {
        // Tables are kept statically and may still be loaded from an earlier test.
        ChatEmo::UnLoad();
        faq::UnLoad();
    }
    // Asking takes the table away, so each check that finds it loaded also unloads it for the
    // steps that follow.
    static bool IsLoaded() { return static_cast<bool>(ChatEmo::UnLoad()); }

    TableFiles files{{"Assets/Config/ChatEmo/ChatEmo.csv", "key,Remarks,emoPath,emoShowText\n1,,a,b\n"}};
};

TEST_F(AutoConfigMgrTest, AllTablesTogether)
{
    AutoConfigMgr& all = AutoConfigMgr::Instance();
    AutoConfigMgr::RemoveFromPreLoadSet("Assets/Config/FAQ/faq.csv");
    all.LoadAll();
    EXPECT_FALSE(faq::UnLoad());
    EXPECT_TRUE(IsLoaded());

    int32_t records = 0;
    const RecordAction count = [&](const auto&, const CsvReader&, int32_t) { ++records; };
    EXPECT_TRUE(AutoConfigMgr::LoadByMeta("Assets/Config/ChatEmo/ChatEmo.csv", count));
    EXPECT_FALSE(AutoConfigMgr::LoadByMeta("Assets/Config/FAQ/faq.csv", count));
    // The file's header line is not counted, and the refused faq adds nothing.
    EXPECT_EQ(records, 1);

    all.UnLoadAll();
    int32_t loaded = 0;
    int32_t total = 0;
    all.MonitorLoadProgress(
        [&](int32_t now, int32_t all)
        {
            loaded = now;
            total = all;
        });
    bool isFinished = false;
    all.AsynLoad([&] { isFinished = true; });
    // Waits for the last progress report as well as for the end, whichever comes first.
    StepUntil([&] { return isFinished && loaded > 0 && loaded == total; }, Frame);
    // One less than all tables, because faq was taken out of the set above.
    EXPECT_EQ(total, static_cast<int32_t>(AllTables().size()) - 1);

    UIEventMgr::Raise(GameMainEvent::OnDestroy);
    EXPECT_FALSE(IsLoaded());

    ChatEmo::Load();
    AutoConfigMgr::Release();
    // ChatEmo was loaded by itself and the manager is a new one, so unloading all must leave it
    // alone.
    AutoConfigMgr::Instance().UnLoadAll();
    EXPECT_TRUE(IsLoaded());
}

TEST_F(AutoConfigMgrTest, ATableLoadsInTheBackground)
{
    bool isFinished = false;
    ChatEmo::LoadAsyn([&] { isFinished = true; });
    StepUntil([&] { return isFinished; }, Frame);
    EXPECT_TRUE(IsLoaded());
}
