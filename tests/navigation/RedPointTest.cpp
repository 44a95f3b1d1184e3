/*
 * Pushes red point messages as bytes through RedPointDataSync and watches the nodes of
 * RedPointManager light up and go out. A push holds the total record, a change to it, or both,
 * each with a version that decides whether it is applied. The fixture registers a button at the
 * hero entry, and its callback notes the node's state and counts its calls. The tests cover the
 * passing on of lights to the entries above, ids within a type, versions, unknown types and the
 * life of listeners.
 */
#include "engine/scene/SceneObject.h"
#include "navigation/RedPointDataSync.h"
#include "navigation/RedPointManager.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/RedPoint/RedPoint.pb.h"
#include "support/PlayerTest.h"

using engine::SceneObject;
using Ids = std::vector<std::string>;

namespace
{

constexpr int32_t UpgradeStar = 107; // lights the hero list's entry and the main screen's button too
constexpr int32_t WearEquip = 108;
constexpr int32_t Task = 113;

// A type with the ids it is lit for; without ids the light counts under "default".
struct Record
{
    int32_t type;
    Ids ids;
};

void Fill(google::protobuf::RepeatedPtrField<RedPoint::RedPoint>& list, const std::vector<Record>& records)
{
    for (const Record& record : records)
    {
        auto* redPoint = list.Add();
        redPoint->set_type(record.type);
        redPoint->mutable_functionidlist()->Add(record.ids.begin(), record.ids.end());
    }
}

// Goes through serialization, as a message from the server would, so the parsing is tested too.
void Push(const RedPoint::RedPointPushMsg& push)
{
    RedPointDataSync::Instance().AutoSync(165, ProtobufHelper::Serialize(push));
}

void PushAll(int32_t version, const std::vector<Record>& records)
{
    RedPoint::RedPointPushMsg push;
    push.mutable_allredpoints()->set_version(version);
    Fill(*push.mutable_allredpoints()->mutable_redpoints(), records);
    Push(push);
}

// Additions and deletions travel in one message with one version.
void PushChange(int32_t version, const std::vector<Record>& added, const std::vector<Record>& deleted = {})
{
    RedPoint::RedPointPushMsg push;
    push.mutable_modification()->set_version(version);
    Fill(*push.mutable_modification()->mutable_newlyaddedredpoints(), added);
    Fill(*push.mutable_modification()->mutable_deletedredpoints(), deleted);
    Push(push);
}

} // namespace

class RedPointTest : public PlayerTest
{
protected:
    RedPointTest() { Watch(RedPointType::HOME_WINDOW_HERO); }

    // Listens with the fixture's one button, so a second call for the same type meets an existing
    // registration.
    void Watch(RedPointType type)
    {
        RedPointManager::Instance().AddRedPointEvent(type, button,
                                                     [this](const RedPointNode& node)
                                                     {
                                                         lit = node.IsShow();
                                                         ++calls;
                                                     });
    }
    // Asks for one id alone; the node as a whole may be lit because of another.
    static bool Shows(RedPointType type, const std::string& id)
    {
        return RedPointManager::Instance().GetRedPointNodeWithType(type)->IsShowWithId(id);
    }

    SceneObject* const button = SceneObject::Create("button");
    bool lit = false;
    int calls = 0;
};

// Both types lie behind the hero entry, so it goes dark only when the second of them has been
// deleted.
TEST_F(RedPointTest, AButtonIsLitWhileAnythingBehindItIs)
{
    PushAll(1, {{UpgradeStar, {}}, {WearEquip, {}}});
    EXPECT_TRUE(lit);
    PushChange(2, {}, {{UpgradeStar, {}}});
    EXPECT_TRUE(lit);
    PushChange(3, {}, {{WearEquip, {}}});
    EXPECT_FALSE(lit);
    // A deletion of what isn't lit must not drive a count below zero, or the next addition would
    // only bring it back to zero and the button would stay dark.
    PushChange(4, {}, {{WearEquip, {}}}); // once too often
    PushChange(5, {{WearEquip, {}}});
    EXPECT_TRUE(lit);
    EXPECT_EQ(RedPointDataSync::Instance().Version, 5);
}

TEST_F(RedPointTest, RecordsOfOneTypeAddUpAndSurviveARedraw)
{
    const RedPointType type = RedPointType::HOME_WINDOW_TASK;
    // Two records of the same type must both stay: one lights "a", the other, having no ids,
    // lights "default".
    PushAll(1, {{Task, {"a"}}, {Task, {}}});
    PushChange(2, {{Task, {"b"}}, {Task, {"c"}}});
    PushChange(3, {{Task, {"d"}}}, {{Task, {"b"}}});
    // The first round checks the state that the changes have built up, the second what a redraw
    // from the stored total makes of it. "b" was added and deleted, so a redraw that forgot the
    // deletion would light it again.
    for (int redraw = 0; redraw < 2; ++redraw)
    {
        for (const auto& [id, shows] :
             std::map<std::string, bool>{{"a", true}, {"b", false}, {"c", true}, {"d", true}, {"default", true}})
        {
            EXPECT_EQ(Shows(type, id), shows) << id << " after " << redraw << " redraws";
        }
        RedPointDataSync::Instance().ManualSyncTotalRecord();
    }
    // Deletes the four remaining ids in three records; the one without ids takes away "default".
    // The redraw proves that the stored total is empty too.
    PushChange(4, {}, {{Task, {"a", "c"}}, {Task, {"d"}}, {Task, {}}});
    RedPointDataSync::Instance().ManualSyncTotalRecord();
    EXPECT_FALSE(RedPointManager::Instance().GetRedPointNodeWithType(type)->IsShow());
}

// The total is applied first and sets version 7, so the change of the same version counts as
// already contained in it. A second total with 7 is passed over as well, and an empty change
// doesn't move the version to 8. A total with a lower version is accepted.
TEST_F(RedPointTest, AVersionIsAppliedOnce)
{
    RedPoint::RedPointPushMsg push;
    push.mutable_allredpoints()->set_version(7);
    push.mutable_modification()->set_version(7);
    Fill(*push.mutable_modification()->mutable_newlyaddedredpoints(), {{UpgradeStar, {}}});
    Push(push);
    EXPECT_FALSE(lit);
    PushAll(7, {{UpgradeStar, {}}});
    EXPECT_FALSE(lit);
    PushChange(8, {}); // says nothing
    EXPECT_EQ(RedPointDataSync::Instance().Version, 7);
    PushAll(3, {{UpgradeStar, {}}}); // the server has started anew
    EXPECT_TRUE(lit);
}

// An unknown type costs one logged error, and the records after it are still applied.
TEST_F(RedPointTest, UnknownNumbersArePassedOver)
{
    PushAll(1, {{9999, {}}, {UpgradeStar, {}}});
    EXPECT_TRUE(lit);
    EXPECT_EQ(log.Take(engine::LogKind::Error), (Ids{"服务器传来的红点Id为：9999，无法找到"}));
}

TEST_F(RedPointTest, ListenersEndWithTheirOwnerOnRequestAndAtLogout)
{
    const auto tree = []() -> RedPointManager& { return RedPointManager::Instance(); }; // another one after the logout
    // Counts the calls made by the action itself together with those of one execution afterwards.
    // The result tells whether the listener is there and whether registering called it at once.
    const auto callsOf = [&](auto&& action)
    {
        calls = 0;
        action();
        tree().DirectExecuteEventWithType(RedPointType::HOME_WINDOW_HERO);
        return calls;
    };
    EXPECT_EQ(callsOf([&] { Watch(RedPointType::HOME_WINDOW_HERO); }), 1) << "registered twice";
    EXPECT_EQ(callsOf([&] { tree().RemoveRedPointEvent(RedPointType::HOME_WINDOW_HERO, button); }), 0);
    EXPECT_EQ(callsOf([&] { Watch(RedPointType::HOME_WINDOW_HERO); }), 2) << "at once, and when asked";

    PushAll(1, {{UpgradeStar, {}}});
    // After the logout no listener is left and the version is 0. Registering anew calls back at
    // once and sets `lit` to false, so the lights are gone as well.
    EXPECT_EQ(callsOf(Logout), 0);
    EXPECT_EQ(RedPointDataSync::Instance().Version, 0);
    Watch(RedPointType::HOME_WINDOW_HERO);
    EXPECT_FALSE(lit);

    // Comes last because the button no longer exists afterwards; its end must take the listener
    // along.
    EXPECT_EQ(callsOf([&] { button->DestroyAtOnce(); }), 0);
}
