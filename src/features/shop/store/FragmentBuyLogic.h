#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>

struct CommodityCfg;
struct CommodityData;

/// How many of something the player exchanges for awakening pieces. FragmentBuyView shows it.
class FragmentBuyLogic : public PSingleton<FragmentBuyLogic>
{
public:
    void ShowView(const std::shared_ptr<CommodityData>& commodity);

    const std::shared_ptr<const CommodityCfg>& cfg() const { return m_cfg; }
    int32_t BuyCount() const { return m_buyCount; }
    /// 0 when there is nothing left.
    int32_t MaxBuyCount() const;
    /// From 1 to what is left.
    void SetBuyCount(int32_t count);
    void Buy() const;

private:
    std::shared_ptr<CommodityData> m_commodity;
    std::shared_ptr<const CommodityCfg> m_cfg;
    int32_t m_buyCount = 1;
};
