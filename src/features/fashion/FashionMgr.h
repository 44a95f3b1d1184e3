#pragma once

#include "fashion/FashionItem.h"
#include "functional/EventStream.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class FashionUsed;
struct ArmyFashion;

namespace FashionService
{
class FashionBuyRenewCfg;
class PayCfg;
} // namespace FashionService

enum class FashTab : int32_t
{
    Suit,
    Wing,
    Pet,
    Owned,
};

enum class BuyRenewEmun : int32_t
{
    Invalid,
    Buy,
    Renew,
};

/// What the main role owns and wears, and what the fashion windows show of it.
class FashionMgr
{
public:
    using PayPlan = std::shared_ptr<const FashionService::PayCfg>;

    /// All that the windows show. The lists are in the order of the comparison, if there is one.
    class FashionData
    {
    public:
        FashionItems allFashList;                 // one for each row of the table, owned or not
        std::shared_ptr<FashionUsed> fashionUsed; // the worn set, as the server tells it
        std::shared_ptr<FashionUsed> usedCache;   // what the fashion window's model tries on
        int32_t infoViewFashionID = 0;
        FashTab tab = FashTab::Suit;
        int32_t curBuyRenewFashionID = 0; // 0 for none
        BuyRenewEmun buyRenewState = BuyRenewEmun::Invalid;
        PayPlan curPayCfg;

        FashionData();

        FashionItems SuitItemSet(FashionItem::Comparison comparison = {}) const;
        FashionItems WingItemSet(FashionItem::Comparison comparison = {}) const;
        FashionItems PetItemSet(FashionItem::Comparison comparison = {}) const;
        /// Without the pets.
        FashionItems OwnedItemSet(FashionItem::Comparison comparison = {}) const;
        /// With the pets.
        int32_t GetOwnedCnt() const;
        int32_t GetOwnedSuitCnt() const;

        /// A copy of the worn set until something is tried on; none without a worn set.
        const std::shared_ptr<FashionUsed>& FashionUsedViewCache();

        /// Puts the fashion into its place of a set; false when nothing changes.
        static bool UpdateFashionUsedData(FashionUsed* set, int32_t fashionId, int32_t type);
        bool UpdateFashionUsed(int32_t fashionId, int32_t type);
        bool UpdateFashionUsedViewCache(int32_t fashionId, int32_t type);
        void TakeOff_UsedViewCache(int32_t fashionId);

        /// The newest prices.
        static std::shared_ptr<const FashionService::FashionBuyRenewCfg> BuyRenewCfg();
        /// The shortest; none for what can't be bought.
        static PayPlan GetMinBuyPayCfgByFashionID(int32_t fashionId);
        /// Those of the open window, the shortest first.
        std::vector<PayPlan> GetBuyRenewSet() const;
        std::shared_ptr<FashionItem> GetCurSelectFashion() const;
        void ClearBuyRenewData();

        void Clear() { allFashList.clear(); }
    };

    /// Once per game.
    static void Init();
    static void Clear();

    /// Holds the data, and fires when the windows are to be drawn again.
    static FRP::IEventStream<std::shared_ptr<FashionData>> FashDataUpdator();
    static FashionData& FashData();
    static void FireData();
    static void SetFashViewTab(FashTab tab) { FashData().tab = tab; }

    static void UpdateFashionList();
    static FashionItems SearchFashList(const std::function<bool(const FashionItem&)>& matches);
    static FashionItems GetFashListByType(int32_t type, FashionItem::Comparison comparison = {});

    /// With the wearer's career and sex; none before the login and after the logout.
    static std::shared_ptr<FashionUsed> GetFashionUsed();
    /// The same for an army.
    static std::shared_ptr<ArmyFashion> GetArmyFashion();
    static bool IsHasFashion(int32_t fashionId);

    // What the buttons say.

    static std::string TryOnStr(bool isPet);
    static std::string WearStr(bool isPet);
    static std::string TakeOffStr(bool isPet);
};
