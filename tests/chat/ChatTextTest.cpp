/*
 * Follows chat text from the input to the printed label. InputHandler turns typed marks into #
 * signs with attachments, Send packs them into a message as the receiver gets it, and
 * EmojiExtension turns that into text for the label and lays emoji over it as child objects.
 * InputHandler is shared by the whole program and remembers what was inserted, so a mark works
 * only after its InsertEmo or InsertItem.
 */
#include "chat/text/EmojiExtension.h"
#include "chat/text/InputHandler.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "items/links/IHyperLink.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "script/LuaManager.h"
#include "support/PlayerTest.h"

using ChatService::ChatMessageData;

namespace
{

class ChatTextTest : public PlayerTest
{
protected:
    ChatTextTest()
    {
        // A script test finds this object by its name "line". With the pivot at the top left, x
        // grows from the left edge and lower lines have negative y.
        label = engine::SceneObject::Create("line")->Add<engine::Label>();
        label->SetPivot(engine::Pivot::TopLeft);
        label->SetFontSize(20);
        label->SetOverflow(engine::Overflow::GrowingHeight);
        label->SetWidth(200);
        layout = label->Owner()->Add<EmojiExtension>();
    }
    ~ChatTextTest() override { label->Owner()->DestroyAtOnce(); }

    /// What the receiver gets.
    static ChatMessageData Send(const std::string& typed)
    {
        const InputHandler::Message sent = InputHandler::Instance().GetAttachItemList_(typed);
        ChatMessageData message;
        message.set_message(sent.text);
        for (const ChatService::ChatAttachItem& item : sent.attachments)
        {
            *message.add_attachitem() = item;
        }
        return message;
    }
    // AddAttach has to run first: it leaves blanks in the text where emoji will lie, and the label
    // must print that text, not the message's own.
    std::string Print(const ChatMessageData& message, const EmojiExtension::Style& style = {})
    {
        printed = layout->AddAttach(message, style);
        label->SetText(printed.text);
        return label->PrintedText();
    }
    // Emoji are the label's only children, so the index is their order in the text.
    engine::Vec3 Emoji(int32_t index) const { return label->Owner()->Child(index)->LocalPosition(); }

    engine::Label* label;
    EmojiExtension* layout;
    EmojiExtension::Printed printed;
};

} // namespace

TEST_F(ChatTextTest, EachThingInTheInputTravelsAsAMark)
{
    InputHandler& input = InputHandler::Instance();
    const std::string smile = input.InsertEmo("1");
    const std::string sword = input.InsertItem("801001", "Sword");
    EXPECT_EQ(smile, "[微笑]");
    EXPECT_EQ(input.InsertEmo("none"), "");
    struct Case
    {
        std::string typed;
        const char* text;
        int32_t attachments;
    };
    // A # stands for an attachment, so a typed one is written as "amp;" and can't be taken for
    // one: "a#b" becomes "aamp;b". What isn't known as inserted stays as typed. The cases share
    // the two marks above, since sending doesn't use them up.
    for (const Case& test : {
             Case{"a#b" + smile + "!", "aamp;b#!", 1},
             Case{smile + sword + smile, "###", 3},
             Case{"x[y" + sword, "x[y[Sword]", 0}, // an open bracket hides it
             Case{"[unknown] [", "[unknown] [", 0},
             Case{"plain", "plain", 0},
         })
    {
        const ChatMessageData message = Send(test.typed);
        EXPECT_EQ(message.message(), test.text);
        EXPECT_EQ(message.attachitem_size(), test.attachments) << test.typed;
    }
    // Forgets what was inserted, so the same mark now travels as plain text without an attachment.
    input.ResetInputValue();
    EXPECT_EQ(Send(smile).message(), smile);
}

TEST_F(ChatTextTest, TheInputTakesOnlyWhatFits)
{
    // The limit is 131 letters: with 130 there is room for one more, with 131 the answer is zero,
    // which means refused.
    const std::string full(131, 'a');
    EXPECT_EQ(InputHandler::ValidateInput(full.substr(1), 'b'), U'b');
    EXPECT_EQ(InputHandler::ValidateInput(full, 'b'), U'\0');
    EXPECT_EQ(InputHandler::ValidateInput("", 0x200D), U'\0') << "invisible";
}

TEST_F(ChatTextTest, EmojiLieOverBlanksOfTheirLine)
{
    InputHandler& input = InputHandler::Instance();
    // Ten wide letters of size 20 nearly fill the width of 200 alone, so the blanks of the first
    // emoji push the end, with the second emoji, onto a new line.
    const std::string typed = "一二三" + input.InsertEmo("1") + "四五六七八九十" + input.InsertEmo("2");
    const std::string text = Print(Send(typed));
    EXPECT_EQ(text.find("一二三\u3000 "), 0U) << text;
    EXPECT_NE(text.find('\n'), std::string::npos);
    ASSERT_EQ(label->Owner()->ChildCount(), 2);
    // Letter 3, counted from zero, is the first blank after the three letters.
    EXPECT_FLOAT_EQ(Emoji(0).x, label->Layout().letters[3].x);
    EXPECT_GT(Emoji(0).y, 0) << "it is higher than the letters";
    EXPECT_LT(Emoji(1).y, -20) << "the second line";
    EXPECT_LE(printed.size.x, 200);
    EXPECT_EQ(label->Layout().lines.size(), 2U);

    // Printing again also has to take away the two emoji from before.
    Print(Send("no emoji"), {.isLeft = false});
    EXPECT_EQ(label->Owner()->ChildCount(), 0);
    EXPECT_NEAR(label->Layout().lines[0].width, 200, 8) << "the player's own words end at the right edge";
}

TEST_F(ChatTextTest, ScriptsPrintEmoji)
{
    // The script passes the speaker's name apart from the text, and the result begins with the
    // text right after the tab, without the name.
    EXPECT_TRUE(RunScriptFile(folder.Write("emoji.lua", R"(
        local layout = engine.SceneObject.Find("line"):Get("EmojiExtension")
        print("printed", layout:AddAttach("阿福：", "早#！", {{type = 1, id = "1"}}, true, false)))")));
    EXPECT_EQ(log.Count("printed\t早\u3000"), 1) << log.All();
    EXPECT_EQ(label->Owner()->ChildCount(), 1);
}

TEST_F(ChatTextTest, ALabelThatIsUsedAgainForgetsItsEmoji)
{
    // Fifteen letters take two lines. An emoji makes its line higher, and that must not stay with
    // the label when plain text follows.
    const ChatMessageData twoLines = Send("一二三四五六七八九十一二三四五");
    Print(twoLines);
    const float usual = printed.size.y;
    Print(Send(InputHandler::Instance().InsertEmo("1")));
    Print(twoLines);
    EXPECT_EQ(printed.size.y, usual);
}

TEST_F(ChatTextTest, WhatPlayersTypeIsNoMark)
{
    const std::string typed = "[url=id:1_5;type:7&][ff0000][Sword][-][/url]";
    // Wide enough to keep the text on one line, so that it can be compared whole.
    label->SetWidth(1000);
    EXPECT_EQ(Print(Send(typed)), typed);
    EXPECT_TRUE(label->Layout().links.empty());
    EXPECT_EQ(Print(Send("[ff0000]red[-]"), {.hasMarks = true}), "red");

    Print(Send(InputHandler::Instance().InsertItem("801001", "Sword")));
    EXPECT_EQ(label->Layout().links.size(), 1U);
    // A link is written as fields parted by semicolons, so an id that holds one could bring in a
    // type of its own.
    EXPECT_FALSE(HyperLinkConst::MakeLink(ChatService::Team, "1_5;type:2", "", "Team"))
        << "would pass for another kind";
}

TEST_F(ChatTextTest, AHugeMessageIsCut)
{
    ChatMessageData message;
    std::string& text = *message.mutable_message();
    // A million letters with 500000 # signs, of which only the first 1000 have an attachment. At
    // most 50 emoji are made, and the text is cut as well.
    for (int32_t i = 0; i < 500000; ++i)
    {
        text += "#[";
        if (i < 1000)
        {
            auto* item = message.add_attachitem();
            item->set_type(ChatService::Emo);
            item->set_id("1");
        }
    }
    Print(message);
    EXPECT_EQ(label->Owner()->ChildCount(), 50);
    EXPECT_LT(printed.text.size(), 10000U);
}
