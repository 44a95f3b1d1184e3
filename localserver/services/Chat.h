#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace ChatService
{
enum eChatType : int;
}

namespace localserver
{
class Player;

/// Something that a message links to; it stands where the text has a "#".
struct Attachment
{
    int32_t type = 0; // a ChatService.eAttachItemType
    std::string id;
    std::string extraInfo;
};
RECORD_FIELDS(Attachment, type, id, extraInfo)

/// To the world or to his guild, as if he had typed it. Nobody hears it on other channels, or of one without a guild.
void Say(Player& player, ChatService::eChatType channel, const std::string& text,
         const std::vector<Attachment>& links = {});
/// Asks one player for something, on a channel for invitations. Nobody else hears it, and it is gone when he isn't
/// there.
void Invite(Player& player, Player& other, ChatService::eChatType channel, const std::string& text,
            const std::vector<Attachment>& links);
} // namespace localserver
