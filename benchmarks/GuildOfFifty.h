/*
 * Fills the synced data with a player whose guild has fifty members, all in the constructor, so
 * holding an object is enough. Step and Sync are made public for code that holds it.
 */
#pragma once

#include "support/PlayerTest.h"

#include <fmt/format.h>

/// The player leads a guild of fifty.
class GuildOfFifty : public PlayerTest
{
public:
    GuildOfFifty()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","vip":10})"},
              Base("me", 100001, 90, 7),
              {DataSyn::GroupBaseData, R"({"id":"1001","groupName":"昆仑","groupLevel":5,"iconId":"1"})"},
              {DataSyn::UserGroupAttributeData, R"({"groupId":"1001","groupName":"昆仑"})"}});
        for (int32_t number = 0; number < 50; ++number)
        {
            // Member 0 is the player himself, with id me and post 1; numbers 1 to 49 get post 4.
            Sync({{DataSyn::GroupMemberData,
                   fmt::format(R"({{"id":"{0}","userId":"{0}","name":"云中子{1}","post":{2},"level":60,"vipLevel":3,)"
                               R"("headId":"head_1_1","headbox":"headbox_1","templateId":"100001_3"}})",
                               number == 0 ? "me" : std::to_string(number), number, number == 0 ? 1 : 4)}});
        }
    }
    void TestBody() override {}
    using PlayerTest::Step;
    using PlayerTest::Sync;
};
