#pragma once

#include "localserver/services/OneKeyRewards.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace localserver
{
class Player;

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
    int64_t arrivedAt = 0; // when he was first in the game since it was sent; 0 while he is away
};
RECORD_FIELDS(Mail, id, time, title, content, goods, sender, isRead, isClaimed, arrivedAt)

/// What a player has been sent, the latest last.
struct Mailbox
{
    std::vector<Mail> mails;
    int32_t lastNumber = 0;
};
RECORD_FIELDS(Mailbox, mails, lastNumber)

/// Residents get none, as they never open their boxes. Id, times and flags of a mail don't count. Title, content and
/// sender are marked text: Label::Escape belongs around whatever players have written. Goods can be given as any table
/// writes them, "2_150;801003_3" too.
void SendMail(Player& player, Mail mail);
/// A reward for the score of a day that is over, which he hasn't taken.
void MailScoreReward(Player& player, const std::string& contest, int32_t score, const std::string& reward);

/// Gives the player the goods of all his mails, and adds them to the sum: items and how many.
void TakeMailGoods(Player& player, RewardSums& sum);
} // namespace localserver
