/*
 * Connects the activity features to the parts of the program that run them. WireActivity is the
 * entry point: it passes on script descriptions, message registrations for login, component types,
 * windows and one navigation target, and ends by filling ActivityKinds through EnterKinds. For the
 * most part it hands over functions and types rather than calling into the features, so the work
 * is done later by whoever holds those lists. The centre's tabs depend on the last step, because
 * ActivityKinds has no holders or views of its own.
 */
#include "activity/ActivityIconUnlockHelper.h"
#include "activity/centre/ActivityKinds.h"
#include "activity/centre/ActivityLeftBtn.h"
#include "activity/centre/ActivityMainView.h"
#include "activity/centre/ActivityTimeCD.h"
#include "activity/chargerank/PartRankItem.h"
#include "activity/chargerank/RechargeRankView.h"
#include "activity/chargerank/RechargerankRewardView.h"
#include "activity/count/ActivityCountTypeItemView.h"
#include "activity/count/NetMsg_ActivityCountType.h"
#include "activity/daily/ActivityDailyTypeItemView.h"
#include "activity/discount/ActivityDailyDiscountTypeItemView.h"
#include "activity/discount/NetMsg_ActivityDailyDiscountType.h"
#include "activity/exchange/ActivityExchangeTypeItemView.h"
#include "activity/fortunecat/FortuneCatLabelPair.h"
#include "activity/fortunecat/FortuneCatMsg.h"
#include "activity/fortunecat/FortuneCatView.h"
#include "activity/fortunecat/NetMsg_FortuneCat.h"
#include "activity/fund/ActivityGrowthFundView.h"
#include "activity/fund/ActivityNumberPackView.h"
#include "activity/fund/NetMsg_ActivityGrowthFund.h"
#include "activity/limithero/ActivityLimitHeroChest.h"
#include "activity/limithero/ActivityLimitHeroRewardView.h"
#include "activity/limithero/ActivityLimitHeroView.h"
#include "activity/limithero/NetMsg_ActivityGeneral.h"
#include "activity/monthcard/ActivityTimeCardRuleView.h"
#include "activity/monthcard/ActivityTimeCardTypeItemView.h"
#include "activity/online/ActivityOnlineGiftMainIcon.h"
#include "activity/online/ActivityOnlineGiftNoticeView.h"
#include "activity/online/ActivityOnlineGiftTimer.h"
#include "activity/online/ActivityOnlineGiftView.h"
#include "activity/online/NetMsg_ActivityTimeCountType.h"
#include "activity/rank/ActivityRankTypeItemView.h"
#include "activity/rate/ActivityRateTypeItemView.h"
#include "activity/rate/NetMsg_ActivityRateType.h"
#include "activity/rebate/ActivityRechargeRebateView.h"
#include "activity/recharge/ActivityDailyChargeTypeItemView.h"
#include "activity/recharge/NetMsg_ActivityDailyChargeType.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeView.h"
#include "activity/redenvelope/NetMsg_ActivityRedEnvelopeType.h"
#include "activity/redenvelope/OpenRedPacketView.h"
#include "activity/retrieval/ActivityRetrieveRewardView.h"
#include "activity/retrieval/NetMsg_ActivityRetrieveReward.h"
#include "activity/shengongbao/NetMsg_ShenGongBao.h"
#include "activity/shengongbao/ShenGongBaoLogic.h"
#include "activity/shengongbao/ShenGongBaoView.h"
#include "activity/vitality/ActivityVitalityTypeItemView.h"
#include "activity/vitality/NetMsg_ActivityVitalityType.h"
#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "script/ScriptClass.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

namespace
{

/// The tabs of the activity centre.
void EnterKinds(ActivityKinds& kinds)
{
    // Add enters two things: a collector that copies the holder's whole GetItemList, and a factory
    // for the view. The collector does not ask Open, so whatever the holder lists gets a tab. The
    // order of these lines has no effect on the order of the tabs, which GetOpenItems sorts by
    // itself.
    kinds.Add<ActivityCountTypeItemHolder, ActivityCountTypeItemView>(ActivityMainType::COUNT_TYPE);
    // This holder may list activities whose time has not come or is over. AddWhileOpen asks Open
    // of each record at every Collect, so a tab can come and go between two calls without any
    // change in the list.
    kinds.AddWhileOpen<ActivityRateTypeItemHolder, ActivityRateTypeItemView>(ActivityMainType::RATE_TYPE);
    kinds.Add<ActivityDailyTypeItemHolder, ActivityDailyTypeItemView>(ActivityMainType::DAILY_TYPE);
    kinds.Add<ActivityExchangeTypeItemHolder, ActivityExchangeTypeItemView>(ActivityMainType::EXCHANGE_TYPE);
    kinds.Add<ActivityDailyDiscountTypeItemHolder, ActivityDailyDiscountTypeItemView>(ActivityMainType::DAILY_DISCOUNT);
    kinds.Add<ActivityDailyChargeTypeItemHolder, ActivityDailyChargeTypeItemView>(ActivityMainType::DAILYRECHARGE);
    kinds.Add<ActivityRedEnvelopeItemHolder, ActivityRedEnvelopeTypeView>(ActivityMainType::RED_ENVELOPE);
    // As with RATE_TYPE, the list is filtered by Open each time it is collected.
    kinds.AddWhileOpen<ActivityRetrieveRewardDataHolder, ActivityRetrieveRewardView>(ActivityMainType::RETRIEVE_REWARD);
    kinds.Add<ActivityGrowthFundHolder, ActivityGrowthFundView>(ActivityMainType::GROWTHFUND_GIFT);
    // Collectors are keyed by the holder's type, and the line above has already entered this one.
    // Only the view is missing, because views are keyed by kind: one holder with two kinds needs
    // one collector and two factories.
    kinds.AddView<ActivityNumberPackView>(ActivityMainType::GROWTHFUND_REWARD); // of the same holder
    // With no collector beside it, this line adds nothing to Collect, but MakeView can still build
    // the view when asked for this kind.
    kinds.AddView<ActivityRechargeRebateView>(ActivityMainType::CHARGE_REBATE); // which no tab offers
    kinds.Add<ActivityTimecardTypeItemHolder, ActivityTimeCardTypeItemView>(ActivityMainType::TIME_CARD);
    kinds.Add<ActivityVitalityTypeItemHolder, ActivityVitalityTypeItemView>(ActivityMainType::VITALITY_TYPE);
    kinds.Add<ActivityRankTypeItemHolder, ActivityRankTypeItemView>(ActivityMainType::RANK_TYPE);
    // A new kind needs its own line here. Entering a kind twice keeps the later view, and entering
    // a holder twice keeps the later collector, without a warning in either case.
    kinds.Add<ActivityChargeRankItemHolder, RechargeRankView>(ActivityMainType::CHARGE_RANK);
}

// Gives scripts access to the icon check. The quoted class and method names are plain strings that
// the compiler cannot compare with the C++ names, so a rename on one side has to be repeated on
// the other.
void DescribeActivityIcons()
{
    ScriptClass<>("Quillmere.ActivityIconUnlockHelper")
        .Static("CheckActivityIconActiveByInt", &ActivityIconUnlockHelper::CheckActivityIconActiveByInt);
}

} // namespace

void WireActivity()
{
    ScriptTypes::Describe({DescribeActivityIcons});
    // ActivitySelectEvent is what a tab raises on a click; see ActivityLeftBtn::OnBtnClick.
    ScriptTypes::AddEvents<ActivityOnlineGiftEvent, ActivitySelectEvent>();
    CoreHooks& core = CoreHooks::Instance();
    // Each entry pairs a name with an Init function that is stored, not called, so no message is
    // registered at this point. push_back does not look for an equal entry: running WireActivity a
    // second time would put every one of these in the list twice. A new message class of this
    // feature needs its own entry.
    core.loginRegistrations.push_back({"NetMsg_ActivityCountType", NetMsg_ActivityCountType::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityRateType", NetMsg_ActivityRateType::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityDailyDiscountType", NetMsg_ActivityDailyDiscountType::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityDailyChargeType", NetMsg_ActivityDailyChargeType::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityRedEnvelopeType", NetMsg_ActivityRedEnvelopeType::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityRetrieveReward", NetMsg_ActivityRetrieveReward::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityGrowthFund", NetMsg_ActivityGrowthFund::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityTimeCountType", NetMsg_ActivityTimeCountType::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityVitalityType", NetMsg_ActivityVitalityType::Init});
    core.loginRegistrations.push_back({"NetMsg_ShenGongBao", NetMsg_ShenGongBao::Init});
    core.loginRegistrations.push_back({"NetMsg_RechargeRank", NetMsg_RechargeRank::init});
    core.loginRegistrations.push_back({"NetMsg_FortuneCat", NetMsg_FortuneCat::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityGeneral", NetMsg_ActivityGeneral::Init});

    // Types are handed over through StaticType, so no component has to exist yet.
    ComponentType::Register(ActivityDailyChargeTypeSubItemComponent::StaticType());
    ComponentType::Register(ActivityDailyDiscountComponent::StaticType());
    ComponentType::Register(ActivityExchangeSubItemComponent::StaticType());
    ComponentType::Register(ActivityGrowthFundPartItem::StaticType());
    ComponentType::Register(ActivityLeftBtn::StaticType());
    ComponentType::Register(ActivityNumberPackPartItem::StaticType());
    ComponentType::Register(ActivityRetrieveRewardItem::StaticType());
    ComponentType::Register(ActivityOnlineGiftMainIcon::StaticType());
    ComponentType::Register(ActivityRankReward::StaticType());
    // ActivityHead::CountDown attaches this one to a title area by GetOrAdd.
    ComponentType::Register(ActivityTimeCD::StaticType());
    ComponentType::Register(PartRankItem::StaticType());
    ComponentType::Register(PartRechargerankReward::StaticType());
    ComponentType::Register(ShenGongBaoPartItem::StaticType());
    ComponentType::Register(ActivityLimitHeroChest::StaticType());
    ComponentType::Register(FortuneCatLabelPair::StaticType());
    ComponentType::Register(FortuneCatMsg::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    // These are windows in their own right. The views of the single kinds are not among them,
    // since ActivityKinds makes those with make_unique and ActivityViewFactory owns them.
    views.Add<ActivityLimitHeroRewardView>();
    views.Add<ActivityLimitHeroView>();
    // The window that ActivityMainLogic opens, and looks up again to refresh it.
    views.Add<ActivityMainView>();
    views.Add<ActivityOnlineGiftNoticeView>();
    views.Add<ActivityOnlineGiftView>();
    views.Add<ActivityTimeCardRuleView>();
    views.Add<FortuneCatView>();
    views.Add<OpenRedPacketView>();
    views.Add<RechargerankRewardView>();
    views.Add<ShenGongBaoView>();

    GotoUtil::Add(GoToType::TO_EvilBaoArrive, ShenGongBaoLogic::Show);

    // Fills the same instance that the tabs and ActivityMainLogic read. Until this has run,
    // Collect returns an empty list and CheckHasActivityOpen finds nothing.
    EnterKinds(ActivityKinds::Instance());
}
