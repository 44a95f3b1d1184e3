/*
 * Walks a player through the activity screens as seven coroutines, listed at the end with a name
 * for each. A walk opens a screen by a click or by a Show call, takes or looks at something, has
 * pictures made and leaves by a back or close button. Where a reward is claimed, the walk checks
 * the client's data holders and not just the screen, so it goes on once the claim has reached the
 * data. A new walk should close what it opens in the same way, innermost window first.
 */
#include "activity/centre/ActivityMainLogic.h"
#include "activity/count/ActivityCountTypeItem.h"
#include "activity/fund/ActivityGrowthFundItem.h"
#include "activity/online/ActivityOnlineGiftLogic.h"
#include "activity/rank/UserRankInfoMgr.h"
#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"
#include "activity/vitality/ActivityVitalityTypeItem.h"
#include "protocol/RankService/RankService.pb.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

/// The reward of the first day, and a look at what else is on.
Routine ClaimInTheActivityCentre(Traveller& player)
{
    co_await player.Click("BtnLoginReward");
    // The view is awaited before the picture and before the long path below, which lies inside it.
    co_await player.See(ViewID::ActivityMain);
    co_await player.Picture("activities");
    co_await player.Click(
        "UI_ActivityMain/offset/PanelRight/SubItemParent/UnScroll/Part_SubItemContainer(Clone)/offset/"
        "ScrollView/Grid/Part_CommondItem(Clone)/btn_duihuan");
    // The reward window is dismissed first; the check that follows reads data and needs no window.
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.See("the gift as taken",
                        []
                        {
                            // The list is fetched anew whenever the condition runs, so data that
                            // replace the old are noticed. An empty list gives false and the wait
                            // goes on.
                            const auto tabs = ActivityCountTypeItemHolder::Instance().GetItemList();
                            return std::ranges::any_of(tabs, [](const auto& item) { return item->IsSubItemTaken(31); });
                        });
    co_await player.Click("UI_ActivityMain/offset/BtnBack");
}

/// The centre opens at the fund as it does from an announcement.
Routine InvestInTheGrowthFund(Traveller& player)
{
    // The same id opens the centre and finds the fund in the check below, so change both together.
    ActivityMainLogic::Show("1151");
    co_await player.Click("UI_ActivityMain/offset/PanelRight/TitleParent/Part_GrowthFundTitle(Clone)/BtnBuy");
    // The purchase comes first, then the first gift of the fund is received.
    co_await player.Click("UI_GrowthFundPanel1(Clone)/Scroll View/Grid/Part_GrowthFundItem(Clone)/BtnReceive");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.See("the first gift as taken",
                        []
                        {
                            const auto fund = ActivityGrowthFundHolder::Instance().GetCurDataByID("1151");
                            // A fund that isn't there yet counts as not taken. The check reads the
                            // first entry alone, so it has to be the gift received above, and the
                            // list must not be empty.
                            return fund && fund->subItemList.front()->isGet;
                        });
    co_await player.Picture("growth fund");
    co_await player.Click("UI_ActivityMain/offset/BtnBack");
}

/// Whoever has logged in has earned the first chest.
Routine OpenAVitalityChest(Traveller& player)
{
    // Opens the centre directly at this activity, without a click on the main screen.
    ActivityMainLogic::Show("1061");
    co_await player.Click("UI_ActivityProgress(Clone)/offset/Table_box/btn_box");
    co_await player.Click("UI_CopyBoxReward/offset/BtnReceive");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.See("the chest as taken",
                        []
                        {
                            const auto items = ActivityVitalityTypeItemHolder::Instance().GetItemList();
                            // The emptiness test guards front() on the outer list. Just the first
                            // box of the first item is looked at, the one that the click on
                            // btn_box is meant to open.
                            return !items.empty() && items.front()->subBoxItemList.front()->taken;
                        });
    co_await player.Picture("vitality");
    co_await player.Click("UI_ActivityMain/offset/BtnBack");
}

/// The next gift for time on line, and what is still to come.
Routine LookAtTheOnlineGift(Traveller& player)
{
    ActivityOnlineGiftLogic::Show();
    co_await player.See(ViewID::UI_OnlineGift);
    co_await player.Picture("online gift");
    co_await player.Click("UI_OnlineGift/offset/TopBoxCollider");
    co_await player.Picture("online gift notice");
    // The notice was opened from the gift window, so it is closed before that window is.
    co_await player.Click("UI_OnlineGiftNotice/offset/BtnClose");
    co_await player.Click("UI_OnlineGift/offset/CloseBtn");
}

/// A look at what gold brings there.
Routine LookAtTheLadder(Traveller& player)
{
    co_await player.Click("BtnShenGongBao");
    co_await player.See(ViewID::UI_ShenGongBao);
    co_await player.Picture("ladder of rewards");
    co_await player.Click("UI_ShenGongBao/offset/BtnClose");
}

/// He has missed a day of the trials, and pays for all that it would have brought.
Routine BuyMissedRewardsBack(Traveller& player)
{
    // This activity is named by a text and not by a number as the others are.
    ActivityMainLogic::Show("ActivityRetrieveRewardSynItem");
    co_await player.Click("Part_RetrieveRewardItem(Clone)/BtnRetrieve");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.See("the rewards as taken",
                        []
                        {
                            // Without data the pointer is null and the condition false, so the
                            // wait goes on.
                            const auto offers = ActivityRetrieveRewardDataHolder::Instance().GetSingle();
                            // Exactly one entry must be taken: flags of true, false, false count 1
                            // and pass, while none or two taken do not. The walk therefore needs a
                            // player who has taken none of these rewards back before.
                            return offers && std::ranges::count(offers->subList, true,
                                                                &ActivityRetrieveRewardSynSubItem::istaken) == 1;
                        });
    co_await player.Picture("missed rewards");
    co_await player.Click("UI_ActivityMain/offset/BtnBack");
}

/// What his place in the ranking would bring, and who stands before him.
Routine LookAtAContest(Traveller& player)
{
    ActivityMainLogic::Show("1081");
    // The place comes from the ranking data, so the picture waits until team() is above 0 and
    // doesn't show an empty place.
    co_await player.See("his place", [] { return UserRankInfoMgr::Instance().rankInfo->team() > 0; });
    co_await player.Picture("contest");
    co_await player.Click("UI_FightCompare(Clone)/offset/Btn_Rank");
    co_await player.See(ViewID::Ranking);
    co_await player.Picture("contest ranking");
    // The ranking lies over the activity centre, so two back buttons lead out.
    co_await player.Click("UI_Ranking/offset/BackButton");
    co_await player.Click("UI_ActivityMain/offset/BtnBack");
}

} // namespace

std::vector<Station> ActivityStations()
{
    // Each entry pairs a readable name with its coroutine; a walk that isn't listed here is not
    // handed out.
    return {{.name = "claiming a gift in the activity centre", .play = ClaimInTheActivityCentre},
            {.name = "investing in the growth fund", .play = InvestInTheGrowthFund},
            {.name = "opening a vitality chest", .play = OpenAVitalityChest},
            {.name = "looking at the online gift", .play = LookAtTheOnlineGift},
            {.name = "the ladder of rewards", .play = LookAtTheLadder},
            {.name = "buying missed rewards back", .play = BuyMissedRewardsBack},
            {.name = "looking at a contest", .play = LookAtAContest}};
}
