/*
 * Pins down the bytes that ProtobufHelper writes and accepts, with messages spelled out in hex.
 * Serialize fills in required numbers, DeSerialize yields nothing for broken input, and Merge
 * keeps what it could read before the input broke off. Parsing doesn't insist on required fields,
 * so an incomplete message still goes through.
 */
#include "protocol/ProtobufHelper.h"

#include "protocol/AccountLogin/AccountLogin.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/request/request.pb.h"
#include "support/Hex.h"

#include <gtest/gtest.h>

TEST(ProtobufHelper, WritesRequiredNumbersThatNobodySet)
{
    DataSyn::MsgDataSynList list;
    list.add_msgdatasyn()->add_syndata()->set_id("x");
    // 08 00 is the type nobody set; it counts towards the outer length, 2 + 2 + 3 = 7 bytes.
    EXPECT_EQ(Hex(ProtobufHelper::Serialize(list)), "1a 07 08 00 1a 03 0a 01 78");
    EXPECT_FALSE(list.msgdatasyn(0).has_syntype()) << "the sender's message stays as it was";

    request::Request request;
    request.mutable_header()->set_viewid(0);
    request.mutable_body();
    EXPECT_EQ(Hex(ProtobufHelper::Serialize(request)), "0a 04 08 00 48 00 12 00");
}

TEST(ProtobufHelper, KeepsWhatThisClientDoesNotKnow)
{
    const std::string bytes = Bytes("08 e7 07 9a 06 02 68 69"); // result 999, and field 99
    const auto reply = ProtobufHelper::DeSerialize<GameLogin::GameLoginResponse>(bytes);
    ASSERT_TRUE(reply);
    EXPECT_EQ(reply->resulttype(), 999);
    EXPECT_EQ(reply->logintype(), GameLogin::GAME_LOGIN) << "an absent choice reads as the first one";
    // The absent login type isn't filled in on the way out, or the bytes would differ.
    EXPECT_EQ(ProtobufHelper::Serialize(*reply), bytes);
}

TEST(ProtobufHelper, ReadsNothingFromBadBytes)
{
    using Reply = AccountLogin::AccountLoginResponse;
    // The last field announces 5 bytes and has one, while the first 4 bytes are two whole fields.
    const std::string bytes = Bytes("08 01 10 01 22 05 61");
    EXPECT_FALSE(ProtobufHelper::DeSerialize<Reply>(bytes));
    const auto start = ProtobufHelper::DeSerialize<Reply>(bytes.data(), 4);
    ASSERT_TRUE(start) << "only the given length counts";
    EXPECT_EQ(start->resulttype(), AccountLogin::SUCCESS);
    EXPECT_TRUE(ProtobufHelper::DeSerialize<Reply>("")) << "required fields may be missing";
}

TEST(ProtobufHelper, MergesIntoAMessage)
{
    AccountLogin::AccountLoginResponse reply;
    reply.set_error("old");
    reply.mutable_account()->set_accountid("a");
    reply.add_zonelist()->set_zoneid(1);
    ProtobufHelper::Merge(reply, "");
    EXPECT_EQ(reply.error(), "old");

    // The error is overwritten, the account gains a password beside its id, and the zone is
    // appended to the list.
    ProtobufHelper::Merge(reply, Bytes("22 01 6e 1a 03 12 01 70 32 02 08 02 08")); // cut off in the last field
    EXPECT_EQ(reply.error(), "n");
    EXPECT_EQ(reply.account().accountid() + reply.account().password(), "ap");
    EXPECT_EQ(reply.zonelist_size(), 2);
}
