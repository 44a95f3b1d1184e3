/*
 * Runs the draw for featured heroes: it opens the window, sends draws and ranking requests, and
 * shows what was won. A successful draw shows its rewards, redraws the window and then asks for
 * the ranking again. The ranking and the index of the hero on show live in one shared
 * ActivityLimitHeroViewData, which the window reads, while score and chests come from the
 * synchronised item. Replies may arrive after the window has closed, so each use of it checks that
 * it is there.
 */
#include "activity/limithero/ActivityLimitHeroLogic.h"

#include "activity/centre/ActivityRequest.h"
#include "activity/centre/ActivitySeen.h"
#include "activity/limithero/ActivityLimitHeroTypeItem.h"
#include "activity/limithero/ActivityLimitHeroView.h"
#include "core/ScriptOverride.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/GainHeroLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/limitHeroType/limitHeroType.pb.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>

using namespace limitHeroType;

namespace
{

struct Drawn
{
    std::vector<TagItemInfo> all; // in the order in which they came
    std::vector<std::string> heroes;
};

// Sorts the reply into one list of everything and one of the heroes' ids. A hero goes into both.
Drawn GenReward(const ActivityCommonRspMsg& reply)
{
    Drawn drawn;
    for (const GamebleReward& reward : reply.gameblereward())
    {
        // An id that reads as a number other than 0 is an item; anything else is looked up as a
        // hero.
        if (const int32_t item = TryParseInt(reward.rewardid()).value_or(0))
        {
            drawn.all.push_back({.itemID = item, .itemNum = reward.rewardnum()});
            continue;
        }
        const auto hero = RoleCfgHelper::GetCfg(reward.rewardid());
        if (!hero)
        {
            continue; // nobody could be shown for him
        }
        drawn.heroes.push_back(reward.rewardid());
        drawn.all.push_back(
            {.itemID = hero->modelId, .itemNum = reward.rewardnum(), .star = hero->starLevel, .isHero = true});
    }
    return drawn;
}

void ShowReward(const ActivityCommonRspMsg& reply)
{
    const Drawn drawn = GenReward(reply);
    // The heroes come first, and the list of rewards opens from the callback. It takes copies,
    // because the drawn rewards are gone once this function returns.
    GainHeroLogic::ShowGainHeroes(
        drawn.heroes,
        [items = drawn.all, hasHeroes = !drawn.heroes.empty()]
        {
            ShowRewardLogic::ShowRewardView(
                ShowRewardLogic::RewardID::GeneralActivity, items,
                {.isButtonShow = true, .clickShowTip = true, .showTip = true, .showAtOnce = hasHeroes});
            // The counterpart of the Wait in Send: queued windows get their turn after the list of
            // rewards has been opened.
            UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
        });
}

/// No queued window pops up over the heroes, neither by the draw's reply nor by that of the ranking after it.
void Send(const ActivityCommonReqMsg& request, std::function<void(const ActivityCommonRspMsg&)> receive,
          bool inBackground = false)
{
    // There may be no task, and then there is nothing to set the event on.
    if (const auto task = SendActivityRequest<ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_LimitHero_TYPE, request,
                                                                    std::move(receive), {}, inBackground))
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait;
    }
}

} // namespace

// --- what the window shows

std::shared_ptr<const ActivityLimitHeroTypeItem> ActivityLimitHeroViewData::SynItem()
{
    return ActivityLimitHeroTypeItemHolder::Instance().GetItem();
}

void ActivityLimitHeroViewData::SwithHero()
{
    if (const auto item = SynItem())
    {
        // With three heroes the index runs 0, 1, 2 and then 0 again.
        heroModelIndex = (heroModelIndex + 1) % static_cast<int32_t>(item->Cfg()->ShowHeroes().size());
    }
}

std::string ActivityLimitHeroViewData::MyScoreRankStr() const
{
    const auto own = std::ranges::find(scoreRank, GameData::MainRole()->UUID(), &Rank::uid);
    // Places count from 0, so number 0 is shown as "1". A player missing from the list is told
    // that he isn't ranked, which is also the case until the first ranking has come in.
    return own == scoreRank.end() ? Text(TextKey::NotRanked) : std::to_string(own->number + 1);
}

// --- the window

void ActivityLimitHeroLogic::ShowView()
{
    SCRIPT_OVERRIDE("ActivityLimitHeroLogic", "ShowView");
    UIManager::Instance().ShowView<ActivityLimitHeroView>();
}

bool ActivityLimitHeroLogic::IsOpen()
{
    SCRIPT_OVERRIDE_RESULT("ActivityLimitHeroLogic", "IsOpen");
    const auto item = ActivityLimitHeroViewData::SynItem();
    return item && item->Open();
}

ActivityLimitHeroViewData* ActivityLimitHeroLogic::GetViewData()
{
    SCRIPT_OVERRIDE_RESULT("ActivityLimitHeroLogic", "GetViewData");
    return &DefaultSingletonPool::Get<ActivityLimitHeroViewData>();
}

void ActivityLimitHeroLogic::FireData()
{
    SCRIPT_OVERRIDE("ActivityLimitHeroLogic", "FireData");
    // Without a window there is nothing to draw; it takes up the data when it next opens.
    if (auto* const view = UIManager::Instance().GetView<ActivityLimitHeroView>())
    {
        view->UpdateView();
    }
}

void ActivityLimitHeroLogic::InitView()
{
    if (const auto item = ActivityLimitHeroViewData::SynItem())
    {
        // Reporting and ranking need an activity, but the window is drawn below in either case.
        // The ranking drawn at first is the one already stored, and RefreshScoreRank follows when
        // the reply comes.
        ReportActivitySeen(RedPointType::LIMIT_HERO, item->cfgId);
        RequestScoreRankInfo();
    }
    FireData();
}

void ActivityLimitHeroLogic::RequestScoreRankInfo()
{
    ActivityCommonReqMsg request;
    request.set_reqtype(VIEW_RANK);
    const auto receive = [](const ActivityCommonRspMsg& reply)
    {
        ActivityLimitHeroViewData* const data = GetViewData();
        if (!data)
        {
            return;
        }
        // Each reply replaces the whole ranking; without this the old places would stay in front
        // of the new ones.
        data->scoreRank.clear();
        for (const RankRecord& record : reply.record())
        {
            data->scoreRank.push_back({record.number(), record.uid(), record.name(), record.getintegral()});
        }
        // The data is stored even when the window has closed, and only the redraw is left out.
        if (auto* const view = UIManager::Instance().GetView<ActivityLimitHeroView>())
        {
            view->RefreshScoreRank();
        }
    };
    constexpr bool InBackground = true;
    Send(request, receive, InBackground);
}

void ActivityLimitHeroLogic::SwithHero()
{
    ActivityLimitHeroViewData* const data = GetViewData();
    auto* const view = UIManager::Instance().GetView<ActivityLimitHeroView>();
    // The index must move before the model is set, since it says which hero stands there.
    if (data && view)
    {
        data->SwithHero();
        view->SetHeroModel();
    }
}

void ActivityLimitHeroLogic::RequestBuyHero(GambleType gambleType)
{
    const auto item = ActivityLimitHeroViewData::SynItem();
    // Ten draws always have their full price, while a single one costs 0 when it is free. The 0
    // for a missing item is never used, as the check below returns first.
    const int32_t price = gambleType == TEN ? ActivityLimitHeroCfg::Tencost() : item ? item->GetBuyOneCost() : 0;
    // A true result means that there is too little gold, so the draw ends here without a request.
    if (!item || GameUtil::checkEnoughByType(eSpecialItemId::Gold, price))
    {
        return;
    }
    ActivityCommonReqMsg request;
    request.set_reqtype(GAMBLE);
    request.set_gambletype(gambleType);
    // Done before the request goes out, so that the list can't yet hold the heroes of this draw.
    RoleMgr::Instance().UpdateModeIdList(); // by it a hero's scene knows whether he is new
    Send(request,
         [](const ActivityCommonRspMsg& reply)
         {
             ShowReward(reply);
             FireData();
             // The draw has added to the score, so the player's place may have changed.
             RequestScoreRankInfo();
         });
}
