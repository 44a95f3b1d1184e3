/*
 * Holds the client's fashion state and spreads its changes. After login it subscribes to the worn
 * set and the price plans, requests the fashion data, and lets go again at logout.
 * FashionDataHolder has the records that the server sent, and UpdateFashionList merges them with
 * the table into allFashList, where fashions not owned appear too. Windows listen to one stream
 * that carries the shared FashionData. Since that object is changed in place, a change becomes
 * visible to them only once FireData is called.
 */
#include "fashion/FashionMgr.h"

#include "core/GameMainEvent.h"
#include "core/PSingleton.h"
#include "core/UIEventMgr.h"
#include "fashion/FashionDataHolder.h"
#include "fashion/FashionEvents.h"
#include "fashion/FashionLogic.h"
#include "fashion/FashionTexts.h"
#include "fashion/NetMsg_Fashion.h"
#include "lineup/ArmyInfoHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionPlans.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/fashion/FashionTables.h"
#include "util/TextKey.h"

#include <algorithm>

using CONFIG_fashion::FashionCommonCfg;
using FashionService::FashionBuyRenew;
using FashionService::FashionBuyRenewCfg;

namespace
{

struct FashionState
{
    // One object for the life of this state: changes are made inside it, so listeners may keep the
    // pointer.
    std::shared_ptr<FashionMgr::FashionData> data = std::make_shared<FashionMgr::FashionData>();
    NetMsg_Fashion::Plans plans;
    FRP::EventStream<std::shared_ptr<FashionMgr::FashionData>> stream;
    // Collects the means to end the server subscriptions, for logout or the next login.
    RemovalActions netStreamCancel;

    FashionState() { stream.Hold(data); }
};

FashionState& State()
{
    return DefaultSingletonPool::Get<FashionState>();
}

// Picks the matching items and sorts them if a comparison is given; without one they stay in the
// source's order. Equal items keep that order too. The result shares its items with the source, so
// a change to one is seen in both.
template <class Matches>
FashionItems Chosen(const FashionItems& all, FashionItem::Comparison comparison, Matches matches)
{
    FashionItems chosen;
    std::ranges::copy_if(all, std::back_inserter(chosen), [&](const auto& item) { return matches(*item); });
    if (comparison)
    {
        std::ranges::stable_sort(chosen, [&](const auto& x, const auto& y) { return comparison(*x, *y) < 0; });
    }
    return chosen;
}

std::shared_ptr<FashionItem> FindFashion(const FashionItems& all, int32_t fashionId)
{
    // The first match wins if several records name the same fashion.
    const auto found = std::ranges::find(all, fashionId, [](const auto& item) { return item->fashionId; });
    return found != all.end() ? *found : nullptr;
}

std::optional<int32_t>* SlotOf(FashionUsed& set, int32_t type)
{
    switch (type)
    {
    case FashionService::Wing:
        return &set.WingId;
    case FashionService::Pet:
        return &set.PetId;
    case FashionService::Suit:
        return &set.SuitId;
    default:
        // Other types have no slot, and the callers' updates then do nothing and report no change.
        return nullptr;
    }
}

// The result points into the given message, so the caller must keep that message alive while using
// it.
const FashionBuyRenew* PlansOf(const FashionBuyRenewCfg* all, int32_t fashionId)
{
    if (!all)
    {
        return nullptr;
    }
    const auto found = std::ranges::find(all->buyrenewlist(), fashionId, &FashionBuyRenew::fashionid);
    return found != all->buyrenewlist().end() ? &*found : nullptr;
}

void TakeWornSet(const std::shared_ptr<FashionUsed>& worn)
{
    FashionMgr::FashionData& data = FashionMgr::FashData();
    // After PutOn the local set may already equal the one that arrives. Then nothing is replaced
    // or redrawn, but FashionChanged is still raised below.
    if (!FashionUsed::IsFashionIdEqual(worn.get(), data.fashionUsed.get()))
    {
        data.fashionUsed = worn;
        FashionLogic::NoticeToChangeMainRoleModel();
        FashionMgr::FireData();
    }
    UIEventMgr::Raise(FashionChangedEvent::FashionChanged);
}

void FollowServer()
{
    // Ends the subscriptions of an earlier login, or each message would be handled twice.
    State().netStreamCancel.Run();
    State().netStreamCancel += NetMsg_Fashion::FashionUsage().Subscribe(TakeWornSet);
    State().netStreamCancel += NetMsg_Fashion::BuyRenewConfig().SubscribeAndFire(
        [](const NetMsg_Fashion::Plans& plans)
        {
            State().plans = plans;
            FashionMgr::FireData();
        });
    // Asked for last, so that the answer finds its listeners in place.
    NetMsg_Fashion::GetFashionData();
}

} // namespace

// Starts with an empty set instead of none, so there are slots to write to before the server has
// answered.
FashionMgr::FashionData::FashionData() : fashionUsed(std::make_shared<FashionUsed>()) {}

FashionItems FashionMgr::FashionData::SuitItemSet(FashionItem::Comparison comparison) const
{
    return GetFashListByType(FashionService::Suit, comparison);
}

FashionItems FashionMgr::FashionData::WingItemSet(FashionItem::Comparison comparison) const
{
    return GetFashListByType(FashionService::Wing, comparison);
}

FashionItems FashionMgr::FashionData::PetItemSet(FashionItem::Comparison comparison) const
{
    return GetFashListByType(FashionService::Pet, comparison);
}

FashionItems FashionMgr::FashionData::OwnedItemSet(FashionItem::Comparison comparison) const
{
    // Works on the server's records, not on the catalogue, and leaves pets out. GetOwnedCnt does
    // count them: two suits, a wing and a pet give 3 items here and a count of 4.
    return Chosen(FashionDataHolder::Instance().getFashionItemList(), comparison,
                  [](const FashionItem& item) { return item.type != FashionService::Pet; });
}

int32_t FashionMgr::FashionData::GetOwnedCnt() const
{
    return FashionDataHolder::Instance().GetFashionItemCnt();
}

int32_t FashionMgr::FashionData::GetOwnedSuitCnt() const
{
    return static_cast<int32_t>(
        SearchFashList([](const FashionItem& item) { return item.type == FashionService::Suit; }).size());
}

const std::shared_ptr<FashionUsed>& FashionMgr::FashionData::FashionUsedViewCache()
{
    // Made on first use as a set of its own, so that trying on leaves the worn one alone.
    if (!usedCache)
    {
        usedCache = FashionUsed::Create(fashionUsed.get());
    }
    return usedCache;
}

bool FashionMgr::FashionData::UpdateFashionUsedData(FashionUsed* set, int32_t fashionId, int32_t type)
{
    std::optional<int32_t>* slot = set && fashionId > 0 ? SlotOf(*set, type) : nullptr;
    // Writes the id and tells whether that changed anything. A slot with 5 that gets 7 returns
    // true, and a second 7 returns false. An empty slot counts as different from any id.
    return slot && std::exchange(*slot, fashionId) != fashionId;
}

bool FashionMgr::FashionData::UpdateFashionUsed(int32_t fashionId, int32_t type)
{
    return UpdateFashionUsedData(fashionUsed.get(), fashionId, type);
}

bool FashionMgr::FashionData::UpdateFashionUsedViewCache(int32_t fashionId, int32_t type)
{
    return UpdateFashionUsedData(FashionUsedViewCache().get(), fashionId, type);
}

void FashionMgr::FashionData::TakeOff_UsedViewCache(int32_t fashionId)
{
    if (!usedCache || fashionId < 1)
    {
        return;
    }
    for (std::optional<int32_t>* slot : {&usedCache->SuitId, &usedCache->WingId, &usedCache->PetId})
    {
        // Only the slot that holds this very fashion is emptied. If the model has tried on
        // something else since, that stays.
        if (*slot == fashionId)
        {
            return slot->reset();
        }
    }
}

std::shared_ptr<const FashionBuyRenewCfg> FashionMgr::FashionData::BuyRenewCfg()
{
    return State().plans;
}

FashionMgr::PayPlan FashionMgr::FashionData::GetMinBuyPayCfgByFashionID(int32_t fashionId)
{
    const auto all = BuyRenewCfg();
    const FashionBuyRenew* plans = PlansOf(all.get(), fashionId);
    // The plan is tied to the whole configuration it lies in, so it stays valid when the server
    // sends new plans in the meantime.
    return plans ? PayPlan(all, FashionService::getMinBuyDayCfg(*plans)) : nullptr;
}

std::vector<FashionMgr::PayPlan> FashionMgr::FashionData::GetBuyRenewSet() const
{
    const auto all = BuyRenewCfg();
    const FashionBuyRenew* plans = PlansOf(all.get(), curBuyRenewFashionID);
    std::vector<PayPlan> set;
    // Without a fashion or a purpose chosen, as after ClearBuyRenewData, there are no plans to
    // offer.
    if (!plans || buyRenewState == BuyRenewEmun::Invalid)
    {
        return set;
    }
    for (const auto& plan : buyRenewState == BuyRenewEmun::Buy ? plans->buycfg() : plans->renewplan())
    {
        set.emplace_back(all, &plan);
    }
    // Plans that DaySorter holds equal stay in the server's order.
    std::ranges::stable_sort(set, [](const auto& x, const auto& y) { return FashionService::DaySorter(*x, *y); });
    return set;
}

std::shared_ptr<FashionItem> FashionMgr::FashionData::GetCurSelectFashion() const
{
    return FindFashion(allFashList, curBuyRenewFashionID);
}

void FashionMgr::FashionData::ClearBuyRenewData()
{
    curBuyRenewFashionID = 0;
    buyRenewState = BuyRenewEmun::Invalid;
    curPayCfg = nullptr;
}

void FashionMgr::Init()
{
    UIEventMgr::Register(GameMainEvent::OnLogin, FollowServer);
    UIEventMgr::Register(GameMainEvent::OnLogout, Clear);
}

void FashionMgr::Clear()
{
    // Unsubscribes first, so that no late message fills the data again after it was cleared.
    State().netStreamCancel.Run();
    FashData().Clear();
}

FRP::IEventStream<std::shared_ptr<FashionMgr::FashionData>> FashionMgr::FashDataUpdator()
{
    return State().stream;
}

FashionMgr::FashionData& FashionMgr::FashData()
{
    return *State().data;
}

void FashionMgr::FireData()
{
    State().stream.Fire(State().data);
}

// Builds the catalogue anew, one item per table row. With rows 1, 2 and 3 and only 2 owned, it
// holds a blank item for 1, the server's record for 2 and a blank for 3. A record whose fashion
// has no row is left out. Blanks are new objects each time, so pointers to older ones no longer
// belong to the list. It does not call FireData.
void FashionMgr::UpdateFashionList()
{
    FashionItems& all = FashData().allFashList;
    all.clear();
    for (const auto& row : FashionCommonCfg::Values())
    {
        auto owned = FindFashion(FashionDataHolder::Instance().getFashionItemList(), row->id);
        all.push_back(owned ? owned : std::make_shared<FashionItem>(row->id, row->fashionType));
    }
}

FashionItems FashionMgr::SearchFashList(const std::function<bool(const FashionItem&)>& matches)
{
    // Searches only the server's records, whereas GetFashListByType goes through the whole
    // catalogue.
    return Chosen(FashionDataHolder::Instance().getFashionItemList(), {}, matches);
}

FashionItems FashionMgr::GetFashListByType(int32_t type, FashionItem::Comparison comparison)
{
    return Chosen(FashData().allFashList, comparison, [&](const FashionItem& item) { return item.type == type; });
}

std::shared_ptr<FashionUsed> FashionMgr::GetFashionUsed()
{
    const std::shared_ptr<FashionUsed>& worn = FashData().fashionUsed;
    if (worn)
    {
        // Sex and career are written into the stored set itself on each call, so they match the
        // main role at that moment. Those who read fashionUsed directly may find older values.
        worn->gender = static_cast<int32_t>(GameData::MainRole()->Sex());
        worn->career = static_cast<int32_t>(GameData::MainRole()->Career());
    }
    return worn;
}

std::shared_ptr<ArmyFashion> FashionMgr::GetArmyFashion()
{
    return ArmyInfoHelper::buildFashion(GetFashionUsed().get());
}

bool FashionMgr::IsHasFashion(int32_t fashionId)
{
    const auto item = FindFashion(FashData().allFashList, fashionId);
    // Being in the catalogue is not enough, since blank items are there too; theirs is false.
    return item && item->isBrought;
}

std::string FashionMgr::TryOnStr(bool isPet)
{
    return isPet ? FashionTexts::Get("Fashion_TryOn_Pet", TextKey::TryPet)
                 : FashionTexts::Get("Fashion_TryOn_Other", TextKey::TryFashion);
}

// Pets have texts of their own here and in the two methods beside it, since they are called out
// and put away, not worn.
std::string FashionMgr::WearStr(bool isPet)
{
    return isPet ? FashionTexts::Get("Fashion_Wear_Pet", TextKey::CallPetOut)
                 : FashionTexts::Get("Fashion_Wear_Other", TextKey::PutFashionOn);
}

std::string FashionMgr::TakeOffStr(bool isPet)
{
    return isPet ? FashionTexts::Get("Fashion_TakeOff_Pet", TextKey::PutAway)
                 : FashionTexts::Get("Fashion_TakeOff_Other", TextKey::TakeFashionOff);
}
