#include "guild/GroupUtil.h"
#include "playerdata/UserGroupDataHolder.h"
#include "support/ServerTest.h"

TEST_F(ServerTest, ThePlayerKnowsHisGuild)
{
    const UserGroupDataHolder& guild = UserGroupDataHolder::Instance();
    EXPECT_TRUE(guild.hasGroup());
    EXPECT_EQ(guild.GetGroupName(), "昆仑");
    EXPECT_EQ(guild.GetGroupId(), Player().GuildId());

    Logout();
    EXPECT_FALSE(UserGroupDataHolder::Instance().hasGroup());
}

TEST_F(PlayerTest, AGuildWithoutAPictureGetsTheUsualOne)
{
    engine::Texture* usual = GroupUtil::LoadDefaultGroupIcon();
    ASSERT_NE(usual, nullptr);
    for (const char* id : {"", "0", "none", "99"})
    {
        EXPECT_EQ(GroupUtil::LoadGroupIcon(id), usual) << id;
    }
    EXPECT_NE(GroupUtil::LoadGroupIcon("2"), usual);
}
