/*
 * Checks how the facade routes messages, defers them or takes them from another thread, and keeps
 * managers by name. In the message tests, handlers append to one shared string, which is drained
 * at each check, so an expected text covers only what was delivered since the previous drain.
 */
#include "core/AppFacade.h"

#include "core/TimerManager.h"
#include "support/HostTest.h"

#include <thread>

using namespace GameFramework;

namespace
{

std::string g_trace;

class TraceCommand : public ControllerCommand
{
public:
    void Execute(const Message& message) override { g_trace += "command " + message.Body.As<std::string>() + ";"; }
};

class Listener : public Base
{
    COMPONENT(Listener, Base)

public:
    void OnMessage(const Message& message) override
    {
        // The trace is written before the destruction, so it shows this listener ran even when it
        // removes another one mid-delivery.
        g_trace += Name() + " " + message.Body.As<std::string>() + ";";
        if (doomed)
        {
            doomed->DestroyAtOnce();
        }
    }
    engine::Ref<engine::SceneObject> doomed;
};
COMPONENT_TYPE(Listener) {}

Listener* Add(const char* name)
{
    return engine::SceneObject::Create(name)->Add<Listener>();
}

std::string TakeTrace()
{
    // Reading also clears, so a check never sees text from an earlier one.
    return std::exchange(g_trace, {});
}

} // namespace

class Facade : public HostTest
{
protected:
    AppFacade& facade = AppFacade::Instance();
};

TEST_F(Facade, MessagesGoToTheCommandElseToTheViewsInOrder)
{
    // "b" is created first but registers last, so "a 1;b 1;" rules out creation order. "News"
    // listed twice for "a" still delivers once.
    Listener* second = Add("b");
    Listener* first = Add("a");
    first->RegisterMessages({"Other", "News", "News"});
    second->RegisterMessage("News");
    facade.SendMessageCommand("News", "1");
    EXPECT_EQ(TakeTrace(), "a 1;b 1;");

    facade.RegisterCommand<TraceCommand>("News");
    facade.SendMessageCommand("News", "2");
    facade.RemoveCommand("News");
    EXPECT_EQ(TakeTrace(), "command 2;");

    // "a" destroys the owner of "b" while "3" is being delivered, so "b" is skipped despite its
    // registration. "4" then finds no listener, and "5" has an empty name, which leaves "a 3;"
    // alone.
    first->doomed = second->Owner();
    facade.SendMessageCommand("News", "3");
    first->RemoveMessage("News");
    facade.SendMessageCommand("News", "4");
    facade.SendMessageCommand("", "5");
    EXPECT_EQ(TakeTrace(), "a 3;");
    facade.SendMessageCommand("Other", "6");
    EXPECT_EQ(TakeTrace(), "a 6;");
}

TEST_F(Facade, MessagesCanWaitAndComeFromOtherThreads)
{
    Add("a")->RegisterMessage("News");
    // Without a timer manager the message is discarded rather than queued: the first step below
    // yields just "a 1;".
    facade.SendMessageCommandAtNextFrame("News", "dropped");
    EXPECT_FALSE(facade.SendDelayMessageCommand("News", 1, "dropped")) << "nobody can time it yet";

    facade.AddManager<TimerManager>(ManagerName::Timer);
    facade.SendMessageCommandAtNextFrame("News", "1");
    facade.SendDelayMessageCommand("News", 1, "2");
    facade.SendDelayMessageCommand("News", 1, "cancelled")->Cancel();
    EXPECT_EQ(TakeTrace(), "");
    Step();
    EXPECT_EQ(TakeTrace(), "a 1;");
    // Two half steps make up the delay of 1, so "2" arrives on the second, and the cancelled
    // message never shows.
    Step(0.5f);
    EXPECT_EQ(TakeTrace(), "");
    Step(0.5f);
    EXPECT_EQ(TakeTrace(), "a 2;");

    // The join guarantees the send has finished, so the empty trace proves delivery waits for the
    // next step.
    std::thread([&] { facade.SendMessageCommand("News", "3"); }).join();
    EXPECT_EQ(TakeTrace(), "");
    Step();
    EXPECT_EQ(TakeTrace(), "a 3;");
}

TEST_F(Facade, ManagersAreAddedOnceAndFoundByName)
{
    EXPECT_FALSE(facade.GetManager<Listener>("Test"));
    Listener* manager = facade.AddManager<Listener>("Test");
    EXPECT_EQ(manager->Owner()->Name(), "GameMain");
    EXPECT_EQ(facade.AddManager<Listener>("Test"), manager);
    // A name already taken keeps its first manager.
    facade.AddManager("Test", *Add("other"));
    EXPECT_EQ(facade.GetManager<Listener>("Test"), manager);
    EXPECT_EQ(facade.GetManager<Manager>("Test"), nullptr) << "of another class";

    facade.RemoveManager("Test");
    facade.RemoveManager("Test");
    EXPECT_FALSE(facade.GetManager<Listener>("Test"));
    // The old pointer is only compared here, since its component has been removed.
    EXPECT_NE(facade.AddManager<Listener>("Test"), manager);
    EXPECT_EQ(object->GetAll<Listener>().size(), 1u);
}

TEST(Message, AsText)
{
    // An empty body or type prints as null.
    EXPECT_EQ((Message{"X", {}, {}}).ToString(), "Notification Name: X,| Body:null,| Type:null");
    EXPECT_EQ((Message{"X", 5, "t"}).ToString(), "Notification Name: X,| Body:5,| Type:t");
}
