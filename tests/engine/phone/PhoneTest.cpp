/*
 * Calls the phone's own classes by name through Phone and checks what comes of it: an answer, no
 * answer, a failure, a journal entry or a reminder. Results differ in time: Call gives its answer
 * at once, while the SDK's replies reach the component in the scene with the next Step(). That
 * component also ties pausing to reminders by calling Phone itself.
 */
#include "engine/phone/Phone.h"

#include "engine/base/Device.h"
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace
{

/// What the publisher's SDK tells the game; sets a reminder while it is paused.
class Callbacks : public Component
{
    COMPONENT(Callbacks, Component)

public:
    std::vector<std::string> heard;
    void InitCallBack(std::string text) { heard.push_back("init " + text); }
    void LoginCallBack(std::string text) { heard.push_back("login " + text); }
    void OnApplicationPaused(bool paused) override
    {
        if (paused)
        {
            Phone::Call("com.quillmere.AlarmSetter", "ShowNotification", {7, 12, 30, 0, "Title", "Text", true});
        }
        else
        {
            // The 7 is the first value given when the reminder was set, so both calls must keep
            // the same number.
            Phone::Call("com.quillmere.AlarmSetter", "ClearNotification", {7});
        }
    }
};
COMPONENT_TYPE(Callbacks)
{
    // Registers the methods under texts that begin with a small letter, unlike their C++ names; a
    // message sent by text needs these entries to find its method.
    type.Method("initCallBack", &Callbacks::InitCallBack).Method("loginCallBack", &Callbacks::LoginCallBack);
}

} // namespace

TEST_F(EngineTest, PhoneLoginThroughBothCallbacks)
{
    const auto* const callbacks = SceneObject::Create("RavlokSDKCallback")->Add<Callbacks>();
    Phone::SetAccount("1001", "se\"cret");
    Phone::Call("com.quillmere.sdk.SdkManager", "init", {"app", "key"});
    Phone::Call("com.quillmere.sdk.SdkManager", "login");
    EXPECT_THAT(callbacks->heard, ElementsAre()) << "never inside the call";
    Step();
    // The replies come in the order of the calls, and the quote inside the token is escaped so
    // that the JSON stays whole.
    EXPECT_THAT(callbacks->heard, ElementsAre("init 0", "login {\"uid\":\"1001\",\"token\":\"se\\\"cret\"}"));
    EXPECT_THAT(Phone::Journal(), ElementsAre(Phone::Record{"com.quillmere.sdk.SdkManager", "init", {"app", "key"}},
                                              Phone::Record{"com.quillmere.sdk.SdkManager", "login", {}}));
}

TEST_F(EngineTest, PhoneAnswersOrFails)
{
    const std::string info = "com.quillmere.phoneInfo.PhoneInfo";
    EXPECT_EQ(Phone::Call(info, "getNetType"), "WIFI");
    // No answer is a result of its own and gives nullopt, unlike a failure, which throws.
    Phone::SetAnswer(info, "getNetType", std::nullopt);
    EXPECT_EQ(Phone::Call(info, "getNetType"), std::nullopt);
    Phone::SetFailure(info, "getPhoneMac", "no permission");
    EXPECT_THROW(Phone::Call(info, "getPhoneMac"), Phone::Failure);

    EXPECT_THROW(Phone::Call(info, "getShoeSize"), Phone::Failure);
    EXPECT_THROW(Phone::Call("com.quillmere.Nothing", "init"), Phone::Failure);
    EXPECT_THROW(Phone::Call("com.quillmere.AlarmSetter", "ClearNotification", {"7"}), Phone::Failure)
        << "a text for a number";
    EXPECT_THROW(Phone::Call("com.quillmere.browser.BrowerMgr", "browserLinked", {"file:///etc/passwd"}),
                 Phone::Failure);
    EXPECT_NO_THROW(Phone::Call("com.quillmere.browser.BrowerMgr", "browserLinked", {"https://example.org/a?b=c"}));

    folder.Write("content/abfiles.txt", "a=1");
    EXPECT_EQ(Phone::Call("com.quillmere.AssetLoad", "loadAssetFile", {"abfiles.txt"}), "a=1");
}

TEST_F(EngineTest, PhoneRemindsOnlyWhileThePlayerIsAway)
{
    SceneObject::Create("Alarm")->Add<Callbacks>();
    App::SetPaused(true);
    // Looked at with no Step() in between, so the pause has to reach the component within
    // SetPaused.
    EXPECT_THAT(Phone::Reminders(), ElementsAre(Phone::Reminder{7, 12, 30, 0, "Title", "Text", true}));
    App::SetPaused(false);
    Step();
    EXPECT_THAT(Phone::Reminders(), ElementsAre());
}

TEST_F(EngineTest, PhoneTellsItsNetwork)
{
    Phone::Reset(false);
    const auto type = [] { return Phone::Call("com.quillmere.phoneInfo.PhoneInfo", "getNetType"); };
    EXPECT_EQ(type(), "WIFI");
    Device::SetReach(NetworkReach::Mobile);
    EXPECT_EQ(type(), "4G");
    Device::SetReach(NetworkReach::None);
    EXPECT_EQ(type(), "");
    // The reach is static and would outlast this test, so the forced one is taken back.
    Device::SetReach(std::nullopt);
}
