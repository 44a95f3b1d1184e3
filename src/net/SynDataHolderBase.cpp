#include "net/SynDataHolderBase.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "net/DataSynHelper.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>
#include <stdexcept>

namespace
{
using AnyRecord = std::shared_ptr<void>;
using AnyList = std::vector<AnyRecord>;
using IdOf = std::string (*)(const void*);
using DataSynHelper::FirstItem;
using DataSynHelper::ReadFirstItem;
using DataSynHelper::ReadItems;

std::vector<std::string> IdsOf(const AnyList& list, IdOf idOf)
{
    std::vector<std::string> ids;
    std::transform(list.begin(), list.end(), std::back_inserter(ids),
                   [&](const AnyRecord& record) { return idOf(record.get()); });
    return ids;
}

/// False when there is none of that id.
bool RemoveFirst(AnyList& list, IdOf idOf, const std::string& id)
{
    const auto found =
        std::find_if(list.begin(), list.end(), [&](const AnyRecord& record) { return idOf(record.get()) == id; });
    const bool isThere = found != list.end();
    if (isThere)
    {
        list.erase(found);
    }
    return isThere;
}

/// The new records first, then those of the old that they don't replace.
void UpdatePart(AnyList& held, IdOf idOf, AnyList fresh, SynDataResult& result)
{
    const std::vector<std::string> newIds = IdsOf(fresh, idOf);
    const std::vector<std::string> heldIds = IdsOf(held, idOf);
    for (size_t i = 0; i < held.size(); ++i)
    {
        if (std::find(newIds.begin(), newIds.end(), heldIds[i]) == newIds.end())
        {
            fresh.push_back(held[i]);
        }
    }
    held = std::move(fresh);
    result.updatePartList(newIds, heldIds);
}
} // namespace

SynDataHolderBase::SynDataHolderBase(const RecordType& type, int32_t firstVersion)
    : m_type(type), m_version(firstVersion)
{
    m_removals += UIEventMgr::Register(GameMainEvent::OnLogout, [this, firstVersion] { m_version = firstVersion; });
}

bool SynDataHolderBase::SynList(const DataSyn::MsgDataSyn& record, IdOf idOf, AnyList& held, SynDataResult& result)
{
    return Apply(record, m_type.Name() + "[SynT]", [&] { ChangeList(record, idOf, held, result); });
}

void SynDataHolderBase::ChangeList(const DataSyn::MsgDataSyn& record, IdOf idOf, AnyList& held,
                                   SynDataResult& result) const
{
    switch (record.synoptype())
    {
    case DataSyn::UPDATE_LIST:
        held = ReadItems(m_type, record);
        result.SetReplaceAll();
        break;
    case DataSyn::UPDATE_SINGLE:
    {
        const AnyRecord fresh = ReadFirstItem(m_type, record);
        RemoveFirst(held, idOf, idOf(fresh.get()));
        held.push_back(fresh);
        result.SetUpdateId(idOf(fresh.get()));
        break;
    }
    case DataSyn::ADD_SINGLE:
        held.push_back(ReadFirstItem(m_type, record));
        result.SetAddId(idOf(held.back().get()));
        break;
    case DataSyn::REMOVE_SINGLE:
        if (!RemoveFirst(held, idOf, FirstItem(record).id()))
        {
            throw std::runtime_error("there is no record " + FirstItem(record).id());
        }
        result.SetRemoveId(FirstItem(record).id());
        break;
    case DataSyn::UPDATE_PART_LIST:
        UpdatePart(held, idOf, ReadItems(m_type, record), result);
        break;
    default:
        break;
    }
}

bool SynDataHolderBase::SynSingle(const DataSyn::MsgDataSyn& record, AnyRecord& held)
{
    return Apply(record, "THolder[SynRoleBaseItem]",
                 [&]
                 {
                     if (record.synoptype() == DataSyn::UPDATE_SINGLE)
                     {
                         held = ReadFirstItem(m_type, record);
                     }
                     else if (record.synoptype() == DataSyn::REMOVE_SINGLE)
                     {
                         FirstItem(record);
                         held = nullptr;
                     }
                 });
}

bool SynDataHolderBase::Apply(const DataSyn::MsgDataSyn& record, std::string_view name,
                              const std::function<void()>& change)
{
    try
    {
        change();
        m_version = record.version();
        return true;
    }
    catch (const std::exception& fault)
    {
        engine::Log::Error("{} error, ex:{}", name, fault.what());
        return false;
    }
}
