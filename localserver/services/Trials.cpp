/*
 * Keeps what a player has done in the daily trials and answers the client's requests about them.
 * The states lie by trial id in one TrialStates, and TrialOf is the way to them, for the trial
 * battles too. Requests arrive in AnswerTrials, which buys tries back or lists trials through
 * Write, while BeginTrialDay clears the day's counts and pushes the news.
 */
#include "localserver/services/Trials.h"

#include "campaign/CopyCfg.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/Updates.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Privileges.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/CellParsers.h"
#include "tables/copy/FortuneResult.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <map>

using namespace CopyTrialService;
using CONFIG_pve::copyInfo;
using CONFIG_pve::copyLevel;

namespace localserver
{

struct TrialStates
{
    std::map<int32_t, TrialState> trials;
};
RECORD_FIELDS(TrialStates, trials)

namespace
{

void Write(Player& player, const copyInfo& trial, TrialData& record)
{
    const TrialState& state = TrialOf(player, trial.id);
    record.set_infoid(trial.id);
    record.set_copycount(TriesLeft(player, trial));
    record.set_resetcount(state.resets);
    // A trial that is closed today goes out with -1 in place of its stars.
    record.set_passstar(IsTrialDay(player, trial) ? state.passStar : -1);
}

int32_t ResetsOf(const Player& player, const copyInfo& trial)
{
    switch (trial.type)
    {
    case CopyType::COPY_TYPE_TRIAL:
        return PrivilegeOf(player, Privilege::expResetCnt);
    case CopyType::COPY_TYPE_FORTUNE:
        return PrivilegeOf(player, Privilege::treasureResetCnt);
    default:
        return PrivilegeOf(player, Privilege::survivalResetCnt);
    }
}

bool BuyTriesBack(Player& player, const copyInfo& trial)
{
    TrialState& state = TrialOf(player, trial.id);
    // Pay stands last, so that gold is taken only when all else holds: no tries left, an open day
    // and a reset to spare.
    if (TriesLeft(player, trial) > 0 || !IsTrialDay(player, trial) || state.resets >= ResetsOf(player, trial) ||
        !player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), trial.cost))
    {
        return false;
    }
    state.used = 0;
    ++state.resets;
    return true;
}

void AnswerTrials(Player& player, const MsgTrialRequest& request, MsgTrialResponse& reply)
{
    reply.set_trialtype(request.trialtype());
    const auto trials = player.world.tables.Get<copyInfo>();
    if (request.trialtype() == TRIAL_RESET_COUNT)
    {
        const auto trial = trials.Find(request.infoid());
        const bool isDone = trial && BuyTriesBack(player, *trial);
        reply.set_trialresulttype(isDone ? SUCCESS : FAIL);
        if (isDone)
        {
            Write(player, *trial, *reply.add_trialdata());
        }
        return;
    }
    const bool isCelestial = request.trialtype() == TRIAL_TYPE_CELESTIAL;
    // One list has either the celestial trials or all the others.
    for (const auto& trial : trials)
    {
        if ((trial->type == CopyType::COPY_TYPE_CELESTIAL) == isCelestial)
        {
            Write(player, *trial, *reply.add_trialdata());
        }
    }
}

/// A list that is open hears of the new tries, and which celestial trial is open.
void BeginTrialDay(Player& player)
{
    for (const auto& trial : player.world.tables.Get<copyInfo>())
    {
        TrialState& state = TrialOf(player, trial->id);
        // Celestial trials are sent even if unused, as the weekday alone changes which is open.
        // Stars and coins outlast the day.
        if (state.used > 0 || state.resets > 0 || trial->type == CopyType::COPY_TYPE_CELESTIAL)
        {
            state.used = 0;
            state.resets = 0;
            MsgTrialResponse news;
            news.set_trialtype(TRIAL_RESET_COUNT);
            Write(player, *trial, *news.add_trialdata());
            player.Push(MsgDef::MSG_TRIAL, news);
        }
    }
}

} // namespace

TrialState& TrialOf(Player& player, int32_t trial)
{
    // The map makes a blank state for an id that it doesn't have yet.
    return player.states.Get<TrialStates>().trials[trial];
}

int32_t TriesLeft(Player& player, const copyInfo& trial)
{
    // With a count of 3 and 1 used, 2 are left; more used than the count still gives 0.
    return std::max(trial.count - TrialOf(player, trial.id).used, 0);
}

bool IsTrialDay(const Player& player, const copyInfo& trial)
{
    const int32_t today = TimeUtil::GetDateByStamp(player.world.clock.Now()).dayOfWeek;
    // The day's number is found wherever it stands in the text: "1,3,5" is open on day 3.
    return trial.time.find(std::to_string(today)) != std::string::npos;
}

copyInfo::Pointer TrialWithLevel(const Player& player, int32_t level)
{
    const auto difficulties = player.world.tables.Get<copyLevel>();
    for (const auto& trial : player.world.tables.Get<copyInfo>())
    {
        // degreeID names rows of copyLevel, and the level's number stands only in those rows, so
        // each has to be looked up. A name without a row is passed over.
        for (const std::string_view difficulty : SplitCell(trial->degreeID, ','))
        {
            const auto row = difficulties.Find(std::string(difficulty));
            if (row && row->levelID == std::to_string(level))
            {
                return trial;
            }
        }
    }
    return nullptr;
}

/// What a player has won before it was noted what a fight brings counts in full.
void CompleteFortune(Player& player)
{
    for (const auto& row : player.world.tables.Get<::FortuneResult>())
    {
        const int32_t level = ParseInt(row->id);
        const auto trial = TrialWithLevel(player, level);
        if (trial && LevelRecordOf(player, level).passStar > 0)
        {
            // An entry that is there already stays, so a real result isn't replaced by the maximum
            // and a second run changes nothing.
            TrialOf(player, trial->id).coins.try_emplace(level, row->max);
        }
    }
}

void AddTrials(Services& services)
{
    services.Add(MsgDef::MSG_TRIAL, AnswerTrials);
    services.onNewDay.push_back(BeginTrialDay);
}

} // namespace localserver
