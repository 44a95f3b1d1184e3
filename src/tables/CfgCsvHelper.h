#pragma once

#include "tables/TableRows.h"
#include "util/RecordFields.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

/// Reads table files for the helper tables: the header's names from column 2 on say which field of the row each column
/// fills. Text that the server has pushed for a file goes before the packaged one, and a table read from pushed text is
/// refreshed in place when newer text arrives. Main thread only.
class CfgCsvHelper
{
public:
    using Action = std::function<void()>;
    using LineMap = std::unordered_map<std::string, std::string>;

    /// Rows by column 0. No table when there is no such file. The action runs after each refresh, not now.
    template <class Row>
    static TableRows<Row> load(const std::string& cfgfilename, Action callBack = {})
    {
        return TableRows<Row>(Load(RecordTypeOf<Row>(), cfgfilename, {}, KeyKind::Text, std::move(callBack)));
    }
    /// Rows by one of their fields, a text or, with Key int32_t, a 32-bit integer.
    template <class Row, class Key = std::string>
    static TableRows<Row> load(const std::string& cfgfilename, const std::string& keyFieldName, Action callBack = {})
    {
        return TableRows<Row>(Load(RecordTypeOf<Row>(), cfgfilename, keyFieldName, KindOf<Key>(), std::move(callBack)));
    }
    /// The same as a copy that no push refreshes; empty when there is no such file.
    template <class Row, class Key = std::string>
    static TableRows<Row> loadHashtable(const std::string& cfgfilename, const std::string& keyFieldName)
    {
        return TableRows<Row>(Copy(Load(RecordTypeOf<Row>(), cfgfilename, keyFieldName, KindOf<Key>(), {})));
    }
    /// All rows by column 0, as a list of their own.
    template <class Row>
    static std::vector<std::shared_ptr<const Row>> loadList(const std::string& cfgfilename)
    {
        return load<Row>(cfgfilename).ToList();
    }
    /// Rows by column 0, which must hold an integer; always from the packaged file.
    template <class Row>
    static TableRows<Row> loadIntKeyCsv(const std::string& cfgfilename)
    {
        return TableRows<Row>(LoadByInteger(RecordTypeOf<Row>(), cfgfilename));
    }

    /// The whole text of a file; empty when there is none.
    static std::string GetTheWholeCsv(const std::string& cfgfilename);
    /// Every line by its text before the first comma, the first line by "key".
    static std::shared_ptr<const LineMap> loadAllData(const std::string& cfgfilename);

    enum class KeyKind : int32_t
    {
        Text,
        Integer,
    };
    /// For code that knows no row type.
    static std::shared_ptr<RowTable> Load(const RecordType& row, const std::string& cfgfilename,
                                          const std::string& keyFieldName, KeyKind keyKind, Action callBack);

private:
    template <class Key>
    static constexpr KeyKind KindOf()
    {
        static_assert(std::is_same_v<Key, std::string> || std::is_same_v<Key, int32_t>);
        return std::is_same_v<Key, std::string> ? KeyKind::Text : KeyKind::Integer;
    }
    static std::shared_ptr<RowTable> LoadByInteger(const RecordType& row, const std::string& cfgfilename);
    static std::shared_ptr<RowTable> Copy(const std::shared_ptr<RowTable>& table);
};
