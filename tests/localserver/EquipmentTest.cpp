/*
 * Asks a test server to compose, wear and strengthen equipment and to set gems, then checks what
 * that took from the bag. The fixture's Ask puts the hero's id into each equipment request, so a
 * test fills in only what is special to it. Refusals matter as much as successes: after them the
 * amounts are read again from the player to show that nothing was taken.
 */
#include "ServiceTest.h"

#include "localserver/services/Equipment.h"
#include "localserver/services/Inlays.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/Inlay/Inlay.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using EquipService::EquipRequest;
using EquipService::EquipResponse;

namespace
{

constexpr int32_t Coins = 1;

class LocalServerEquipment : public ServiceTest
{
protected:
    // Hides ServiceTest::Ask, which therefore has to be named in full inside. The event type and
    // the role are set before fill runs.
    EquipResponse Ask(EquipService::EquipEventType type, const std::function<void(EquipRequest&)>& fill)
    {
        EquipRequest request;
        request.set_eventtype(type);
        request.set_roleid(hero);
        fill(request);
        return ServiceTest::Ask<EquipResponse>(MsgDef::MSG_EQUIP, request);
    }
    void Compose(int32_t item)
    {
        Ask(EquipService::Equip_Compose, [item](EquipRequest& request) { request.set_equipid(item); });
    }
    // Needs player, which the base class has constructed by then.
    const std::string hero = player.id + "_201001";
};

} // namespace

TEST_F(LocalServerEquipment, MaterialsThatAreThereAreNotMade)
{
    constexpr int32_t Sword = 700021; // 3,000 coins, ten pieces and the one before it, which is 1,000 and ten
    constexpr int32_t Before = 700011;
    constexpr int32_t Pieces = 702002;
    player.Give(Pieces, 31);
    player.Give(Before, 1);
    const int64_t coins = player.Amount(Coins);
    Compose(Sword);
    EXPECT_EQ(player.Amount(Coins), coins - 3'000);
    EXPECT_EQ(player.Amount(Pieces), 21);
    EXPECT_EQ(player.Amount(Before), 0);
    // The piece of the step before is used up, so it is made along the way: 3,000 + 1,000 coins
    // bring the total to 7,000, and 10 + 10 pieces leave 1 of 21.
    Compose(Sword);
    EXPECT_EQ(player.Amount(Coins), coins - 7'000);
    EXPECT_EQ(player.Amount(Pieces), 1);
    EXPECT_EQ(player.Amount(Sword), 2);
}

TEST_F(LocalServerEquipment, NothingIsAttachedThatIsNotThere)
{
    const auto wear = [](EquipRequest& request) { request.set_equipindex(0); };
    EXPECT_EQ(Ask(EquipService::Wear_Equip, wear).error(), 0);
    EXPECT_NE(Ask(EquipService::Wear_Equip, wear).error(), 0) << "the place is taken";
    const auto stackOf = [this](int32_t item)
    {
        for (const std::string& stack : player.records.Ids(DataSyn::USER_ITEM_BAG))
        {
            if (player.records.Number(DataSyn::USER_ITEM_BAG, stack, "modelId") == item)
            {
                return stack;
            }
        }
        // Without such a stack the request carries an empty id.
        return std::string();
    };
    const auto attach = [&](int32_t item, int32_t count)
    {
        return Ask(EquipService::Equip_Attach,
                   [&](EquipRequest& request)
                   {
                       request.set_equipindex(0);
                       for (int32_t part = 0; part < 2; ++part) // the same stack twice
                       {
                           EquipService::TagMate& material = *request.add_mate();
                           material.set_id(stackOf(item));
                           material.set_count(count);
                       }
                   })
            .error();
    };
    // Each half of 11 would fit into the stack of 20, but both name the same stack and want 22
    // together. The counts have to be added up before anything is taken.
    EXPECT_NE(attach(804001, 11), 0) << "he has 20";
    EXPECT_NE(attach(801001, 1), 0) << "no material";
    EXPECT_EQ(player.Amount(804001), 20);
    // The two halves use up the stack exactly.
    EXPECT_EQ(attach(804001, 10), 0);
    EXPECT_EQ(player.Amount(804001), 0);
    EXPECT_EQ(localserver::EquipmentOf(player, hero).front().level, 6) << "1,000 points";
}

TEST_F(LocalServerEquipment, WhoeverPutsInAllGemsHearsWhenNoneGoesIn)
{
    Inlay::MsgInlayRequest all;
    all.set_type(Inlay::Inlay_All);
    all.set_roleid(hero);
    EXPECT_EQ(StatusOf(MsgDef::MSG_Inlay, all), 200);
    EXPECT_EQ(localserver::GemsOf(player, hero).size(), 1) << "he is of level 1";
    // The same request again finds nothing to do and is answered with an error rather than with an
    // empty success.
    EXPECT_EQ(StatusOf(MsgDef::MSG_Inlay, all), 503) << "no place is left";
}
