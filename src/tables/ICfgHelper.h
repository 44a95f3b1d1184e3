#pragma once

#include "tables/CfgCsvHelper.h"
#include "tables/IndexedTable.h"
#include "tables/TableText.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// The base of the hand-written tables: T is the helper itself, U its row. There is one of each, loaded at its first
/// use and again for each edition of the tables:
///
///     class ItemSortHelper : public ICfgHelper<ItemSortHelper, ItemSort>
///     {
///         void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ItemSort); }
///     };
///
/// and then ItemSortHelper::Instance().GetCfg("12"). The largest tables (IndexedTable::All) call LoadIndexed instead:
/// their rows are read one by one. Main thread only.
template <class T, class U>
class ICfgHelper
{
public:
    using Pointer = std::shared_ptr<const U>;

    static T& Instance()
    {
        static T* const instance = new T; // lives as long as the process
        static_cast<ICfgHelper*>(instance)->Update();
        return *instance;
    }
    virtual ~ICfgHelper() = default;

    /// The row of a key, or nothing.
    Pointer GetCfg(std::string_view key) const
    {
        if (m_indexed)
        {
            return std::static_pointer_cast<const U>(m_indexed->Find(std::string(key)));
        }
        return key.empty() ? nullptr : m_rows.Find(key);
    }
    /// All rows, in the order of the file, as a list of the caller's own. An indexed table lists neither rows nor keys.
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
    bool ContainsKey(std::string_view key) const
    {
        return m_indexed ? m_indexed->Has(std::string(key)) : m_rows.Find(key) != nullptr;
    }

    /// Loads the helper's files.
    virtual void ReLoad() {}

protected:
    /// Takes the file's rows, by column 0; those of before stay when it can't be read. The action runs whenever the
    /// server replaces them, not now.
    void LoadByPath(const std::string& cfgfilename, CfgCsvHelper::Action callBack = {})
    {
        if (auto rows = CfgCsvHelper::load<U>(cfgfilename, std::move(callBack)))
        {
            m_rows = std::move(rows);
        }
    }

    /// Has the rows read one by one, when they are asked for.
    void LoadIndexed(const std::string& cfgfilename)
    {
        m_indexed = std::make_unique<IndexedRows>(RecordTypeOf<U>(), cfgfilename);
    }

private:
    void Update()
    {
        if (m_edition != TableText::Edition())
        {
            m_edition = TableText::Edition();
            m_rows = {};
            m_indexed.reset();
            ReLoad();
        }
    }

    int32_t m_edition = 0;
    TableRows<U> m_rows;
    std::unique_ptr<IndexedRows> m_indexed;
};
