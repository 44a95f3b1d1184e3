#pragma once

#include "localserver/services/OneKeyRewards.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace localserver
{
class Player;

constexpr int64_t DaysMailsAreKept = 30;

struct Mail
{
    std::string id;
    int64_t time = 0;
    std::string title;
    std::string content;
    std::string goods; // "item~count,item~count"
    std::string sender = "系统";
    bool isRead = false;
    bool isClaimed = false;
};
RECORD_FIELDS(Mail, id, time, title, content, goods, sender, isRead, isClaimed)

/// What a player has been sent, the latest last.
struct Mailbox
{
    std::vector<Mail> mails;
    int32_t lastNumber = 0;
};
RECORD_FIELDS(Mailbox, mails, lastNumber)

/// Residents get none, as they never open their boxes. Id, time and flags of a mail don't count. Title, content and
/// sender are marked text: Label::Escape belongs around whatever players have written. Goods can be given as any table
/// writes them, "2_150;801003_3" too.
void SendMail(Player& player, Mail mail);

/// Gives the player the goods of all his mails, and adds them to the sum: items and how many.
void TakeMailGoods(Player& player, RewardSums& sum);
} // namespace localserver
