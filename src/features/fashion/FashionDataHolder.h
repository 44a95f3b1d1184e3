#pragma once

#include "core/PSingleton.h"
#include "fashion/FashionItem.h"

namespace DataSyn
{
class MsgDataSyn;
}

/// The fashions that the server has told of, in its order.
class FashionDataHolder : public PSingleton<FashionDataHolder>
{
public:
    const FashionItems& getFashionItemList() const { return m_fashionItemList; }
    int32_t GetFashionItemCnt() const { return static_cast<int32_t>(m_fashionItemList.size()); }
    /// By the record's id; none when there is no such item.
    std::shared_ptr<FashionItem> getById(const std::string& id) const;

    bool SynFashionItem(const DataSyn::MsgDataSyn& record);

private:
    void Remove(const std::string& id);

    FashionItems m_fashionItemList;
};
