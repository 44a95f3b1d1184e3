#pragma once

#include "localserver/Player.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RedPoint/RedPoint.pb.h"
#include "support/ServerLine.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <optional>
#include <vector>

/// A player in the game at a server without ports: the quickest way to try a service. It is ten in the morning there,
/// however long a test takes, until it sets the clock.
class ServiceTest : public testing::Test
{
protected:
    ServiceTest() { m_line->Enter(player, {}); }

    /// What the service says. It has to answer with a success.
    template <class Reply>
    Reply Ask(int32_t command, const google::protobuf::Message& message)
    {
        EXPECT_EQ(StatusOf(command, message), 200) << m_line->reply.header().errormsg();
        Reply reply;
        EXPECT_TRUE(reply.ParseFromString(m_line->reply.serialized_content()));
        return reply;
    }

    /// Whether it answers at all: 400 for a request that no client sends.
    int32_t StatusOf(int32_t command, const google::protobuf::Message& message)
    {
        return m_line->Ask(command, message);
    }

    /// What is asked from now on, this player asks.
    void PlayAs(localserver::Player& other) { m_line->Enter(other, {}); }

    /// A text of each mail with that title.
    static std::string Mails(localserver::Player& player, const std::string& title,
                             std::string localserver::Mail::*text = &localserver::Mail::goods)
    {
        std::string texts;
        for (const localserver::Mail& mail : player.states.Get<localserver::Mailbox>().mails)
        {
            texts += mail.title == title ? mail.*text + " " : "";
        }
        return texts;
    }

    /// The last one that he was sent unasked; an empty one before that.
    template <class Message>
    Message Pushed(int32_t command)
    {
        return m_line->Pushed<Message>(command);
    }

    bool IsLit(int32_t redPoint) { return FindLit(redPoint).has_value(); }
    /// What a lit red point stands for: "1 2 "; none when it is dark.
    std::string Lit(int32_t redPoint)
    {
        const RedPoint::RedPoint lit = FindLit(redPoint).value_or(RedPoint::RedPoint());
        std::string ids;
        for (const std::string& id : lit.functionidlist())
        {
            ids += id + " ";
        }
        return ids;
    }

    localserver::World world;
    localserver::Player& player = AddPlayerInTheMorning();

private:
    std::optional<RedPoint::RedPoint> FindLit(int32_t redPoint)
    {
        const auto push = Pushed<RedPoint::RedPointPushMsg>(MsgDef::MSG_RED_POINT);
        const auto& lit = push.allredpoints().redpoints();
        const auto found = std::ranges::find(lit, redPoint, [](const auto& point) { return point.type(); });
        return found == lit.end() ? std::nullopt : std::optional(*found);
    }

    localserver::Player& AddPlayerInTheMorning()
    {
        world.clock.Set("2026-12-16T10:00:00");
        world.clock.Stop();
        return world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1);
    }

    const std::shared_ptr<ServerLine> m_line = std::make_shared<ServerLine>(world);
};
