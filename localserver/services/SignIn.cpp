/*
 * Keeps a player's monthly sign-in: the days signed, the missed days bought back, and the rewards
 * for a number of days. Two records hold it, the present month and the one before, and MonthOf
 * moves them on when the clock has entered another month, mailing what was earned and left
 * untaken. A request first changes this state and then has the month written into the reply, so
 * the client sees the result of its own action. No timer runs here: requests, new days and
 * settling bring the month up to date.
 */
#include "localserver/Gifts.h"
#include "localserver/OpenLevels.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Privileges.h"
#include "playerdata/RewardText.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/SignService/SignService.pb.h"
#include "tables/sign/SignTables.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"
#include "welfare/sign/SignCfgHelper.h"

#include <algorithm>
#include <fmt/format.h>

using namespace SignService;

namespace localserver
{

/// The present month.
struct SignInState
{
    int32_t year = 0;
    int32_t month = 0;
    // Keyed by the day of the month. A day without an entry isn't signed, so the size of the map
    // is the number of days signed.
    std::map<int32_t, int32_t> gains; // how often each day's reward was taken
    int32_t resigns = 0;
    std::string nextReward = "1"; // for a number of days; empty after the last one
};
RECORD_FIELDS(SignInState, year, month, gains, resigns, nextReward)

/// The month before, whose last day may still be signed for a moment.
struct PastSignIn
{
    SignInState month;
};
RECORD_FIELDS(PastSignIn, month)

namespace
{

constexpr int32_t Gold = static_cast<int32_t>(eSpecialItemId::Gold);

LocalTime TodayOf(const Player& player)
{
    return TimeUtil::GetDateByStamp(player.world.clock.Now());
}

/// What so many days of a month have brought him that is over, and he hasn't taken.
void MailRewards(Player& player, SignInState& month)
{
    const auto rewards = player.world.tables.Get<CONFIG_sign::signStatistics>();
    // Several rewards can be due at once. If the rows ask for 3, 7 and 15 days and 8 were signed
    // with none taken, the first two are mailed and the loop stops at the third.
    for (auto row = rewards.Find(month.nextReward); row && std::ssize(month.gains) >= row->signNum;
         row = rewards.Find(month.nextReward))
    {
        // Without this step the same row would be found again and its mail sent without end.
        month.nextReward = row->NextID;
        std::string goods = row->reward;
        // The mail gets '~' where the table has ','. TakeReward parses the table's own form
        // instead.
        std::ranges::replace(goods, ',', '~');
        SendMail(player, {.title = "签到奖励",
                          .content = fmt::format("你累计签到{}天，这是你还没有领取的奖励。", row->signNum),
                          .goods = std::move(goods)});
    }
}

// Has to run before either month is used, as it is what moves them on. After a long absence the
// past month is the last one he was seen in, which need not be the calendar's previous one.
SignInState& MonthOf(Player& player)
{
    auto& state = player.states.Get<SignInState>();
    auto& past = player.states.Get<PastSignIn>().month;
    const LocalTime today = TodayOf(player);
    if (state.year != today.year || state.month != today.month)
    {
        // Only year and month are set; the rest starts from its defaults, with no gains, no
        // resigns and the first reward next.
        past = std::exchange(state, {.year = today.year, .month = today.month});
    }
    // On each call, not just when the month turns: a last day signed a moment late can complete a
    // reward of the past month, and the next call mails it.
    MailRewards(player, past);
    return state;
}

std::string KeyOf(const SignInState& month, int32_t day)
{
    return SignCfgHelper::DayKey(month.year, month.month, day);
}

std::shared_ptr<const CONFIG_sign::sign> RewardOf(const Player& player, const SignInState& month, int32_t day)
{
    return player.world.tables.Get<CONFIG_sign::sign>().Find(KeyOf(month, day));
}

std::shared_ptr<const CONFIG_sign::signStatistics> NextReward(Player& player)
{
    const std::string& next = MonthOf(player).nextReward;
    return next.empty() ? nullptr : player.world.tables.Get<CONFIG_sign::signStatistics>().Find(next);
}

// A limit of 0 is met even without vip, so Sign also asks for a vipLimit above 0 before it
// doubles.
bool HasVip(const Player& player, const CONFIG_sign::sign& reward)
{
    return player.records.Number(DataSyn::USER_DATA, player.id, "vip") >= reward.vipLimit;
}

// Counts days, not rewards: a doubled day counts once.
int32_t DaysSigned(Player& player)
{
    return static_cast<int32_t>(MonthOf(player).gains.size());
}

// --- what the client is told

/// "2028_2_4,1,1": whether there is still something to take, and whether the day isn't signed yet.
std::string EntryOf(Player& player, int32_t day)
{
    const SignInState& month = MonthOf(player);
    const auto gains = month.gains.find(day);
    const bool isSigned = gains != month.gains.end();
    // A signed day has something left if it was taken once and its row has a vipLimit, whatever
    // his own vip is. An unsigned day has it only when it is today, so a missed one reads
    // "2028_2_4,0,1". The row of a signed day exists, because Sign accepts no day without one.
    const bool hasGain =
        isSigned ? gains->second == 1 && RewardOf(player, month, day)->vipLimit > 0 : day == TodayOf(player).day;
    return fmt::format("{},{:d},{:d}", KeyOf(month, day), hasGain, !isSigned);
}

void TellMonth(Player& player, MsgSignResponse& reply)
{
    const SignInState& month = MonthOf(player);
    reply.set_year(month.year);
    reply.set_month(month.month);
    reply.set_resigncount(month.resigns);
    for (int32_t day = 1; day <= TodayOf(player).day; ++day)
    {
        reply.add_tagsigndata(EntryOf(player, day));
    }
    const auto next = NextReward(player);
    reply.set_currentsignrewardid(month.nextReward);
    reply.set_signnum(DaysSigned(player));
    reply.set_requiresignnum(next ? next->signNum : 0);
}

EResultType Refuse(MsgSignResponse& reply, const char* why)
{
    reply.set_resultmsg(why);
    return FAIL;
}

// --- what he does

void Gain(Player& player, SignInState& month, const CONFIG_sign::sign& reward, int32_t day, int32_t times)
{
    // Of an itemID such as "123_4" the part before '_' is the item; without a '_' the whole text
    // is taken.
    player.Give(ParseInt(reward.itemID.substr(0, reward.itemID.find('_'))), int64_t{reward.itemNum} * times);
    // A new entry starts at 0, so this gives 1 or 2, or turns 1 into 2 when the second share is
    // fetched.
    month.gains[day] += times;
}

/// A day that was missed.
EResultType SignLate(Player& player, const CONFIG_sign::sign& reward, int32_t day, MsgSignResponse& reply)
{
    // The present month is the right one: Sign turns to the past month just for the very day of
    // the tap, and that day isn't late.
    SignInState& month = MonthOf(player);
    // With 2 days bought back already, row "3" holds the price. Where the rows end, so do the
    // chances of the month.
    const auto price = player.world.tables.Get<CONFIG_sign::reSign>().Find(std::to_string(month.resigns + 1));
    if (!price || PrivilegeOf(player, Privilege::isAllowReplenish) == 0)
    {
        return Refuse(reply, "现在不能补签");
    }
    if (!player.Pay(Gold, price->diamondNum))
    {
        return NOT_ENOUGH_DIAMOND;
    }
    ++month.resigns;
    // One share, even for a vip. The day then stands at 1, and another request for it fetches the
    // second share without paying again.
    Gain(player, month, reward, day, 1);
    return SUCCESS;
}

/// The day on which he tapped it: a request of a day's last moment arrives on the next one.
LocalTime DayOfTap(const Player& player, const std::string& key)
{
    // At 00:03 on 1 March the key of February's last day still counts as today; from 00:05 on it
    // doesn't.
    constexpr int64_t Grace = 5 * TimeUtil::ONE_MINUTE_MILLIS;
    const LocalTime before = TimeUtil::GetDateByStamp(player.world.clock.Now() - Grace);
    return key == SignCfgHelper::DayKey(before.year, before.month, before.day) ? before : TodayOf(player);
}

EResultType Sign(Player& player, const std::string& key, MsgSignResponse& reply)
{
    const LocalTime today = DayOfTap(player, key);
    SignInState& present = MonthOf(player);
    // MonthOf has run by now, so a month that has just ended already lies in the past record.
    // Months can be compared without their years, as the two dates are no further apart than the
    // grace.
    SignInState& month = today.month == present.month ? present : player.states.Get<PastSignIn>().month;
    const int32_t day = ParseInt(std::string_view(key).substr(key.rfind('_') + 1));
    const auto reward = RewardOf(player, month, day);
    // The day comes from the last part of the key alone. Building the key again and comparing it
    // refuses keys that name another month or year.
    if (!reward || day > today.day || KeyOf(month, day) != key)
    {
        return Refuse(reply, "这一天不能签到");
    }
    const bool isDouble = reward->vipLimit > 0 && HasVip(player, *reward);
    const auto gains = month.gains.find(day);
    if (gains != month.gains.end())
    {
        if (gains->second != 1 || !isDouble)
        {
            return Refuse(reply, "奖励已经领取过了");
        }
        Gain(player, month, *reward, day, 1);
        return SUCCESS;
    }
    if (day < today.day)
    {
        return SignLate(player, *reward, day, reply);
    }
    Gain(player, month, *reward, day, isDouble ? 2 : 1);
    return SUCCESS;
}

// Gives one reward per request; if more are due, each needs a request of its own.
EResultType TakeReward(Player& player, MsgSignResponse& reply)
{
    const auto reward = NextReward(player);
    if (!reward || DaysSigned(player) < reward->signNum)
    {
        return Refuse(reply, "累计签到天数不足");
    }
    GiveAll(player, ParseRewards(reward->reward, ';', ','));
    MonthOf(player).nextReward = reward->NextID;
    return SIGN_REWARD_SUCCESS;
}

void Answer(Player& player, const MsgSignRequest& request, MsgSignResponse& reply)
{
    reply.set_requesttype(request.requesttype());
    reply.set_resultype(request.requesttype() == SIGN          ? Sign(player, request.signid(), reply)
                        : request.requesttype() == SIGN_REWARD ? TakeReward(player, reply)
                                                               : NEED_REFRESH);
    TellMonth(player, reply);
}

void TellOfNewDay(Player& player)
{
    MsgSignResponse push;
    push.set_resultype(INIT_DATA);
    TellMonth(player, push);
    player.Push(MsgDef::MSG_SIGN, push);
}

// Looks at today alone: missed days that could still be bought back don't count.
bool CanSignIn(Player& player)
{
    return IsOpen(player, eOpenLevelType::SIGN) && !MonthOf(player).gains.contains(TodayOf(player).day);
}

void LightSignIn(Player& player)
{
    constexpr int32_t SignInWaits = 115;
    const auto next = NextReward(player);
    // After the last reward next is null, and then only an unsigned today can light the point.
    player.SetRedPoint(SignInWaits, CanSignIn(player) || (next && DaysSigned(player) >= next->signNum));
}

} // namespace

void AddSignIn(Services& services)
{
    services.Add(MsgDef::MSG_SIGN, Answer);
    services.advice[Assistant::EventID::Sign] = CanSignIn;
    services.onNewDay.push_back(TellOfNewDay);
    services.onSettle.push_back(LightSignIn);
}

} // namespace localserver
