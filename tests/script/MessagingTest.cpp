/*
 * Follows events, server messages and outgoing frames between the client and its scripts. The
 * fixture hooks LuaMessageCenter into UIEventMgr, so an event raised in the client reaches Lua
 * too. Handlers on both sides write to notes or a trace, whose order shows who was called first.
 */
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "net/ByteBuffer.h"
#include "net/MessageMonitor.h"
#include "net/NetworkManager.h"
#include "script/ClientTest.h"
#include "script/LuaMessageCenter.h"
#include "script/LuaSender.h"

class Messaging : public ClientTest
{
protected:
    Messaging() { UIEventMgr::SetScriptHook(LuaMessageCenter::Send); }
    ~Messaging() override
    {
        // These registrations are static and would reach into the next test. They are dropped
        // here, before the ClientTest base is destroyed.
        LuaMessageCenter::CleanAll();
        UIEventMgr::SetScriptHook({});
        MessageMonitor::CleanAllMessageEvent();
    }
};

TEST_F(Messaging, ScriptsHearEventsFirstAndRaiseThem)
{
    std::string trace;
    RemovalActions registrations;
    registrations += UIEventMgr::Register(GameMainEvent::OnLogout, [&](const ScriptValue& value)
                                          { trace += Notes() + "|" + value.As<std::string>(); });
    // A second Register for the same name is ignored, so "never" is not noted. Sending gives false
    // for an unknown event or class, but true for a known event that nobody here listens to.
    Start({{"Main.lua", R"(
        local center = Quillmere.LuaMessageCenter
        function Main()
            center.Register("OnLogout", function(name, value) Note(name, value) end)
            center.Register("OnLogout", function() Note("never") end)
            Note(tostring(center.SendToClientListener("GameMainEvent", "OnLogout", "bye")))
            Note(tostring(center.SendToClientListener("GameMainEvent", "Nothing", 1)))
            Note(tostring(center.SendToClientListener("NoSuchEvent", "OnLogout", 1)))
            Note(tostring(center.SendToClientListener("MainScene.MainSceneEvent", "BackToMainCity", 1)))
        end)"}});
    EXPECT_EQ(trace, "OnLogout bye|bye");
    EXPECT_EQ(Notes(), "true false false true");
    EXPECT_EQ(Run("Quillmere.LuaMessageCenter.Remove('OnLogout') Quillmere.UIEventMgr.Raise('OnLogout', 'x')"), "");
    EXPECT_EQ(trace, "OnLogout bye|bye|x");
}

TEST_F(Messaging, ScriptsTakeWhatTheServerSendsUnasked)
{
    std::string trace;
    MessageMonitor::AddMessageEvent(157, [&](int32_t, std::string_view bytes) { trace += Notes() + bytes.data(); });
    Start();
    Run(R"(Quillmere.LuaMessageMonitor.AddLuaMessageEvent(157, function(command, buffer)
            Note(command, buffer:ReadByte())
        end))");
    // The client's handler was added first, yet the script's note, 65 for the byte of "A", is
    // there when it runs.
    MessageMonitor::ExecuteMessageEvent(157, "A");
    EXPECT_EQ(trace, "157 65A");
    Run("Quillmere.LuaMessageMonitor.CleanAllMessageEvent()");
    MessageMonitor::ExecuteMessageEvent(157, "A");
    EXPECT_EQ(trace, "157 65A") << "the client's handlers too";
}

TEST_F(Messaging, AFrameIsUsedUpEvenWithoutALine)
{
    using namespace GameFramework;
    AppFacade::Instance().AddManager<NetworkManager>(ManagerName::Network);
    Start();
    // WriteBytes puts four bytes of length before the text, so "abc" takes 7. The first 6 of them,
    // read from the fifth on, give "ab". The failed send still empties the frame: 7 before, 0
    // after.
    EXPECT_EQ(Run(R"(
        local frame = Quillmere.ByteBuffer()
        frame:WriteBytes("abc")
        Note(Quillmere.ByteBuffer(frame:ToBytes(), 6):ToBytes():sub(5))
        Note(#frame:ToBytes(), tostring(Quillmere.NetworkManager.Instance:SendMessage(frame)), #frame:ToBytes()))"),
              "ab 7 false 0");
}

TEST_F(Messaging, NothingIsSentWithoutABody)
{
    Start();
    // Without a buffer the request is refused and logged. The one with 20000 bytes fails as well,
    // without that log line, and its buffer is emptied all the same.
    EXPECT_EQ(Run(R"(
        local sender, buffer = Quillmere.LuaSender, Quillmere.ByteBuffer()
        Note(tostring(sender.SendMessage(109, nil, print, print)))
        buffer:WriteBuffer(("x"):rep(20000))
        Note(tostring(sender.SendMessage(109, buffer, print, print)), #buffer:ToBytes()))"),
              "nil nil 0");
    EXPECT_EQ(log.Count("SendLuaMessage error, can not package requst data, cmd : MSG_CopyService"), 1) << log.All();
}
