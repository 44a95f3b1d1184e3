#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// An item of a gift.
struct GiftCount
{
    std::string giftId;
    int32_t count = 0;
};

/// A bundle of items that other tables name by its id.
struct ComGiftCfg
{
    std::string id;
    std::string gift; // "801001:2;1:500"
    std::string name;
    int32_t quality = 0;
    std::string icon;
    std::string description;
    std::string itemspit;
    int32_t sellPrice = 0;

    /// What it holds. Entries without item or count are left out.
    std::vector<GiftCount> GiftList() const;
};
RECORD_FIELDS(ComGiftCfg, id, gift, name, quality, icon, description, itemspit, sellPrice)

class ComGiftCfgHelper : public ICfgHelper<ComGiftCfgHelper, ComGiftCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ComGiftCfg); }

    /// What a gift holds, as rewards are passed on; nothing for an unknown one.
    static std::vector<TagItemInfo> ItemsOf(const std::string& giftId);
};
