#pragma once

#include "activity/shengongbao/ShenGongBaoCfg.h"
#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A step of the ladder, as the player has it.
struct ShenGongBaoSubItem
{
    std::string cfgId;
    bool isGet = false; // he has taken the gift

    /// None when the table has no such row.
    ShenGongBaoSubCfgHelper::Pointer Cfg() const { return ShenGongBaoSubCfgHelper::Instance().GetCfg(cfgId); }
};
RECORD_FIELDS(ShenGongBaoSubItem, cfgId, isGet)

/// How far the player has come on the ladder.
struct ShenGongBaoItem
{
    using SubItem = std::shared_ptr<ShenGongBaoSubItem>;

    std::string id;
    std::string userId;
    std::string cfgId;
    int32_t version = 0;
    bool closed = false;
    std::vector<SubItem> subItemList;
    bool hasViewed = false; // he has opened the window in this run
    int32_t finishCount = 0;

    const std::string& Id() const { return id; }
    /// None when the table has no such row.
    ShenGongBaoCfgHelper::Pointer Cfg() const { return ShenGongBaoCfgHelper::Instance().GetCfg(cfgId); }
    /// The first step, by the text of its id, whose gift he hasn't taken; none when he has them all.
    SubItem GetNextSubItem() const;
};
RECORD_FIELDS(ShenGongBaoItem, id, userId, cfgId, version, closed, subItemList, hasViewed, finishCount)

class ShenGongBaoHolder : public PSingleton<ShenGongBaoHolder>
{
public:
    using Pointer = std::shared_ptr<ShenGongBaoItem>;

    bool Syn(const DataSyn::MsgDataSyn& record) { return m_dataListHolder.Syn(record); }

    const std::vector<Pointer>& GetItemList() { return m_dataListHolder.getItemList(); }
    /// The activity that runs. An empty one, always the same, when there is none.
    Pointer GetItem();

private:
    SynDataListHolder<ShenGongBaoItem> m_dataListHolder;
    const Pointer m_nothing = std::make_shared<ShenGongBaoItem>();
};
