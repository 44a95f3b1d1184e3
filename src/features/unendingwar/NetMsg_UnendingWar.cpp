/*
 * Sends the requests of the unending war and passes each answer on to the view or logic that waits
 * for it. Nearly all go through Send, which logs them, shows a tip when the server refuses and
 * then calls the refusal callback. Requests about boxes and buffs take their chapter from
 * UnendingWarLogic at the time of sending, so entryChpterId must be set before. Init connects the
 * two data holders to the server's data messages, and the sweep requests find their step in the
 * chapter data held there.
 */
#include "unendingwar/NetMsg_UnendingWar.h"

#include "core/GameDebug.h"
#include "engine/base/Log.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/MagicFamDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/magicSecret/magicSecret.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "unendingwar/UIMagicFamIntegralRankingLogic.h"
#include "unendingwar/UIMagicFamIntegralRewardLogic.h"
#include "unendingwar/UIMagicFamSweepLogic.h"
#include "unendingwar/UIMagicFamWinLogic.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "unendingwar/UnendingWarTipsLogic.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>
#include <optional>
#include <utility>

using namespace magicSecret;

namespace
{

using Reply = std::shared_ptr<MagicSecretRspMsg>;
using Action = std::function<void()>;

/// A request has all these fields, whether they mean something or not.
struct WarRequest
{
    msRequestType type{};
    int32_t boxCount = 0;
    int32_t chapterId = 0;
    int32_t buffId = 0;
    int32_t boxId = 0;
    int32_t scoreRewardId = 0;
    int32_t stars = 0;
    std::string dungeonKey;
    std::optional<std::string> army;

    // Numbers mostly travel as text, so a field that was left alone goes out as "0" rather than
    // being absent. Only the army can be missing.
    MagicSecretReqMsg Message() const
    {
        MagicSecretReqMsg message;
        message.set_reqtype(type);
        message.set_dungeonid(dungeonKey);
        message.set_finishstate(std::to_string(stars));
        message.set_chapterid(std::to_string(chapterId));
        message.set_buffid(std::to_string(buffId));
        message.mutable_rwdbox()->set_itemid(std::to_string(boxId));
        message.mutable_rwdbox()->set_itemcount(boxCount);
        // Set only for a change of lineup, so other requests can be told from one that sends an
        // empty army.
        if (army)
        {
            message.set_armyinfo(*army);
        }
        message.set_scorerewardid(scoreRewardId);
        return message;
    }
};

/// The last call comes when the server won't do it; after a time-out the request is sent again.
void Send(const MagicSecretReqMsg& message, std::function<void(const MagicSecretRspMsg&)> onSuccess,
          Action onRefusal = {})
{
    // Both callbacks below keep a copy of this, and it spares them the check for an empty action.
    const auto refuse = [onRefusal = std::move(onRefusal)]
    {
        if (onRefusal)
        {
            onRefusal();
        }
    };
    engine::Log::Info("unending war, request {}", message.ShortDebugString());
    const auto handle = [onSuccess = std::move(onSuccess), refuse,
                         type = message.reqtype()](int32_t command, int32_t seqId, const Reply& reply)
    {
        GameDebug::LogWithFormat(engine::LogKind::Information,
                                 "UnendingWar request success,cmd={0},seqID={1},response={2},requestType={3}", command,
                                 seqId, reply ? reply->ShortDebugString() : "", static_cast<int32_t>(type));
        if (reply && reply->rsttype() == SUCCESS)
        {
            return onSuccess(*reply);
        }
        // No reply at all counts as a refusal too, but there is no code to show a tip for.
        if (reply)
        {
            NetMsg_UnendingWar::ShowTip(static_cast<msResultType>(reply->rsttype()));
        }
        refuse();
    };
    const auto fail = [refuse](int32_t code, const std::string&)
    {
        // Treating a time-out as a refusal would, for instance, unlock the lineup's start button
        // while the request to enter can still succeed.
        if (code != NetworkTask::TimeOutCode)
        {
            refuse();
        }
    };
    RequestSender::SendMessage<MagicSecretRspMsg>(MsgDef::MSG_MAGIC_SECRET, message, handle, fail);
}

/// A success that nobody shows.
void Ignore(const MagicSecretRspMsg&) {}

// Keeps the server's order and doesn't merge entries, so an item sent twice appears twice.
std::vector<TagItemInfo> RewardsOf(const MagicSecretRspMsg& reply)
{
    std::vector<TagItemInfo> rewards;
    for (const MSItemInfo& item : reply.rewarddata())
    {
        rewards.push_back({.itemID = ParseInt(item.itemid()), .itemNum = item.itemcount()});
    }
    return rewards;
}

std::vector<MagicSecretExtenInfo> RankingOf(const MagicSecretRspMsg& reply)
{
    std::vector<MagicSecretExtenInfo> ranking;
    for (const MSScoreRankItem& item : reply.msrankdata())
    {
        ranking.push_back({.userId = item.userid(),
                           .totalScore = item.totalscore(),
                           .userName = item.username(),
                           .level = item.level(),
                           .headImage = item.headimage(),
                           .job = item.job(),
                           .title = item.title()});
    }
    return ranking;
}

/// The chapter that the player is in.
int32_t Chapter()
{
    return UnendingWarLogic::Instance().entryChpterId;
}

/// The step of the sweep that is next; none when there is none.
std::optional<int32_t> SweepDungeon()
{
    const int32_t step = NetMsg_UnendingWar::getIndex();
    // Step 2 in chapter 3 gives dungeon 302, the same numbering that MagicFamChapterDataHolder
    // takes apart by 100.
    return step > 0 ? std::optional(step + Chapter() * 100) : std::nullopt;
}

} // namespace

// Must run before the first data messages of these two kinds, which otherwise have no holder to go
// to.
void NetMsg_UnendingWar::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::MagicSecretData, DataSynHelper::WrapSynFunc<MagicFamDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::MagicChapterData, DataSynHelper::WrapSynFunc<MagicFamChapterDataHolder>());
}

// Sends nothing, despite its name. It decides from the row of chapter 1 whether the war can be
// opened; a level equal to the limit is enough, and a missing row means that the feature isn't
// open.
void NetMsg_UnendingWar::getInfoRequest()
{
    const auto first = MagicChapterCfgCfgHelper::Instance().GetCfg("1");
    if (!first)
    {
        GameUtil::FunctionNotOpen();
    }
    else if (GameData::MainRole()->Level() < first->levelLimit)
    {
        UIMsgTips::Show(FormatText(Text(TextKey::UnendingWarOpensAtLevel), first->levelLimit));
    }
    else
    {
        UnendingWarLogic::show();
    }
}

void NetMsg_UnendingWar::ShowTip(msResultType result)
{
    // The name of the result code is the key of its text in the table. SUCCESS, anything below it
    // and numbers outside the enum have no text of their own and get the general one.
    const bool isKnown = result > SUCCESS && msResultType_IsValid(result);
    UIMsgTips::ShowText(isKnown ? ChineseCfgHelper::Instance().GetString(msResultType_Name(result))
                                : Text(TextKey::DataIsWrong));
}

// --- scores

void NetMsg_UnendingWar::GetRankingInfoRequest()
{
    Send(WarRequest{.type = GET_MS_RANK, .boxCount = 1}.Message(),
         [](const MagicSecretRspMsg& reply) { UIMagicFamIntegralRankingLogic::Show(RankingOf(reply)); });
}

void NetMsg_UnendingWar::GetIntegralRanking(bool showRules)
{
    Send(WarRequest{.type = GET_SELF_MS_RANK}.Message(),
         [showRules](const MagicSecretRspMsg& reply)
         {
             // The rank is stored in either case, and before the rules open, so that they can find
             // it there.
             UnendingWarLogic::Instance().myRanking = reply.selfrank();
             if (showRules)
             {
                 UnendingWarTipsLogic::show();
             }
         });
}

void NetMsg_UnendingWar::GetIntegralReward(int32_t bonusId)
{
    Send(WarRequest{.type = GET_SCORE_REWARD, .scoreRewardId = bonusId}.Message(),
         [](const MagicSecretRspMsg& reply)
         {
             UIMagicFamIntegralRewardLogic::getScoreReward(RewardsOf(reply));
             UIMagicFamIntegralRewardLogic::UpdateView();
         });
}

// --- fights

void NetMsg_UnendingWar::EnterFight(const std::string& dungeonKey, Action onEntered, Action onRefusal)
{
    MagicSecretReqMsg message;
    message.set_reqtype(ENTER_MS_FIGHT);
    message.set_dungeonid(dungeonKey);
    const auto handle = [onEntered = std::move(onEntered), onRefusal](const MagicSecretRspMsg& reply)
    {
        // A success that belongs to another kind of request doesn't let the player in; it ends
        // like a refusal.
        if (reply.reqtype() == ENTER_MS_FIGHT)
        {
            return onEntered();
        }
        UIMsgTips::Show(TextKey::DataIsWrong);
        onRefusal();
    };
    Send(message, handle, onRefusal);
}

// Reports the result of a fight, with 0 stars for a defeat, and fetches the rewards. With rewards
// the win view opens and the player stays there. Without them, or after a refusal, a winner goes
// back from the battle at once.
void NetMsg_UnendingWar::UniqueRewardRequest(const std::string& dungeonKey, int32_t stars)
{
    const auto leave = [isWon = stars > 0]
    {
        if (isWon) // whoever has lost sees so already, and goes from there
        {
            UIMagicFamChallengeLogic::ReturnFromBattle();
        }
    };
    const auto handle = [leave](const MagicSecretRspMsg& reply)
    {
        const auto rewards = RewardsOf(reply);
        if (!rewards.empty())
        {
            UIMagicFamWinLogic::Show(rewards); // tells of the stage before the next one is entered
        }
        UnendingWarLogic& war = UnendingWarLogic::Instance();
        war.IsFirstPassChapter = reply.isfirstfinish();
        // Comes before leave, so that the next dungeon is already chosen when the player returns
        // from the battle.
        war.GetNextDungeon();
        if (rewards.empty())
        {
            leave();
        }
    };
    Send(WarRequest{.type = GET_MS_SINGLE_REWARD, .stars = stars, .dungeonKey = dungeonKey}.Message(), handle, leave);
}

// Takes the text that MagicFamEmbattleLogic builds. The caller never hears of the outcome; a
// refusal shows only the tip.
void NetMsg_UnendingWar::AdjustArmy(const std::string& army)
{
    Send(WarRequest{.type = CHANGE_ARMY, .army = army}.Message(), Ignore);
}

// --- what stages and sweeps leave

void NetMsg_UnendingWar::SweepRewardRequest(int32_t chapterId)
{
    Send(WarRequest{.type = GET_MS_SWEEP_REWARD, .boxCount = 1, .chapterId = chapterId}.Message(),
         [chapterId](const MagicSecretRspMsg& reply)
         {
             // Changes only on success, and before the view opens: the sweep's buff requests find
             // their chapter through it. After a refusal the former chapter stays.
             UnendingWarLogic::Instance().entryChpterId = chapterId;
             UIMagicFamSweepLogic::Show(RewardsOf(reply));
         });
}

void NetMsg_UnendingWar::OpenBoxRequest(int32_t boxId, int32_t count)
{
    Send(WarRequest{.type = OPEN_REWARD_BOX, .boxCount = count, .chapterId = Chapter(), .boxId = boxId}.Message(),
         [](const MagicSecretRspMsg& reply)
         {
             // The rewards are handed over first and the chest view is refreshed after that.
             UIMagicFamChestLogic::getBoxReward(RewardsOf(reply));
             UIMagicFamChestLogic::UpdateShow();
         });
}

void NetMsg_UnendingWar::GiveUpBox()
{
    // Success changes no view here, so whoever calls this must move the player on himself.
    Send(WarRequest{.type = GIVE_UP_REWARD_BOX, .boxCount = 1, .chapterId = Chapter()}.Message(), Ignore);
}

void NetMsg_UnendingWar::BuffExchangeRequest(int32_t buffId)
{
    Send(WarRequest{.type = EXCHANGE_BUFF, .boxCount = 1, .chapterId = Chapter(), .buffId = buffId}.Message(),
         [](const MagicSecretRspMsg&) { UIMagicFamBuffExchangeLogic::UpdataView(); });
}

void NetMsg_UnendingWar::GiveUpBuff()
{
    Send(WarRequest{.type = GIVE_UP_BUFF, .boxCount = 1, .chapterId = Chapter()}.Message(), Ignore);
}

void NetMsg_UnendingWar::SweepBuffExchangeRequest(int32_t buffId)
{
    // Without a step nothing is sent, and the caller isn't told.
    if (const auto dungeon = SweepDungeon())
    {
        MagicSecretReqMsg message;
        message.set_reqtype(EXCHANGE_SWEEP_BUFF);
        message.mutable_exchangereq()->set_dungeonid(*dungeon);
        message.mutable_exchangereq()->set_buffid(buffId);
        Send(message, [](const MagicSecretRspMsg&) { UIMagicFamBuffExchangeLogic::CheckSweepBuffState(); });
    }
}

// The action runs when there is no step to give up or when the server refuses; on success the buff
// view is updated instead. It may be empty.
void NetMsg_UnendingWar::GiveSweepUpBuff(Action onNothing)
{
    if (const auto dungeon = SweepDungeon())
    {
        MagicSecretReqMsg message;
        message.set_reqtype(GIVE_UP_SWEEP_BUFF);
        message.mutable_giveupreq()->set_dungeonid(*dungeon);
        Send(
            message, [](const MagicSecretRspMsg&) { UIMagicFamBuffExchangeLogic::UpdataBuffViewWhenGiveUp(); },
            std::move(onNothing));
    }
    else if (onNothing)
    {
        onNothing();
    }
}

// Counts steps from 1. If the first two steps have one buff each and the third has three, the
// third is next and the result is 3. An unknown chapter gives 0, which SweepDungeon takes as no
// step.
int32_t NetMsg_UnendingWar::getIndex()
{
    const auto chapter = MagicFamChapterDataHolder::Instance().getChapterInfo(Chapter());
    if (!chapter)
    {
        return 0;
    }
    const std::vector<SweepBuffData>& steps = chapter->sweepBuffData;
    const auto next = std::ranges::find_if(steps, &SweepBuffData::HasChoice);
    return static_cast<int32_t>(next - steps.begin()) + (next == steps.end() ? 0 : 1);
}
