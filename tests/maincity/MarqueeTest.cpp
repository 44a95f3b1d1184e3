/*
 * Feeds messages into a scrolling strip and steps the clock until they have gone by, noting the
 * text shown in between. Message builds the reply object that addItem takes, and Passing reads the
 * strip's label back. Looping over Passing until it returns the empty string drains the queue. A
 * step of 15.1 seconds moves the strip on by one message, so the texts collected show how the
 * queue sorts and cuts.
 */
#include "WidgetTest.h"
#include "engine/ui/Tween.h"
#include "maincity/UIMainPmd.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "social/MainMsgHelper.h"
#include "support/ReplacedMethods.h"

class Marquee : public WidgetTest
{
protected:
    static UIMainPmd::Message Message(int32_t id, const std::string& first, const std::string& second = {})
    {
        const auto message = std::make_shared<MainMsg::MainMsgResponse>();
        message->set_id(id);
        message->set_info1(first);
        message->set_info2(second);
        return message;
    }
    /// What passes by; empty while the strip is hidden.
    static std::string Passing()
    {
        const engine::SceneObject* const strip = engine::SceneObject::Find("PART_Pmd(Clone)");
        return strip ? strip->Get<engine::Label>("Scroll View/Label")->PrintedText() : "";
    }

    UIMainPmd strip{&Host("ui:Text"), ViewID::Invaild};
};

TEST_F(Marquee, ImportantMessagesPassFirst)
{
    EXPECT_EQ(Passing(), "");
    strip.addItem(Message(24, "阿福"));
    strip.addItem(Message(24, "小明"));
    strip.addItem(Message(77, "no such template"));
    // The first 24 is already passing and isn't interrupted. This 1 overtakes the waiting 24 and
    // 77, so the ids pass as 24, 1, 24, 77.
    strip.addItem(Message(1, "维护"));
    std::vector<std::string> passed;
    for (std::string text = Passing(); !text.empty(); text = Passing())
    {
        passed.push_back(text);
        StepFor(8);
        if (passed.size() == 1)
        {
            Picture("Marquee");
        }
        StepFor(7.1f);
    }
    EXPECT_EQ(passed, (std::vector<std::string>{"阿福想结识更多仙友，点此添加", "维护", "小明想结识更多仙友，点此添加",
                                                "no such template"}));
}

TEST_F(Marquee, NoMoreThanTenWait)
{
    // Twelve messages go in: 0 passes at once and 1 to 10 wait. Number 11 meets a full queue and
    // takes the place of 10, the last one waiting.
    for (int32_t i = 0; i <= 11; ++i)
    {
        strip.addItem(Message(24, std::to_string(i)));
    }
    std::string passed;
    for (std::string text = Passing(); !text.empty(); text = Passing())
    {
        passed += text.substr(0, text.find("想")) + " ";
        StepFor(15.1f);
    }
    EXPECT_EQ(passed, "0 1 2 3 4 5 6 7 8 9 11 ");
}

TEST_F(Marquee, SomeMessagesLeadToTheChat)
{
    ReplacedMethods replaced;
    replaced.Add("MainChatLogic", "ShowMainChatView",
                 [this](int32_t channel) { asked.push_back(std::to_string(channel)); });
    for (const auto& [id, channel] : {std::pair(1, ""), {24, "5"}, {2, "5"}})
    {
        strip.addItem(Message(id, "阿福", "201001_1"));
        UiDriver::Click("PART_Pmd(Clone)/BoxCollider");
        EXPECT_EQ(Asked(), channel) << id;
        // Lets the message go by, so that the next click meets the next message.
        StepFor(15.1f);
    }
}

TEST_F(Marquee, NamesStandForIds)
{
    // An id without a known name stays as it is, and brackets in a player's name remain text even
    // after WithoutMarks.
    const std::tuple<int32_t, const char*, const char*, const char*> cases[] = {
        {2, "阿福", "201001_1", "恭喜阿福召唤出了哪吒！"},
        {2, "阿福", "nobody", "恭喜阿福召唤出了nobody！"},
        {3, "[ff0000]阿福", "801001", "恭喜[ff0000]阿福打开宝箱获得(经验丹)！"},
        {77, "as it is", "", "as it is"},
    };
    for (const auto& [id, first, second, text] : cases)
    {
        EXPECT_EQ(engine::Label::WithoutMarks(MainMsgHelper::getPmdInfo(*Message(id, first, second))), text);
    }
}
