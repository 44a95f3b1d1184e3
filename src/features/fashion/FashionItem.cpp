/*
 * Looks up a fashion's table row on demand and gives the orders in which lists of fashions are
 * sorted.
 */
#include "fashion/FashionItem.h"

#include "core/ErrorBox.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "tables/fashion/FashionTables.h"

namespace
{

template <class T>
int32_t Compare(T x, T y)
{
    // Compares instead of subtracting, since the difference of two 64-bit times may not fit the
    // 32-bit result.
    return (x > y) - (x < y);
}

int32_t RankOf(int32_t type)
{
    return type == FashionService::Wing ? 1 : type == FashionService::Pet ? 2 : 0;
}

} // namespace

const CONFIG_fashion::FashionCommonCfg::Pointer& FashionItem::cfg() const
{
    // The outer optional tells "not looked up yet" from "looked up and missing", so a missing row
    // is reported once per item. A later change of fashionId would not be noticed.
    if (!m_cfg)
    {
        m_cfg = CONFIG_fashion::FashionCommonCfg::GetByKey(fashionId);
        if (!*m_cfg)
        {
            GameUtil::ConfigErrorLog("FashionCfg不存在 fashionId =" + std::to_string(fashionId), true);
        }
    }
    return *m_cfg;
}

int32_t FashionItem::FashSorter(const FashionItem& x, const FashionItem& y)
{
    if (x.isBrought != y.isBrought)
    {
        return x.isBrought ? 1 : -1;
    }
    // An endless item has a time below 0, so -1 sorts before any real date without a special case.
    const int32_t byEnd = Compare(x.expiredTime, y.expiredTime);
    return byEnd != 0 ? byEnd : Compare(x.fashionId, y.fashionId);
}

int32_t FashionItem::FashTypeSorter(const FashionItem& x, const FashionItem& y)
{
    return RankOf(x.type) - RankOf(y.type);
}

int32_t FashionItem::OwnedSorter(const FashionItem& x, const FashionItem& y)
{
    return x.type == y.type ? FashSorter(x, y) : FashTypeSorter(x, y);
}
