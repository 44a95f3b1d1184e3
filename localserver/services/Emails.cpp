/*
 * Keeps the mailbox of each player and answers the client's requests to list, read and empty it.
 * SendMail numbers a mail and appends it, for this file's welcome mails as for other services. A
 * mail's term starts when NoteArrival first stamps it, not when it is sent, and a mail past its
 * term goes when a list is next written. Goods are handed out through TakeGoods alone, whose flags
 * keep them from being given twice.
 */
#include "localserver/services/Emails.h"

#include "items/ItemUtils.h"
#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <ranges>

using namespace EmailProtos;

namespace localserver
{

namespace
{

using TimeUtil::ONE_DAY_MILLIS;

Mailbox& BoxOf(Player& player)
{
    return player.states.Get<Mailbox>();
}

// Runs for every player, so it needs a sign that the mails were sent before. The count of mails
// ever sent serves for that: it stays above 0 even when the box has been emptied again. The test
// stands before both mails, since the first already raises the count to 1.
void Welcome(Player& player)
{
    if (BoxOf(player).lastNumber == 0)
    {
        SendMail(
            player,
            {.title = "欢迎来到封神世界",
             .content = "道友，欢迎你！\n主城里的每一座建筑都有它的用处，好友和帮派会陪你走得更远。\n祝你早日得道。"});
        SendMail(player, {.title = "新手礼包",
                          .content = "这些东西会帮你走好最初的路，请收下。",
                          .goods = "1~10000,2~100,801001~10,802001~2"});
    }
}

bool HasGoods(const Mail& mail)
{
    return !mail.goods.empty() && !mail.isClaimed;
}

// Milliseconds until the mail goes, 0 or less when its term is over. Only a stamped mail gives a
// sensible answer: with arrivedAt at 0 the term would seem to have ended long ago.
int64_t TimeLeft(const Mail& mail, int64_t now)
{
    constexpr int64_t DaysKept = 30;
    return mail.arrivedAt + DaysKept * ONE_DAY_MILLIS - now;
}

void Write(const Mail& mail, int64_t now, EmailInfo& info)
{
    info.set_emailid(mail.id);
    info.set_isreceive(mail.isClaimed);
    info.set_ischecked(mail.isRead);
    info.set_sendtime(mail.time);
    info.set_title(mail.title);
    info.set_content(mail.content);
    info.set_sender(mail.sender);
    info.set_checkicon("icon_mail_read");
    info.set_subjecticon("icon_mail_new");
    info.set_emailattachment(mail.goods);
    // Rounds up to whole days, so that the last hours still read as 1 and not 0. With exactly 30
    // days left, one millisecond less makes 29 whole days, and adding 1 gives 30; with a single
    // millisecond left it is 0 + 1. This needs a TimeLeft above 0, which WriteList sees to.
    info.set_expirationtime(std::to_string((TimeLeft(mail, now) - 1) / ONE_DAY_MILLIS + 1) + "天后过期");
}

/// Whoever is away for long must find what came meanwhile.
void NoteArrival(Player& player)
{
    for (Mail& mail : BoxOf(player).mails)
    {
        // A stamp that is set stays, or each settling would begin the term anew.
        mail.arrivedAt = mail.arrivedAt == 0 ? player.world.clock.Now() : mail.arrivedAt;
    }
}

void WriteList(Player& player, EmailResponse& reply)
{
    const int64_t now = player.world.clock.Now();
    reply.set_requesttype(Email_List);
    reply.set_resulttype(SUCCESS);
    std::vector<Mail>& mails = BoxOf(player).mails;
    // Has to come before the erasing. A mail sent since the last settling still has arrivedAt 0
    // and would be dropped as expired without having been shown.
    NoteArrival(player);
    // Moves the mails that stay, so a pointer into the box, such as the one Answer has found, must
    // not be used after this.
    std::erase_if(mails, [now](const Mail& mail) { return TimeLeft(mail, now) <= 0; });
    for (const Mail& mail : mails | std::views::reverse) // the newest first, of those sent at once too
    {
        Write(mail, now, *reply.add_emaillist());
    }
}

// Expects a mail that HasGoods has let through, as it doesn't look at the flags itself. What it
// gives is added to the sum, which may already hold goods of other mails.
void TakeGoods(Player& player, Mail& mail, RewardSums& sum)
{
    mail.isRead = true;
    mail.isClaimed = true;
    // Money and items go the same way, as both are given by a number and a count. Counts of 0 or
    // less are passed over and leave no entry in the sum.
    const auto give = [&](int32_t item, int32_t count)
    {
        if (count > 0)
        {
            player.Give(item, count);
            sum[item] += count;
        }
    };
    const RewardData goods = ItemUtils::GetRewardData(mail.goods);
    for (const ResourceData& money : goods.resourceList)
    {
        give(static_cast<int32_t>(money.type), money.count);
    }
    for (const ItemData& item : goods.itemList)
    {
        give(item.itemId, item.count);
    }
}

// An unknown mail, one without goods and one already emptied all get the same refusal. On success
// the reply says only that it worked; the changed box follows as a message of its own.
void Claim(Player& player, Mail* mail, EmailResponse& reply)
{
    if (!mail || !HasGoods(*mail))
    {
        reply.set_resulttype(FAIL);
        return reply.set_failresult("邮件附件已经领取过了");
    }
    RewardSums sum;
    TakeGoods(player, *mail, sum);
    EmailResponse list; // else the mail still offers its goods
    WriteList(player, list);
    player.Push(MsgDef::MSG_EMAIL, list);
}

void Answer(Player& player, const EmailRequest& request, EmailResponse& reply)
{
    reply.set_requesttype(request.requesttype());
    reply.set_resulttype(SUCCESS);
    std::vector<Mail>& mails = BoxOf(player).mails;
    const auto found = std::ranges::find(mails, request.emailid(), &Mail::id);
    // Null when the player has no mail of that id. Claim turns this into a refusal, while
    // Email_Check passes over it and still reports success.
    Mail* const mail = found == mails.end() ? nullptr : &*found;
    switch (request.requesttype())
    {
    case Email_List:
        return WriteList(player, reply);
    case Email_GetAttachment:
        return Claim(player, mail, reply);
    case Email_Check:
        if (mail)
        {
            mail->isRead = true;
        }
        return;
    default:
        return reply.set_resulttype(FAIL);
    }
}

// The point stays on for a mail that has been read but still holds goods, so reading alone doesn't
// always put it out.
void SetRedPoint(Player& player)
{
    constexpr int32_t NewMail = 116;
    player.SetRedPoint(NewMail, std::ranges::any_of(BoxOf(player).mails,
                                                    [](const Mail& mail) { return !mail.isRead || HasGoods(mail); }));
}

} // namespace

void SendMail(Player& player, Mail mail)
{
    if (IsResident(player))
    {
        return;
    }
    Mailbox& box = BoxOf(player);
    // Counted up and never down, so an id isn't used again after its mail has gone: if "mail3" is
    // erased, the next is still "mail4".
    mail.id = "mail" + std::to_string(++box.lastNumber);
    mail.time = player.world.clock.Now();
    // Brings both ways of writing goods into the one that is stored: "2_150;801003_3" becomes
    // "2~150,801003~3".
    std::ranges::replace(mail.goods, '_', '~');
    std::ranges::replace(mail.goods, ';', ',');
    box.mails.push_back(std::move(mail));
}

void MailScoreReward(Player& player, const std::string& contest, int32_t score, const std::string& reward)
{
    SendMail(player, {.title = contest + "积分奖励",
                      .content = "你的" + contest + "积分达到了" + std::to_string(score) + "，这是你还没有领取的奖励。",
                      .goods = reward});
}

// Mails without goods to take are left as they are, so an unread one among them stays unread.
// Nothing is sent to the client from here.
void TakeMailGoods(Player& player, RewardSums& sum)
{
    for (Mail& mail : BoxOf(player).mails)
    {
        if (HasGoods(mail))
        {
            TakeGoods(player, mail, sum);
        }
    }
}

void AddEmails(Services& services)
{
    services.Add(MsgDef::MSG_EMAIL, Answer);
    services.forEveryPlayer.push_back(Welcome);
    services.onSettle.push_back(NoteArrival);
    services.onSettle.push_back(SetRedPoint);
}

} // namespace localserver
