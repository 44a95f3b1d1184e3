/*
 * Pins what the getters of battle messages return for choices that were never set.
 */
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/groupproto/groupproto.pb.h"

#include <gtest/gtest.h>

TEST(BattleMessages, ReadAnAbsentChoiceAsTheFirstOne)
{
    EXPECT_EQ(CopyService::MsgCopyResponse().eresulttype(), CopyService::NONE) << "so it never counts as a success";
    // Unlike the copy reply, an empty trial reply reads as a success, so only has_trialresulttype
    // can tell an absent result from a real one.
    EXPECT_EQ(CopyTrialService::MsgTrialResponse().trialresulttype(), CopyTrialService::SUCCESS);
    EXPECT_EQ(ArenaService::MsgArenaResponse().gainrewardresult(), ArenaService::ARENA_SUCCESS);
    EXPECT_EQ(groupproto::GroupSettingReqMsg().validatetype(), groupproto::NON);
    EXPECT_EQ(groupproto::GroupBaseMgrCommonReqMsg().reqtype(), 0) << "a required one has no value until it is set";
}
