#pragma once

#include "tables/TableLoader.h"
#include "util/Numbers.h"
#include "util/RecordFields.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// A table read from the packaged table files. The row class derives from this and describes its file:
///
///     struct HeroStoryCfg : GeneratedTable<HeroStoryCfg, int32_t>
///     {
///         static constexpr TableInfo Info{.path = "Assets/Config/role/HeroStoryCfg.csv", .capacity = 39, .key = "ID"};
///         int32_t ID = 0;
///         std::string title;
///         std::string descStr;
///     };
///     RECORD_FIELDS(HeroStoryCfg, ID, title, descStr)
///
/// Keys are texts, integers or enumeration values. The first look-up of any kind reads the file. A row class may add:
///  - void WhenConstructed(), or with a const std::shared_ptr<const Row>& argument that is the row itself: called once
///    all columns are read; a row that throws there is refused;
///  - static void BeforeLoad(): called before the rows of a load are made;
///  - struct Index with a constructor from const TableRows<Row>&: built after each load, dropped with the rows, and
///    reached through LoadedIndex().
template <class Row, class Key = std::string>
class GeneratedTable
{
public:
    using Rows = TableRows<Row>;
    using Pointer = std::shared_ptr<const Row>;
    using KeyFilter = std::function<bool(const Key&)>;
    using RowFilter = std::function<bool(const Row&)>;

    /// The row of a key, or nothing.
    static Pointer GetByKey(const Key& key) { return Rows(Table().Get()->rows).Find(key); }
    /// All rows, in the order of the file.
    static Rows Values() { return Rows(Table().Get()->rows); }
    static std::vector<Key> Keys()
    {
        std::vector<Key> keys;
        for (const auto& [key, row] : Get([](const Key&, const Row&) { return true; }))
        {
            keys.push_back(key);
        }
        return keys;
    }
    /// The keys and rows that match, in the order of the file.
    static std::vector<std::pair<Key, Pointer>> Get(const std::function<bool(const Key&, const Row&)>& matches)
    {
        std::vector<std::pair<Key, Pointer>> found;
        const Rows rows = Values();
        for (size_t i = 0; matches && i < rows.size(); ++i)
        {
            const Key key = KeyFrom(rows.KeyAt(i));
            if (matches(key, *rows[i]))
            {
                found.emplace_back(key, rows[i]);
            }
        }
        return found;
    }

    /// Loads the table, if it is not loaded, from its file or from the given text.
    static void Load() { Table().Get(); }
    static void Load(std::string_view text) { Table().Load(text); }
    /// Loads on a worker thread, then calls the action on the main thread.
    static void LoadAsyn(std::function<void()> onFinished) { Table().LoadAsyn(std::move(onFinished)); }
    /// Forgets the rows until the next look-up; returns them, or no table when it was not loaded.
    static Rows UnLoad() { return Rows(Table().UnLoad()); }

    /// Reads the file, or the given text, without touching the loaded table.
    static Rows Create() { return Rows(Table().Create()); }
    static Rows Create(std::string_view text) { return Rows(Table().Create(text)); }
    /// The same for the rows that pass both filters; one may be left out. Without any there is no table.
    static Rows CreateByFilter(const KeyFilter& keyFilter, const RowFilter& rowFilter)
    {
        if (!keyFilter && !rowFilter)
        {
            return {};
        }
        TableLoader::KeyFilter byKey;
        TableLoader::RowFilter byRow;
        if (keyFilter)
        {
            byKey = [&](std::string_view key) { return keyFilter(KeyFrom(key)); };
        }
        if (rowFilter)
        {
            byRow = [&](const void* row) { return rowFilter(*static_cast<const Row*>(row)); };
        }
        return Rows(Table().Create(byKey, byRow));
    }
    /// Calls the action with each record of the table's file.
    static void CreateByMeta(const RecordAction& action) { TableLoader::ReadFile(Table().Path(), action); }

    /// The names of all columns, in the order of the file.
    static std::vector<std::string> Headers() { return Table().Headers(); }

    /// A column's value by its name in any letter case; false, and an empty value, when there is none of that type.
    template <class T>
    bool GetByFieldName(std::string_view name, T& value) const
    {
        const void* row = static_cast<const Row*>(this);
        const RecordField* field = Table().FieldOf(name);
        const T* found = field ? field->template As<T>(row) : nullptr;
        value = found ? *found : T();
        return found != nullptr;
    }

    /// The table's part that knows no row type.
    static TableLoader& Table()
    {
        static TableLoader table(
            {Row::Info, RecordTypeOf<Row>(), KeyKind(), KeyNames(), &RunBeforeLoad, &RunWhenConstructed, &MakeIndex});
        return table;
    }

protected:
    /// The Index of the row class over the loaded rows; loads the table first.
    static auto LoadedIndex() { return std::static_pointer_cast<const typename Row::Index>(Table().Get()->index); }

private:
    static Key KeyFrom(std::string_view text)
    {
        if constexpr (std::is_same_v<Key, std::string>)
        {
            return std::string(text);
        }
        else
        {
            return static_cast<Key>(ParseInt(text));
        }
    }
    static constexpr TableLoader::KeyKind KeyKind()
    {
        return std::is_enum_v<Key>                ? TableLoader::KeyKind::Enum
               : std::is_same_v<Key, std::string> ? TableLoader::KeyKind::Text
                                                  : TableLoader::KeyKind::Integer;
    }
    static const EnumNames* KeyNames()
    {
        if constexpr (std::is_enum_v<Key>)
        {
            return &EnumNamesOf<Key>();
        }
        else
        {
            return nullptr;
        }
    }
    static void RunBeforeLoad()
    {
        if constexpr (requires { Row::BeforeLoad(); })
        {
            Row::BeforeLoad();
        }
    }
    static void RunWhenConstructed(const std::shared_ptr<void>& row)
    {
        const auto typed = std::static_pointer_cast<Row>(row);
        if constexpr (requires { typed->WhenConstructed(Pointer(typed)); })
        {
            typed->WhenConstructed(Pointer(typed));
        }
        else if constexpr (requires { typed->WhenConstructed(); })
        {
            typed->WhenConstructed();
        }
    }
    static std::shared_ptr<const void> MakeIndex(const std::shared_ptr<const RowTable>& rows)
    {
        if constexpr (requires { typename Row::Index; })
        {
            return std::make_shared<const typename Row::Index>(Rows(rows));
        }
        else
        {
            return nullptr;
        }
    }
};
