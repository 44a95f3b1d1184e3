#pragma once

#include "tables/CfgCsvHelper.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// The base of the hand-written tables: T is the helper itself, U its row. There is one of each, loaded at its first
/// use:
///
///     class ItemSortHelper : public ICfgHelper<ItemSortHelper, ItemSort>
///     {
///         void ReLoad() override { LoadByPath(ConfigMgr::instance().m_ItemSort); }
///     };
///
/// and then ItemSortHelper::instance().GetCfg("12"). Main thread only.
template <class T, class U>
class ICfgHelper
{
public:
    using Pointer = std::shared_ptr<const U>;

    static T& instance()
    {
        static T* instance = nullptr;
        if (!instance)
        {
            instance = new T; // lives as long as the process
            static_cast<ICfgHelper*>(instance)->ReLoad();
        }
        return *instance;
    }
    virtual ~ICfgHelper() = default;

    /// The row of a key, or nothing.
    Pointer GetCfg(std::string_view key) const { return key.empty() ? nullptr : m_rows.Find(key); }
    /// All rows, in the order of the file, as a list of the caller's own.
    std::vector<Pointer> GetAllCfg() const { return m_rows.ToList(); }
    std::vector<std::string> GetAllKey() const
    {
        std::vector<std::string> keys;
        for (size_t i = 0; i < m_rows.size(); ++i)
        {
            keys.push_back(m_rows.KeyAt(i));
        }
        return keys;
    }
    bool ContainsKey(std::string_view key) const { return m_rows.Find(key) != nullptr; }

    /// Loads the helper's files; called once, at the first use.
    virtual void ReLoad() {}

protected:
    /// Takes the file's rows, by column 0. The action runs whenever the server replaces them, not now.
    void LoadByPath(const std::string& cfgfilename, CfgCsvHelper::Action callBack = {})
    {
        m_rows = CfgCsvHelper::load<U>(cfgfilename, std::move(callBack));
    }

private:
    TableRows<U> m_rows;
};
