/*
 * Checks that picture ids leading out of their folder are emptied, while plain names and names in
 * a subfolder stay.
 */
#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"

#include <gtest/gtest.h>

TEST(BattleTowerReplies, KeepPicturesInTheirFolder)
{
    BattleTowerServer::GetStrategyListRspMsg reply;
    for (const char* picture : {"2001", "../../save/account", "Hero/2002", "/etc/x", "a\\b", ""})
    {
        reply.add_rankingroleinfomsg()->add_rankingheroinfomsg()->set_heroid(picture);
    }
    BattleTowerServer::ClearUnsafePictures(*reply.mutable_rankingroleinfomsg());
    std::string left;
    for (const auto& role : reply.rankingroleinfomsg())
    {
        left += role.rankingheroinfomsg(0).heroid() + "|";
    }
    // Emptied entries keep their place, so six pictures still give six bars.
    EXPECT_EQ(left, "2001||Hero/2002||||");
}
