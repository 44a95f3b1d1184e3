/*
 * Checks what sweeps cost, what the chapter's boxes hold and what is remembered of a map's
 * animation. Levels are won by writing their records straight into the player, with no battle and
 * so no cost or prize of one. The requests then go through the service, and goods are mostly
 * compared before and after, since the player starts with some of his own.
 */
#include "ServiceTest.h"

#include "localserver/services/Campaign.h"
#include "playerdata/UserRecords.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using namespace CopyService;

namespace
{

constexpr int32_t Gold = 2;
constexpr int32_t Power = 3;
constexpr int32_t Ticket = 806001;
constexpr int32_t SmallBoss = 110103;
constexpr int32_t Chapter = 1001;

class LocalServerRewards : public ServiceTest
{
protected:
    void Win(int32_t level, int32_t stars = 3)
    {
        localserver::SetLevelRecord(player, {.levelId = level, .passStar = stars});
    }

    MsgCopyResponse Sweep(ERequestType type, int32_t level, int32_t times)
    {
        MsgCopyRequest request;
        request.set_requesttype(type);
        request.set_levelid(level);
        request.mutable_tagbattledata()->set_levelid(level);
        request.mutable_tagbattledata()->set_battleclearingtime(times);
        return Ask<MsgCopyResponse>(MsgDef::MSG_CopyService, request);
    }

    // GET_GOD_BOX names the chapter in a message of its own and leaves index unused. For GET_GIFT
    // the index is the number of the box, for GET_COPY_BOX the id of a level.
    int32_t Open(ERequestType type, int32_t index)
    {
        MsgCopyRequest request;
        request.set_requesttype(type);
        if (type == GET_GOD_BOX)
        {
            request.mutable_godgift()->set_mapid(Chapter);
        }
        else
        {
            request.mutable_mapgiftrequest()->set_mapid(Chapter);
            request.mutable_mapgiftrequest()->set_index(index);
        }
        return Ask<MsgCopyResponse>(MsgDef::MSG_CopyService, request).eresulttype();
    }
};

} // namespace

TEST_F(LocalServerRewards, SweepsCostPowerAndTicketsOrGold)
{
    player.SetHero(player.id, "level", 20); // far from the next one, which would bring power
    Win(SmallBoss, 2);
    EXPECT_EQ(Sweep(SWEEP_LEVEL_TICKET, SmallBoss, 1).eresulttype(), NOT_OPEN) << "takes three stars";
    Win(SmallBoss);
    const int64_t pills = player.Amount(801001);
    // At 6 power each, ten sweeps take 60 of the 120 the player has.
    const MsgCopyResponse reply = Sweep(SWEEP_LEVEL_TICKET, SmallBoss, 10);
    EXPECT_EQ(reply.eresulttype(), SWEEP_SUCCESS);
    EXPECT_EQ(reply.tagsweepinfolist_size(), 10);
    EXPECT_EQ(player.Amount(801001), pills + 10);
    EXPECT_EQ(player.Amount(Power), 60);
    EXPECT_EQ(player.Amount(Ticket), 10);

    // Eleven would take 66 power and 11 tickets where 60 and 10 are left; the answer names the
    // power, which thus comes before the tickets.
    EXPECT_EQ(Sweep(SWEEP_LEVEL_TICKET, SmallBoss, 11).eresulttype(), NOT_ENOUGH_HP);
    player.Give(Power, 60);
    const int64_t gold = player.Amount(Gold);
    EXPECT_EQ(Sweep(SWEEP_LEVEL_TICKET, SmallBoss, 12).eresulttype(), NOT_ENOUGH_TICKET);
    // Gold stands in for missing tickets only: the 10 tickets are used up and the other 2 sweeps
    // cost 1 gold each.
    EXPECT_EQ(Sweep(SWEEP_LEVEL_DIAMOND, SmallBoss, 12).eresulttype(), SWEEP_SUCCESS);
    EXPECT_EQ(player.Amount(Gold), gold - 2);
    EXPECT_EQ(player.Amount(Ticket), 0);

    Win(120101);
    EXPECT_EQ(Sweep(SWEEP_LEVEL_DIAMOND, 120101, 4).eresulttype(), NOT_ENOUGH_TIMES);
}

TEST_F(LocalServerRewards, EachBoxOpensOnce)
{
    const struct
    {
        ERequestType type;
        int32_t index;
        int32_t level; // that opens it
        int32_t result;
        int32_t item;
        int32_t count;
    } boxes[] = {{GET_GIFT, 1, SmallBoss, GET_GIFT_SUCCESS, 801001, 5},
                 {GET_COPY_BOX, 110104, 110104, Success, 805001, 3},
                 {GET_GOD_BOX, 0, 110105, Success, 704005, 10},
                 {GET_GIFT, 3, 110105, GET_GIFT_SUCCESS, 802001, 1}};
    for (const auto& box : boxes)
    {
        SCOPED_TRACE(box.item);
        // Takes the win back before each box is tried. The last two rows share level 110105, so
        // without this the fourth box would be open already at the first check.
        localserver::SetLevelRecord(player, {.levelId = box.level});
        EXPECT_EQ(Open(box.type, box.index), NOT_OPEN);
        Win(box.level);
        const int64_t before = player.Amount(box.item);
        EXPECT_EQ(Open(box.type, box.index), box.result);
        EXPECT_EQ(player.Amount(box.item), before + box.count);
        EXPECT_EQ(Open(box.type, box.index), NOT_OPEN);
    }
    const MapRecord record = localserver::MapRecordOf(player, Chapter);
    // One place for each numbered gift: 1 and 3 were opened, 2 was not.
    EXPECT_EQ(record.giftStates, "1,0,1");
    EXPECT_EQ(record.rewardLvList, std::vector<int32_t>{110104});
    EXPECT_TRUE(record.receiveChapterReward);
}

TEST_F(LocalServerRewards, RemembersWhatThePlayerHasSeen)
{
    MsgCopyRequest request;
    request.set_requesttype(Map_Animation);
    request.mutable_mapanima()->set_normalmapid(Chapter);
    request.mutable_mapanima()->set_normalanimstate(2);
    Ask<MsgCopyResponse>(MsgDef::MSG_CopyService, request);
    const auto data = player.records.Get<UserGameData>(DataSyn::USER_GAME_DATA, player.id);
    EXPECT_EQ(data.mapAnimationState.normalMapId, Chapter);
    EXPECT_EQ(data.mapAnimationState.normalAnimState, 2);
}
