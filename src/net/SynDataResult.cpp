#include "net/SynDataResult.h"

#include <algorithm>

namespace
{
void AddThose(std::vector<std::string>& list, const std::vector<std::string>& ids,
              const std::vector<std::string>& others, bool areAmongOthers)
{
    std::copy_if(ids.begin(), ids.end(), std::back_inserter(list),
                 [&](const std::string& id)
                 { return (std::find(others.begin(), others.end(), id) != others.end()) == areAmongOthers; });
}
} // namespace

SynDataResult& SynDataResult::GetEmpty()
{
    static SynDataResult empty(false);
    return empty;
}

void SynDataResult::SetAddId(const std::string& id)
{
    if (m_open)
    {
        m_addId = id;
    }
}

void SynDataResult::SetRemoveId(const std::string& id)
{
    if (m_open)
    {
        m_removeId = id;
    }
}

void SynDataResult::SetUpdateId(const std::string& id)
{
    if (m_open)
    {
        m_updateId = id;
    }
}

void SynDataResult::SetReplaceAll()
{
    m_replaceAll = m_open;
}

void SynDataResult::updatePartList(const std::vector<std::string>& newIds, const std::vector<std::string>& heldIds)
{
    if (m_open)
    {
        AddThose(m_addIdList, newIds, heldIds, false);
        AddThose(m_updateIdList, heldIds, newIds, true);
    }
}
