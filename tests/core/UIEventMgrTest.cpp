/*
 * Checks how UIEventMgr passes an event on to its handlers and to the script hook. Both are
 * reached through static calls, so each test has to take its handlers and its hook away again.
 * What was heard is gathered in a string whose order is the order of the calls.
 */
#include "core/UIEventMgr.h"
#include "core/GameMainEvent.h"

#include <gtest/gtest.h>
#include <stdexcept>

namespace
{

// Shares only the name OnLogin with GameMainEvent. An event raised from this enum reaches a
// handler registered with the other, since events are matched by name.
enum class OtherEvent : int32_t
{
    OnLogin = 7,
};
ENUM_NAMES(OtherEvent, OnLogin)

} // namespace

TEST(UIEventMgr, HandlersComeAndGoDuringARaise)
{
    std::string calls;
    RemovalActions removals;
    RemovalAction last;
    // In the first raise this handler removes 'z' and adds 'n', yet 'z' still runs and 'n'
    // doesn't, which gives "az". The second raise runs 'a' and the one 'n' added before it, and
    // the 'n' added meanwhile waits again.
    removals += UIEventMgr::Register("Walk",
                                     [&]
                                     {
                                         calls += 'a';
                                         last();
                                         removals += UIEventMgr::Register("Walk", [&] { calls += 'n'; });
                                     });
    removals += UIEventMgr::Register("Walk", [] { throw std::runtime_error("expected"); });
    last = UIEventMgr::Register("Walk", [&] { calls += 'z'; });

    UIEventMgr::Raise("Walk");
    EXPECT_EQ(calls, "az") << "the walk is over the handlers of its beginning";
    UIEventMgr::Raise("Walk");
    EXPECT_EQ(calls, "azan");
    removals.Run();
    UIEventMgr::Raise("Walk");
    EXPECT_EQ(calls, "azan");
}

TEST(UIEventMgr, ScriptsHearEveryEventFirst)
{
    std::string heard;
    UIEventMgr::SetScriptHook([&](const std::string& event, const ScriptValue& argument)
                              { heard += "script " + event + " " + argument.As<std::string>() + ";"; });
    const RemovalAction removal =
        UIEventMgr::Register(GameMainEvent::OnLogin, [&](const std::string& event, const ScriptValue& argument)
                             { heard += event + " " + argument.As<std::string>() + ";"; });
    UIEventMgr::Raise(OtherEvent::OnLogin, "x");
    removal();
    UIEventMgr::Raise("OnLogin", "y");
    // The hook holds a reference to the local string, so it has to be cleared before the test
    // ends. With the handler removed too, "z" is heard by nobody.
    UIEventMgr::SetScriptHook({});
    UIEventMgr::Raise("OnLogin", "z");
    EXPECT_EQ(heard, "script OnLogin x;OnLogin x;script OnLogin y;");
}
