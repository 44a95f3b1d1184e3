/*
 * Drives guilds through the requests a client would send, then checks the guild objects, the
 * player's records and the mails. The three request helpers differ only in message id and message
 * types and share one template, which reduces a reply to whether it succeeded. Time moves only by
 * hand: a test sets the clock and calls Settle, which lets the residents act and terms run out.
 * Answers that come after a delay pass through world.after, which a test may replace to hold them
 * back.
 */
#include "engine/ui/Label.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/ServiceTest.h"
#include "localserver/services/Emails.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "util/TimeUtil.h"

using namespace groupproto;
using namespace localserver;

namespace
{

/// How guilds begin, change and end.
class GuildLifeTest : public ServiceTest
{
protected:
    using Personal = GroupPersonalCommonReqMsg;
    using Base = GroupBaseMgrCommonReqMsg;
    using Command = GroupMemberMgrCommonReqMsg;

    // The level goes straight into the record, so that each test starts at level 10 without
    // playing up to it. He belongs to no guild at this point; the tests apply, found one or use
    // the chat line.
    GuildLifeTest()
    {
        player.records.Change(DataSyn::USER_DATA, player.id)["level"] = 10;
        PeopleAround(player);
    }

    /// Whether it was done.
    template <class Reply, class Request>
    bool Do(int32_t command, RequestType type, const std::function<void(Request&)>& fill)
    {
        // The type is set before fill runs, so fill only has to add the part of the request that
        // belongs to this type. A refusal shows as false without its reason; tests that need the
        // text call Ask themselves.
        Request request;
        request.set_reqtype(type);
        fill(request);
        return Ask<Reply>(command, request).issuccess();
    }
    bool Do(
        RequestType type, const std::function<void(Personal&)>& fill = [](Personal&) {})
    {
        // Reply appears in no parameter and so can't be deduced. Writing both types out here also
        // keeps the message id paired with the request and reply that belong to it.
        return Do<GroupPersonalCommonRspMsg, Personal>(MsgDef::MSG_GROUP_PERSONAL, type, fill);
    }
    bool Change(
        RequestType type, const std::function<void(Base&)>& fill = [](Base&) {})
    {
        return Do<GroupBaseMgrCommonRspMsg, Base>(MsgDef::MSG_GROUP, type, fill);
    }
    bool Lead(RequestType type, const std::function<void(Command&)>& fill)
    {
        return Do<GroupMemberMgrCommonRspMsg, Command>(MsgDef::MSG_GROUP_MEMBER_MANAGER, type, fill);
    }
    bool Apply(const std::string& guild)
    {
        return Do(APPLY_JOIN_GROUP_TYPE, [&](Personal& wish) { wish.mutable_applyjoingroupreq()->set_groupid(guild); });
    }
    bool Found(const std::string& name, const std::string& icon = "1")
    {
        return Change(CREATE_GROUP_TYPE,
                      [&](Base& wish)
                      {
                          wish.mutable_creategroupreq()->set_groupname(name);
                          wish.mutable_creategroupreq()->set_icon(icon);
                      });
    }
    // Gives an empty string for a player without a guild, so tests can compare ids without
    // checking for null first.
    std::string GuildId() const { return GuildOf(player) ? GuildOf(player)->data.id : ""; }
};

} // namespace

TEST_F(GuildLifeTest, GuildsAnswerInTheirOwnWays)
{
    EXPECT_FALSE(Apply("9999"));
    EXPECT_FALSE(Apply("1004")) << "it takes nobody";
    std::vector<std::function<void()>> later;
    // Keeps delayed work in a list instead of running it, so the test decides when a guild's
    // answer arrives. The list is held by reference and has to outlive each use of world.after.
    world.after = [&later](std::chrono::milliseconds, const std::function<void()>& work) { later.push_back(work); };
    EXPECT_TRUE(Apply("1003"));
    EXPECT_FALSE(Apply("1003")) << "again";
    EXPECT_EQ(GuildId(), "");
    // Counts the applications in his own records, which is what his client would show, rather than
    // those the guilds hold.
    const auto applications = [this]
    { return player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id).applyGroupIdList.size(); };
    EXPECT_EQ(applications(), 1);
    // Joining an open guild takes effect at once and drops the application still waiting at 1003.
    // The stored answer of 1003 then runs too late and must not pull him out of 1002.
    EXPECT_TRUE(Apply("1002"));
    EXPECT_EQ(GuildId(), "1002") << "it takes everybody";
    EXPECT_EQ(applications(), 0);
    later.at(0)();
    EXPECT_EQ(GuildId(), "1002") << "too late";

    EXPECT_TRUE(Do(QUIT_GROUP_TYPE));
    EXPECT_FALSE(Apply("1003")) << "he has just left one";
    // The wait after leaving a guild is over by this time. The same application that was refused a
    // moment ago now goes through.
    world.clock.Set("2026-12-16T11:30:00");
    EXPECT_TRUE(Apply("1003"));
    // Index 1 is the answer to this second accepted application. The refused ones and the one to
    // 1002 have stored nothing, or the index would be off.
    later.at(1)();
    EXPECT_EQ(GuildId(), "1003");
    EXPECT_EQ(GuildOf(player)->log.front()->name, player.name);
    EXPECT_EQ(Pushed<CommonMsg::CommonMsgResponse>(MsgDef::MSG_COMMON_MESSAGE).message(), "你已加入帮派碧游");
}

TEST_F(GuildLifeTest, AGuildAnswersThoughTheServerEndsMeanwhile)
{
    // Throws the delayed work away, so the timer can't deliver the answer. If he is a member after
    // loading, saving and loading alone must have seen to it.
    world.after = [](std::chrono::milliseconds, const std::function<void()>&) {};
    EXPECT_TRUE(Apply("1003"));
    World next;
    next.Load(world.Save());
    // The loaded world has its own players and guilds, so he is looked up there by account; player
    // still belongs to the old world.
    const Guild* const guild = GuildOf(*next.FindPlayer("a", 1));
    ASSERT_TRUE(guild);
    EXPECT_EQ(guild->data.id, "1003");
}

TEST_F(GuildLifeTest, AGuildIsFoundedAndEnds)
{
    // Leaves him exactly 499: with 5000 he would pay 4501. One more makes 500, the price, as the
    // balance of 0 after founding shows.
    player.Pay(2, player.Amount(2) - 499);
    EXPECT_FALSE(Found("方丈")) << "too little gold";
    player.Give(2, 1);
    // From here on he can pay, so these refusals come from the name or the icon: an empty name,
    // one of seven characters, one that guild 1001 bears and an unknown icon. None of them may
    // cost gold, or the founding below would fail.
    EXPECT_FALSE(Found(""));
    EXPECT_FALSE(Found("一二三四五六七"));
    EXPECT_FALSE(Found("昆仑"));
    EXPECT_FALSE(Found("方丈", "77"));
    EXPECT_TRUE(Found("方丈"));
    EXPECT_EQ(player.Amount(2), 0);
    EXPECT_FALSE(Found("瀛洲")) << "he has one";
    EXPECT_EQ(GuildOf(player)->Leader()->userId, player.id);

    const auto settings = [&](int32_t level, const std::string& declaration)
    {
        return Change(GROUP_SETTING_TYPE,
                      [&](Base& wish)
                      {
                          wish.mutable_groupsettingreq()->set_applylevel(level);
                          wish.mutable_groupsettingreq()->set_declaration(declaration);
                      });
    };
    // The level must be one of those on offer, and 11 isn't, though 20 is. A refused request must
    // leave the settings as they were.
    EXPECT_FALSE(settings(11, "Go")) << "no such level is offered";
    EXPECT_TRUE(settings(20, "Go"));
    EXPECT_EQ(GuildOf(player)->data.declaration, "Go");
    EXPECT_EQ(GuildOf(player)->data.iconId, "1") << "what wasn't named stays";

    EXPECT_TRUE(Do(QUIT_GROUP_TYPE));
    // The only member can't simply walk out: quitting starts a term of a day, and he stays a
    // member until it ends.
    EXPECT_NE(GuildId(), "") << "the last one's guild ends after a day";
    EXPECT_TRUE(Change(CANCEL_DISMISS_THE_GROUP_TYPE));
    // This is past the term that quitting began. The guild is still there, so the cancellation
    // holds. The second term starts here and is over at the next clock setting, 24 hours and one
    // second later.
    world.clock.Set("2026-12-17T10:00:01");
    world.Settle();
    EXPECT_NE(GuildId(), "");
    EXPECT_TRUE(Change(DISMISS_THE_GROUP_TYPE));
    world.clock.Set("2026-12-18T10:00:02");
    world.Settle();
    EXPECT_EQ(GuildId(), "");
    EXPECT_EQ(player.states.Get<localserver::Mailbox>().mails.back().title, "帮派通知");
    // Only the founded guild is gone; the four the world starts with remain.
    EXPECT_EQ(AllGuilds(world).size(), 4);
}

TEST_F(GuildLifeTest, LeadersCommandThoseBelowThem)
{
    // Calls the handler of the chat line directly, a short way to make the player leader of guild
    // 1001 without applying.
    world.services.chatLines.at("guild")(player, {});
    Guild& guild = *GuildOf(player);
    EXPECT_EQ(guild.data.id, "1001");
    EXPECT_EQ(guild.Leader()->userId, player.id);
    world.Settle();
    // Stops the test here if there are fewer applicants, since the next lines index into the list.
    ASSERT_EQ(guild.applicants.size(), 2) << "residents want to join each day";
    constexpr int32_t SomebodyApplies = 133;
    EXPECT_TRUE(IsLit(SomebodyApplies));

    // A copy, because accepting him removes the applicant from the list and a reference would
    // dangle.
    const std::string first = guild.applicants[0]->userId;
    const auto receive = [&](bool isReceived, const std::string& who)
    {
        return Lead(GROUP_MEMBER_RECEIVE_TYPE,
                    [&](Command& wish)
                    {
                        wish.mutable_groupmemberreceivereq()->set_isreceive(isReceived);
                        // Without an id the request means all applicants. That is how the test
                        // turns down the remaining one after the first has been accepted, and why
                        // a further call finds nobody and fails.
                        if (!who.empty())
                        {
                            wish.mutable_groupmemberreceivereq()->set_applymemberid(who);
                        }
                    });
    };
    EXPECT_TRUE(receive(true, first));
    EXPECT_TRUE(receive(false, ""));
    EXPECT_FALSE(receive(true, "")) << "nobody is left";
    EXPECT_FALSE(IsLit(SomebodyApplies));
    EXPECT_TRUE(guild.Find(first));

    const auto nominate = [&](const std::string& who, int32_t post)
    {
        return Lead(NOMINATE_POST_TYPE,
                    [&](Command& wish)
                    {
                        wish.mutable_groupnominatepostreq()->set_memberid(who);
                        wish.mutable_groupnominatepostreq()->set_post(post);
                    });
    };
    const auto kick = [&](const std::string& who)
    { return Lead(KICK_MEMBER_TYPE, [&](Command& wish) { wish.mutable_kickmemberreq()->set_memberid(who); }); };
    // Nominating can't create a leader; that takes the handover further down. Nor can the leader
    // nominate himself to a lower post, which would leave the guild without one.
    EXPECT_FALSE(nominate(first, LEADER));
    EXPECT_FALSE(nominate(player.id, OFFICEHOLDER));
    EXPECT_TRUE(nominate(first, ASSISTANT_LEADER));
    EXPECT_EQ(player.records.Number(DataSyn::GroupMemberData, first, "post"), ASSISTANT_LEADER);

    const auto giveUpPost = [&]
    {
        return Lead(CANCEL_NOMINATE_TYPE,
                    [&](Command& wish) { wish.mutable_groupcancelnominatepostreq()->set_memberid(player.id); });
    };
    EXPECT_FALSE(giveUpPost()) << "somebody has to lead";

    const auto handOver = [&](const std::string& heir)
    {
        return Do(TRANSFER_LEADER_POST_TYPE,
                  [&](Personal& wish) { wish.mutable_transferleaderpostreq()->set_memberid(heir); });
    };
    EXPECT_FALSE(handOver(player.id));
    EXPECT_TRUE(handOver(first));
    EXPECT_EQ(guild.Find(player.id)->post, MEMBER);
    // The handover has made him a plain member. Raising him by hand gives him an office again, so
    // the refusals that follow depend on who outranks whom, while removing a plain member still
    // works.
    guild.Find(player.id)->post = ASSISTANT_LEADER;
    EXPECT_FALSE(kick(first)) << "he leads now";
    EXPECT_FALSE(nominate("resident9_1", ASSISTANT_LEADER)) << "only the leader may";
    Player& member = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿宁", 0, 20);
    Join(member, guild, MEMBER);
    EXPECT_TRUE(kick(member.id));
    EXPECT_FALSE(GuildOf(member));
    EXPECT_EQ(member.states.Get<Mailbox>().mails.back().content, "阿福已将你请出帮派昆仑。");

    const auto write = [&]
    {
        return Lead(GROUP_EMAIL_FOR_ALL_TYPE,
                    [](Command& wish)
                    {
                        // The title holds a mark on purpose. Once the marks are taken off the
                        // stored title, it must still read as typed, so players can't format their
                        // mails this way.
                        wish.mutable_groupemailforallreq()->set_emailtitle("[u]title");
                        wish.mutable_groupemailforallreq()->set_emailcontent("content");
                    });
    };
    EXPECT_TRUE(write());
    EXPECT_FALSE(write()) << "too soon";
    EXPECT_EQ(engine::Label::WithoutMarks(player.states.Get<Mailbox>().mails.back().title), "[u]title");
    EXPECT_EQ(player.states.Get<Mailbox>().mails.back().sender, "昆仑 阿福") << "not the system";

    EXPECT_TRUE(Change(THE_LOG_OF_GROUP_TYPE));
    // Asking for the log writes it into his records under ids that count from 1, the newest entry
    // first. The kick was the last thing noted.
    EXPECT_EQ(player.records.Number(DataSyn::GroupLog, "1", "logType"), LOG_KICK_GROUP) << "the latest comes first";
    EXPECT_EQ(player.records.Ids(DataSyn::GroupLog).size(), 4);

    EXPECT_TRUE(giveUpPost()) << "or he couldn't leave";
    EXPECT_EQ(guild.Find(player.id)->post, MEMBER);
}

TEST_F(GuildLifeTest, AGuildTakesAsManyApplicantsAsItHasRoomFor)
{
    // The number of members a guild of this level can hold. The loop below stops at 29, so one
    // seat is free for two applicants.
    constexpr size_t Most = 30;
    world.services.chatLines.at("guild")(player, {});
    world.Settle();
    Guild& guild = *GuildOf(player);
    ASSERT_EQ(guild.applicants.size(), 2);
    while (guild.members.size() < Most - 1)
    {
        // The account is named after the member count, which Join raises by one each turn, so no
        // name repeats: at 20 members, account "20" joins as the 21st.
        const std::string account = std::to_string(guild.members.size());
        Join(world.AddPlayer(world.AddAccount(account, "1"), 1, account, 1), guild, MEMBER);
    }
    Command everybody;
    everybody.set_reqtype(GROUP_MEMBER_RECEIVE_TYPE);
    everybody.mutable_groupmemberreceivereq()->set_isreceive(true);
    // The same request is sent twice. The first time one applicant takes seat 30 and the other
    // stays, which still counts as done. The second time there is no seat, so it fails and both
    // counts stay at 30 and 1.
    for (const auto& [isDone, tip] : {std::pair(true, "已接受部分申请，帮派已经满员"), {false, "帮派已经满员"}})
    {
        const auto reply = Ask<GroupMemberMgrCommonRspMsg>(MsgDef::MSG_GROUP_MEMBER_MANAGER, everybody);
        EXPECT_EQ(reply.issuccess(), isDone);
        EXPECT_EQ(reply.tipmsg(), tip);
        EXPECT_EQ(guild.members.size(), Most);
        EXPECT_EQ(guild.applicants.size(), 1);
    }
}

TEST_F(GuildLifeTest, ResidentsHeedWhomAGuildTakes)
{
    world.services.chatLines.at("guild")(player, {});
    Guild& guild = *GuildOf(player);
    // Each row sets the guild's rule and lists what a day must bring: applicants waiting
    // afterwards and members gained. Nobody comes if the guild refuses all or asks for level 50.
    // In the last row two residents join at once, so nobody is left waiting.
    struct
    {
        GroupValidateType type;
        int32_t level;
        size_t applicants;
        size_t members;
    } const days[] = {{JOIN_REFUSED, 10, 0, 0}, {FIRST_VALIDATE, 50, 0, 0}, {NON_VALIDATE, 10, 0, 2}};
    // No Settle has run before this loop. Otherwise two residents would already have applied under
    // the guild's first settings and spoil the zeros of the first row.
    for (const auto& day : days)
    {
        SCOPED_TRACE(day.type);
        guild.data.validateType = day.type;
        guild.data.applyLevel = day.level;
        const size_t before = guild.members.size();
        world.clock.Set(world.clock.Now() + TimeUtil::ONE_DAY_MILLIS);
        world.Settle();
        EXPECT_EQ(guild.applicants.size(), day.applicants);
        EXPECT_EQ(guild.members.size(), before + day.members);
    }
}

TEST_F(GuildLifeTest, TheNextInRankLeadsWhenALeaderStaysAway)
{
    world.services.chatLines.at("guild")(player, {});
    world.Settle();
    Guild& guild = *GuildOf(player);
    ASSERT_EQ(guild.applicants.size(), 2);
    const std::string applicant = guild.applicants.front()->userId;
    Player& member = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿宁", 0, 20);
    // Play passes to another player, and the leader's session is dropped so that he counts as away
    // while the days go by.
    PlayAs(member);
    player.session.reset();
    const int32_t supplies = guild.data.supplies;
    const auto passDays = [this](int32_t days)
    {
        world.clock.Set(world.clock.Now() + days * TimeUtil::ONE_DAY_MILLIS);
        world.Settle();
    };
    // Six days aren't enough: he still leads, and no resident touches the supplies in his place.
    passDays(6);
    EXPECT_EQ(guild.Leader()->userId, player.id);
    EXPECT_EQ(guild.data.supplies, supplies);
    // On the seventh day a resident takes over. The old leader keeps the second post, gets a mail
    // about it, and the applicant who has waited since the start is accepted in the same Settle.
    passDays(1);
    EXPECT_TRUE(IsLedByResident(world, guild));
    EXPECT_EQ(guild.Find(player.id)->post, ASSISTANT_LEADER);
    EXPECT_TRUE(guild.Find(applicant)) << "somebody answers now";
    EXPECT_NE(Mails(player, "帮派通知", &Mail::content).find("接任帮主"), std::string::npos);
    // The supplies are compared a day after the change, when the new leader has done a day's work
    // of his own.
    passDays(1);
    EXPECT_NE(guild.data.supplies, supplies) << "he gathers and spends them";
}
