/*
 * Keeps the products that can be bought for money. SetChargeCfgData rebuilds the list from the
 * server's reply, and both lookups search it from the front. ChargeCfgHelper loads the client's
 * own offer separately; the two lists never mix here.
 */
#include "startup/charge/ChargeCfgDataManager.h"

#include "protocol/chargeProto/chargeProto.pb.h"
#include "tables/ConfigMgr.h"

#include <algorithm>

namespace
{

// Goes through the products in the order of the server's reply and gives a null pointer when none
// matches, so callers have to check.
template <class Matches>
ChargeCfgDataManager::Pointer FindFirst(const std::vector<ChargeCfgDataManager::Pointer>& products, Matches matches)
{
    const auto found = std::find_if(products.begin(), products.end(), matches);
    return found != products.end() ? *found : nullptr;
}

} // namespace

void ChargeCfgDataManager::SetChargeCfgData(const chargeProto::ChargeServiceCommonRspMsg& reply)
{
    // Drops the old list, but products that somebody still holds live on through their shared
    // pointers, unchanged.
    m_products.clear();
    for (const chargeProto::ChargeCfgData& product : reply.allchargecfgs())
    {
        // The payment type is the one value taken from the reply as a whole, so all products of
        // one reply share it.
        m_products.push_back(std::make_shared<ChargeCfg>(ChargeCfg{
            .id = product.id(),
            .slotWithCard = product.slotwithcard(),
            .slotWithoutCard = product.slotwithoutcard(),
            .icon = product.icon(),
            .title = product.title(),
            .desc = product.desc(),
            .recommend = product.recommend(),
            .goldCount = product.goldcount(),
            .extraGive = product.extragive(),
            .moneyCount = product.moneycount(),
            .extraGiftId = product.extragift(),
            .chargeType = static_cast<ChargeType>(product.chargetype()),
            .productName = product.productname(),
            .productDesc = product.productdesc(),
            .channelItemId = product.channelitemid(),
            .iOSPayment = reply.iospayment(),
            .displayMoney = product.displaymoney(),
        }));
    }
}

ChargeCfgDataManager::Pointer ChargeCfgDataManager::GetChargeCfg(std::string_view id) const
{
    return FindFirst(m_products, [id](const Pointer& product) { return product->id == id; });
}

ChargeCfgDataManager::Pointer ChargeCfgDataManager::GetChargeCfg(ChargeType type) const
{
    // Several products may have the same type; with two Normal ones, the one listed first is
    // returned.
    return FindFirst(m_products, [type](const Pointer& product) { return product->chargeType == type; });
}

void ChargeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_ChargeCfg);
}
