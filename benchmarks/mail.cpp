// The mail window with 500 mails opens in under 20 ms, with the frame that lays it out.

#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "social/mail/EmailDataMgr.h"
#include "social/mail/UIEmailItem.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

using namespace EmailProtos;

namespace
{

// A player whose mails don't come with his records: Mails builds the whole answer once, before the
// loop, and each pass hands the same one to EmailDataMgr.
class FullMailbox : public PlayerTest
{
public:
    FullMailbox() { Sync({Base("me", 100001, 90, 7)}); }
    void TestBody() override {}
    using PlayerTest::Step;

    static EmailResponse Mails()
    {
        EmailResponse list;
        for (int32_t i = 0; i < 500; ++i)
        {
            EmailInfo& mail = *list.add_emaillist();
            mail.set_emailid("m" + std::to_string(i));
            // Every third mail is checked, 167 of the 500, so that the list holds both kinds.
            mail.set_ischecked(i % 3 == 0);
            // Only seven different times, 3'600'000 apart, so many mails share one: mails 1 and 8
            // both get the first step.
            mail.set_sendtime(1'700'000'000'000 + i % 7 * 3'600'000);
            mail.set_title("竞技场奖励");
            mail.set_sender("系统");
            mail.set_content("这是你昨天的排名奖励，请收下。");
            mail.set_emailattachment("1~100,801001~5");
        }
        return list;
    }
};

} // namespace

static void OpenTheMail(benchmark::State& state)
{
    const FullMailbox mailbox;
    const EmailResponse mails = FullMailbox::Mails();
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().DestroyView(ViewID::Email); // the first opening takes longest
        // The frame lets the old window go before the clock starts again.
        FullMailbox::Step();
        state.ResumeTiming();
        // Nothing else opens the window here: the arrival of the list does it.
        EmailDataMgr::Instance().UpdateEmailList(mails);
        FullMailbox::Step();
    }
    // The last pass leaves its window open, so the rows can be counted after the loop. An empty
    // window would be fast and prove nothing.
    const auto* const list = engine::SceneObject::Find("UI_Email/offset/List");
    if (!list || list->GetAllInSubtree<UIEmailItem>().size() < 3)
    {
        state.SkipWithError("the window shows no mails");
    }
}
BENCHMARK(OpenTheMail)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
