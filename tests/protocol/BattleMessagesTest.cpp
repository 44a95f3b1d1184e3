#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "support/Hex.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

namespace
{

struct Exchange
{
    const char* message;
    const char* fields;
    const char* bytes;
};

const Exchange EXCHANGES[] = {
    {"CopyService.MsgCopyRequest",
     "requestType: 5 tagBattleData { battleClearingTime: 1 levelId: 110101 heroId: 'h1' starLevel: 3 battleStatus: 1 "
     "fightTime: 42 fightResult: 1 }",
     "08 05 1a 12 08 01 10 95 dc 06 1a 02 68 31 20 03 28 01 30 2a 38 01"},
    {"CopyTrialService.MsgTrialRequest", "trialType: 2 infoId: 3001", "08 02 18 b9 17"},
    {"CopyTrialService.MsgTrialResponse",
     "trialType: 4 trialData { infoId: 3001 copyCount: 0 resetCount: 1 passStar: -1 }",
     "08 04 1a 12 08 b9 17 10 00 18 01 20 ff ff ff ff ff ff ff ff ff 01"},
    {"PveService.PveServiceResponse", "", ""},
    {"PveService.PveServiceResponse", "pveActivityList { copyTpe: 7 remainSeconds: 3600 remainTimes: 1 }",
     "0a 07 08 07 10 90 1c 18 01"},
    {"TowerService.MsgTowerRequest",
     "towerType: 2 towerData { userId: 'u1' currTowerID: 7 heroChageMap { userId: 'u1' reduceLife: 90 reduceEnegy: 12 "
     "} magicPercent: 0.5 canSweepFloor: 0 } win: 1 "
     "enemyHeroChangeList { userId: '2001' isDead: 0 reduceLife: 0 reduceEnegy: 0 }",
     "08 02 12 17 0a 02 75 31 10 07 2a 08 0a 02 75 31 18 5a 20 0c 6d 00 00 00 3f 70 00 18 01 22 0c 0a 04 32 30 30 31 "
     "10 00 18 00 20 00"},
    {"TowerService.MsgTowerResponse",
     "towerType: 0 towerData { userId: 'u1' towerOpenList: [true, false] canSweepFloor: 2 }",
     "08 00 1a 0a 0a 02 75 31 30 01 30 00 70 02"},
    {"magicSecret.MagicSecretReqMsg",
     "reqType: 8 dungeonId: '' finishState: '0' chapterId: '0' buffId: '0' rwdBox { itemID: '0' itemCount: 0 } "
     "scoreRewardID: 4",
     "08 08 12 00 1a 01 30 22 01 30 2a 01 30 32 05 0a 01 30 10 00 40 04"},
    {"UnendingWar.UnendingWarRequest", "num: 0 type: 4", "08 00 10 04"},
    {"BattleServer.BattleServerRequest", "requestType: 1 copyType: 0 paraForCopy { copyId: 110101 posTypeKey: 'copy' }",
     "08 01 10 00 1a 0a 08 95 dc 06 12 04 63 6f 70 79"},
    {"BattleCommon.BattleCommonReqMsg",
     "reqType: 1 positionType: 14 recordkey: 'default' battleHeroPosition { heroId: 'h1' pos: 3 }",
     "08 01 10 0e 1a 07 64 65 66 61 75 6c 74 22 06 0a 02 68 31 10 03"},
    {"BattleTowerServer.BattleTowerCommonRspMsg", "reqType: 6 rspState: 1 rspBody: '\\025\\036\\000\\000\\000'",
     "08 06 10 01 1a 05 15 1e 00 00 00"},
    {"BattleTowerServer.SweepStartRspMsg", "totalNeedSeconds: 30", "15 1e 00 00 00"},
    {"teamBattle.TeamBattleReqMsg", "reqType: 10 teamID: 't1' inviteType: 3 inviteUsers: 'u2'",
     "08 0a 1a 02 74 31 60 03 6a 02 75 32"},
    {"RandomBoss.RandomMsgRequest", "msgType: 3 bossID: 'b1' friends { type: 2 }", "08 03 12 02 62 31 1a 02 10 02"},
    {"RandomBoss.RandomMsgRequest", "msgType: 6 bossID: 'b1' curHp: 5000000000", "08 06 12 02 62 31 20 80 e4 97 d0 12"},
    {"WorldBoss.CommonReqMsg", "reqType: 4 wbDataVersion: 3 wbUserDataVersion: 0 buyBuffParam { cfgId: '2' }",
     "08 04 10 03 18 00 22 03 0a 01 32"},
    {"WorldBoss.CommonRspMsg",
     "reqType: 3 isSuccess: true reward { totalHarm: 9 curHarm: 5 itemList { itemID: 806001 count: 10 } }",
     "08 03 10 01 2a 0c 08 09 10 05 1a 06 08 f1 98 31 10 0a"},
    {"ArenaService.MsgArenaRequest",
     "arenaType: 8 userId: 'u2' win: 0 hurtValue { heroId: 'h1' value: 1.5 icon: '' startlevel: 5 level: 60 isDead: "
     "true playerType: 1 camp: 0 Hp: 0 Sp: 2 }",
     "08 08 12 02 75 32 28 00 32 1f 0a 02 68 31 15 00 00 c0 3f 1a 00 20 05 28 3c 30 01 38 01 40 00 4d 00 00 00 00 55 "
     "00 00 00 40"},
    {"ArenaService.MsgArenaResponse",
     "arenaType: 0 listInfo { userId: 'u2' place: 3 fashionUsage { SuitId: 7 } magicModelId: 500 }",
     "08 00 22 0f 12 02 75 32 20 03 62 02 08 07 75 f4 01 00 00"},
    {"PeakArenaService.MsgArenaRequest",
     "arenaType: 8 userId: 'u2' win: true hurtRecord { teamId: 2 myHurtValue { heroId: 'h1' value: 1234 } }",
     "08 08 12 02 75 32 28 01 3a 14 0d 02 00 00 00 12 0d 0a 02 68 31 11 d2 04 00 00 00 00 00 00"},
    {"PeakArenaService.MsgArenaRequest", "arenaType: 12 reorder: [2, 1]", "08 0c 30 02 30 01"},
    {"groupproto.GroupBaseMgrCommonReqMsg",
     "reqType: 6 version: '{}' groupSettingReq { validateType: 0 applyLevel: 0 }",
     "08 06 12 02 7b 7d 32 04 18 00 20 00"},
    {"GroupCopyAdmin.GroupCopyAdminComReqMsg",
     "reqType: 5 choseDistReward { itemData { mapId: '1' itemID: 806001 } roleID: 'u2' }",
     "08 05 32 0d 0a 07 0a 01 31 10 f1 98 31 12 02 75 32"},
    {"GroupCopyBattle.GroupCopyBattleComReqMsg",
     "reqType: 2 level: '9001' mData { monsterData: '{}' } heros { id: ['h1', 'h2'] }",
     "08 02 1a 04 39 30 30 31 22 04 0a 02 7b 7d 2a 08 0a 02 68 31 0a 02 68 32"},
    {"GroupCopyCmd.GroupCopyCmdReqMsg", "reqType: 2 id: ''", "08 02 22 00"},
    {"groupSecret.GroupSecretMatchCommonReqMsg",
     "reqType: 3 attackEndReq { index: 2 myLeft { id: 'h1' leftLife: 10 leftEnergy: 0 } }",
     "08 03 22 0c 08 02 12 08 0a 02 68 31 10 0a 18 00"},
    {"groupCompetition.CommonGetDataReqMsg", "reqType: 4 livePara { matchId: 5 latestTime: 0 }",
     "08 04 12 0e 0d 05 00 00 00 11 00 00 00 00 00 00 00 00"},
    {"groupCompetition.CommonGetDataRspMsg",
     "rstType: 1 selectionData { ownGroupData { ranking: 9 name: 'g' fighting: 1000 upNum: 4294967294 } "
     "selectionEndTime: 1700000000000 }",
     "08 01 1a 21 12 16 0d 09 00 00 00 12 01 67 19 e8 03 00 00 00 00 00 00 25 fe ff ff ff 19 00 68 e5 cf 8b 01 00 00"},
    {"groupCompetition.GCBattleCommonRspMsg",
     "reqType: 4 isSuccess: true pushHpInfoRsp { index: 1 mineHpPercent: 0.5 enemyHpPercent: 0 }",
     "08 04 10 01 2a 0c 08 01 15 00 00 00 3f 1d 00 00 00 00"},
};

} // namespace

TEST(BattleMessages, HaveTheServersBytes)
{
    using namespace google::protobuf;
    for (const Exchange& exchange : EXCHANGES)
    {
        SCOPED_TRACE(std::string(exchange.message) + " " + exchange.fields);
        const auto* type = DescriptorPool::generated_pool()->FindMessageTypeByName(exchange.message);
        ASSERT_TRUE(type);
        const auto* prototype = MessageFactory::generated_factory()->GetPrototype(type);
        const std::unique_ptr<Message> sent(prototype->New());
        const std::unique_ptr<Message> received(prototype->New());
        ASSERT_TRUE(TextFormat::ParseFromString(exchange.fields, sent.get()));
        EXPECT_EQ(Hex(ProtobufHelper::Serialize(*sent)), exchange.bytes);
        ProtobufHelper::Merge(*received, Bytes(exchange.bytes));
        EXPECT_EQ(received->DebugString(), sent->DebugString());
    }
}

TEST(BattleMessages, ReadAnAbsentChoiceAsTheFirstOne)
{
    EXPECT_EQ(CopyService::MsgCopyResponse().eresulttype(), CopyService::NONE) << "so it never counts as a success";
    EXPECT_EQ(CopyTrialService::MsgTrialResponse().trialresulttype(), CopyTrialService::SUCCESS);
    EXPECT_EQ(ArenaService::MsgArenaResponse().gainrewardresult(), ArenaService::ARENA_SUCCESS);
    EXPECT_EQ(groupproto::GroupSettingReqMsg().validatetype(), groupproto::NON);
    EXPECT_EQ(groupproto::GroupBaseMgrCommonReqMsg().reqtype(), 0) << "a required one has no value until it is set";
}
