/*
 * Checks the table that ties command numbers to names and message types, and the text made from a
 * request, which stays empty for logins.
 */
#include "protocol/Commands.h"

#include "protocol/MsgDef/MsgDef.pb.h"

#include <google/protobuf/message.h>
#include <gtest/gtest.h>

TEST(Commands, HaveNames)
{
    EXPECT_EQ(CommandName(MsgDef::MSG_RECONNECT), "MSG_RECONNECT");
    // A number without a name is given back in decimal, negative ones too.
    EXPECT_EQ(CommandName(103), "103");
    EXPECT_EQ(CommandName(-1), "-1");
}

TEST(Commands, ShowWhatIsAskedButNoPasswords)
{
    const struct
    {
        int32_t command;
        // The length is taken up to the first zero byte, so a message containing one would be cut
        // short here.
        std::string_view message;
        const char* text;
    } requests[] = {
        {MsgDef::MSG_RECONNECT, "\x0a\x06阿福\x10\x03", "accountId: \"阿福\" zoneId: 3 "},
        {MsgDef::MSG_RECONNECT, "\x0a", ""},
        {MsgDef::MSG_HeartBeat, "", ""},
        {MsgDef::MSG_LOGIN_GAME, "\x1a\x02pw", ""},
        {MsgDef::MSG_LOGIN_PLATFORM, "\x12\x04\x12\x02pw", ""},
        {MsgDef::MSG_SDK_VERIFY, "\x12\x02pw", ""},
    };
    for (const auto& request : requests)
    {
        EXPECT_EQ(DescribeRequest(request.command, request.message), request.text) << request.command;
    }
}

TEST(Commands, NameMessagesThatExist)
{
    int count = 0;
    for (int32_t command = MsgDef::Command_MIN; command <= MsgDef::Command_MAX; ++command)
    {
        const CommandMessages* messages = FindCommandMessages(command);
        // The range of the enum also covers numbers without messages.
        if (!messages)
            continue;
        ++count;
        EXPECT_EQ(messages->command, command);
        for (const auto name : {messages->request, messages->reply, messages->push})
            EXPECT_TRUE(name.empty() || CreateMessage(name)) << name;
        // A request and its reply come together or not at all; a push may stand alone.
        EXPECT_EQ(messages->request.empty(), messages->reply.empty()) << CommandName(command);
    }
    // Keeps the loop from passing when the lookup finds next to nothing.
    EXPECT_GT(count, 100);

    EXPECT_EQ(FindCommandMessages(MsgDef::MSG_HeartBeat), nullptr);
    EXPECT_EQ(FindCommandMessages(MsgDef::MSG_BENEFIT_ITEM)->push, "TargetSell.UpdateBenefitScore");
    EXPECT_EQ(CreateMessage(FindCommandMessages(MsgDef::MSG_SDK_VERIFY)->reply)->GetTypeName(),
              "SDKVerify.SDKVerifyResponse");
    EXPECT_EQ(CreateMessage("AccountLogin.Nothing"), nullptr);
}
