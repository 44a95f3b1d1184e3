#pragma once

namespace localserver
{

/// What comes of a request in the guild, and what the player reads of it.
struct GuildOutcome
{
    bool isDone = true;
    const char* tip = "";

    static GuildOutcome Refused(const char* why) { return {false, why}; }

    template <class Reply>
    void WriteTo(Reply& reply) const
    {
        reply.set_issuccess(isDone);
        reply.set_tipmsg(tip);
    }
};

} // namespace localserver
