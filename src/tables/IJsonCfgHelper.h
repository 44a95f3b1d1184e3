#pragma once

#include "util/JsonRecord.h"

#include <stdexcept>
#include <string>
#include <string_view>
#include <tsl/ordered_map.h>
#include <vector>

/// The base of tables that are handed over as a JSON object with a member for each row: T is the helper itself, U its
/// row. Main thread only.
template <class T, class U>
class IJsonCfgHelper
{
public:
    using Pointer = std::shared_ptr<const U>;

    static T& Instance()
    {
        static T* instance = new T; // lives as long as the process
        return *instance;
    }
    virtual ~IJsonCfgHelper() = default;

    /// Takes the rows over; those of other names stay. Throws at a row that does not convert, with the ones before it
    /// taken.
    void ReLoad(const Json::Object& rows)
    {
        for (const auto& [name, value] : rows)
        {
            const std::shared_ptr<U> row = value.is_object() ? JsonUtil::ToObject<U>(value.as_object()) : nullptr;
            if (!row)
            {
                throw std::invalid_argument("no row: " + std::string(name));
            }
            m_rows[std::string(name)] = row;
        }
        Init();
    }
    Pointer GetCfg(const std::string& key) const
    {
        const auto found = m_rows.find(key);
        return found != m_rows.end() ? found->second : nullptr;
    }
    std::vector<Pointer> GetAllCfg() const
    {
        std::vector<Pointer> rows;
        for (const auto& [key, row] : m_rows)
        {
            rows.push_back(row);
        }
        return rows;
    }
    bool Contains(const std::string& key) const { return m_rows.contains(key); }

    /// Called after each ReLoad.
    virtual void Init() {}

private:
    tsl::ordered_map<std::string, Pointer> m_rows;
};
