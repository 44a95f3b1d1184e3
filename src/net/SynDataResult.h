#pragma once

#include <string>
#include <vector>

/// What a sync record changed in a list. The holder fills it only for those who asked with a new one.
class SynDataResult
{
public:
    /// A report to be filled.
    static SynDataResult NewInstance() { return SynDataResult(true); }
    /// The shared one for those who want no report: it stays empty.
    static SynDataResult& GetEmpty();

    /// The one record that was added, removed or replaced; empty when there was none.
    const std::string& AddId() const { return m_addId; }
    const std::string& RemoveId() const { return m_removeId; }
    const std::string& UpdateId() const { return m_updateId; }
    /// The whole list is a new one.
    bool ReplaceAll() const { return m_replaceAll; }
    /// What an update of part of the list added and replaced.
    const std::vector<std::string>& AddIdList() const { return m_addIdList; }
    const std::vector<std::string>& UpdateIdList() const { return m_updateIdList; }

    void SetAddId(const std::string& id);
    void SetRemoveId(const std::string& id);
    void SetUpdateId(const std::string& id);
    void SetReplaceAll();
    void updatePartList(const std::vector<std::string>& newIds, const std::vector<std::string>& heldIds);

private:
    explicit SynDataResult(bool open) : m_open(open) {}

    bool m_open;
    bool m_replaceAll = false;
    std::string m_addId;
    std::string m_removeId;
    std::string m_updateId;
    std::vector<std::string> m_addIdList;
    std::vector<std::string> m_updateIdList;
};
