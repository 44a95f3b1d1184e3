#pragma once

#include "util/EnumNames.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

/// The catalogue of a record's fields. RECORD_FIELDS lists them once:
///
///     struct ItemSortCfg
///     {
///         std::string id;
///         int32_t order = 0;
///         std::vector<std::shared_ptr<ItemPart>> parts;
///     };
///     RECORD_FIELDS(ItemSortCfg, id, order, parts)
///
/// and RecordTypeOf<ItemSortCfg>() then gives name, type and place of each to code that knows no record type: table
/// loaders, JSON, copying and summing, the digest, scripts.

class RecordType;

enum class FieldKind : int32_t
{
    Bool,
    Int8,
    UInt8,
    Int16,
    UInt16,
    Int32,
    UInt32,
    Int64,
    UInt64,
    Float,
    Double,
    Enum,
    Text,   // std::string
    List,   // a ListType
    Map,    // a MapType
    Record, // a RecordFieldType
    Other,  // can be copied, and nothing else
};

/// How values of one C++ type are handled by code that does not know the type. There is one object per type, so two
/// fields have the same type if their FieldType addresses are equal.
///
/// A field is either the value itself or may be without one: std::optional<V> (an absent text) and std::shared_ptr<V>
/// (a nested record) have the kind of V. Whoever reads a field asks Value() first.
class FieldType
{
public:
    explicit FieldType(FieldKind kind) : m_kind(kind) {}
    virtual ~FieldType() = default;

    FieldKind Kind() const { return m_kind; }
    /// The value in a field; nothing when it is absent.
    virtual const void* Value(const void* field) const = 0;
    /// The value in a field, to be written; made first when it is absent.
    virtual void* MakeValue(void* field) const = 0;
    /// Back to 0, empty or absent.
    virtual void Clear(void* field) const = 0;
    /// Plain C++ assignment from a field of the same type: pointers are shared. False for types that cannot be copied.
    virtual bool Assign(void* to, const void* from) const = 0;
    /// A new empty field of this type.
    virtual std::shared_ptr<void> New() const = 0;

    /// 32-bit and 64-bit signed integers and reals: what sums and attribute sheets work on.
    bool IsNumeric() const;
    /// Numbers of any width, flags, enumerations and texts: what one table cell or JSON text can give.
    bool IsSimple() const { return m_kind <= FieldKind::Text; }

private:
    FieldKind m_kind;
};

/// Kind Enum. Values are 32-bit.
class EnumType : public FieldType
{
public:
    explicit EnumType(const EnumNames* names) : FieldType(FieldKind::Enum), m_names(names) {}
    /// Nothing for an enumeration without ENUM_NAMES.
    const EnumNames* Names() const { return m_names; }

private:
    const EnumNames* m_names;
};

/// Kind List: std::vector. Pointers are to the list itself, as Value() and MakeValue() give it.
class ListType : public FieldType
{
public:
    ListType() : FieldType(FieldKind::List) {}
    virtual const FieldType& Element() const = 0;
    virtual size_t Size(const void* list) const = 0;
    virtual const void* At(const void* list, size_t index) const = 0;
    /// Adds an empty element and returns it to be filled; it moves with the next one added.
    virtual void* Append(void* list) const = 0;
};

/// Kind Map: any standard-like map, insertion-ordered ones included.
class MapType : public FieldType
{
public:
    MapType() : FieldType(FieldKind::Map) {}
    virtual const FieldType& Key() const = 0;
    virtual const FieldType& Mapped() const = 0;
    virtual size_t Size(const void* map) const = 0;
    virtual void Each(const void* map, const std::function<void(const void* key, const void* mapped)>& visit) const = 0;
    /// Adds an entry with an empty value and returns that value; nothing when the key is there already.
    virtual void* Insert(void* map, const void* key) const = 0;
};

/// A class of C++, for code that keeps objects without knowing their class.
struct ClassInfo
{
    const std::type_info* type;
    void (*throwPointer)(void* object, bool readOnly); // only a catch clause knows the base classes of a type
    const RecordType& (*fields)();                     // none for a class without RECORD_FIELDS
};

/// Kind Record: a nested record with a field list of its own.
class RecordFieldType : public FieldType
{
public:
    RecordFieldType() : FieldType(FieldKind::Record) {}
    virtual const RecordType& Record() const = 0;
    virtual const ClassInfo& Class() const = 0;
};

template <class T>
const FieldType& FieldTypeOf();

struct RecordField
{
    std::string name;
    const FieldType* type;
    size_t offset;

    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
    void* In(void* record) const { return static_cast<char*>(record) + offset; }

    /// The field of a record as a T; nothing when it has another type.
    template <class T>
    const T* As(const void* record) const
    {
        return type == &FieldTypeOf<T>() ? static_cast<const T*>(In(record)) : nullptr;
    }
};

/// Address and type of a field in a sample record; made by RECORD_FIELDS.
struct FieldPlace
{
    template <class T>
    FieldPlace(const T& field) : address(std::addressof(field)), type(&FieldTypeOf<T>)
    {
    }
    const void* address;
    const FieldType& (*type)();
};

/// The fields of one record type.
class RecordType
{
public:
    using Maker = std::shared_ptr<void> (*)();

    RecordType(std::string_view name, Maker make, std::string_view fieldNames, const std::vector<FieldPlace>& places,
               const void* sample, size_t size, const RecordType* base = nullptr, const void* baseInSample = nullptr);

    /// The type's name without namespace or class.
    const std::string& Name() const { return m_name; }
    /// In the order of the list; those of a base come first.
    const std::vector<RecordField>& Fields() const { return m_fields; }
    /// The field of exactly this name.
    const RecordField* Find(std::string_view name) const;
    /// The first field of this name in any letter case.
    const RecordField* FindAnyCase(std::string_view name) const;
    /// A new record with its initial values.
    std::shared_ptr<void> New() const { return m_make(); }

private:
    std::string m_name;
    Maker m_make;
    std::vector<RecordField> m_fields;
    NameIndex m_byName;
};

/// Lists the fields of a record once, after the record and in its namespace; also for records nested in a class:
/// RECORD_FIELDS(Outer::Row, ...). Records can be made without arguments. A trailing underscore, which keeps a field
/// clear of a keyword (default_), is not part of its name. Fields of a base class can be listed like own ones.
#define RECORD_FIELDS(Type, ...)                                                                                       \
    inline const ::RecordType& RecordTypeFor(const Type*)                                                              \
    {                                                                                                                  \
        RECORD_FIELD_LIST_(Type, __VA_ARGS__)                                                                          \
        static const ::RecordType recordType_(#Type, &::MakeRecord<Type>, #__VA_ARGS__, sample_.FieldPlaces_(),        \
                                              static_cast<const Type*>(&sample_), sizeof(Type));                       \
        return recordType_;                                                                                            \
    }

/// The same for a record whose base has a list of its own: that list's fields come first.
#define RECORD_FIELDS_AND_BASE(Type, Base, ...)                                                                        \
    inline const ::RecordType& RecordTypeFor(const Type*)                                                              \
    {                                                                                                                  \
        RECORD_FIELD_LIST_(Type, __VA_ARGS__)                                                                          \
        static const ::RecordType recordType_(#Type, &::MakeRecord<Type>, #__VA_ARGS__, sample_.FieldPlaces_(),        \
                                              static_cast<const Type*>(&sample_), sizeof(Type),                        \
                                              &::RecordTypeOf<Base>(), static_cast<const Base*>(&sample_));            \
        return recordType_;                                                                                            \
    }

// Inside a class derived from the record the bare field names mean the fields, so one brace list of any length does.
#define RECORD_FIELD_LIST_(Type, ...)                                                                                  \
    struct Sample_ : Type                                                                                              \
    {                                                                                                                  \
        std::vector<::FieldPlace> FieldPlaces_() const { return {__VA_ARGS__}; }                                       \
    };                                                                                                                 \
    const Sample_ sample_{};

template <class T>
concept Record = requires(const T* record)
{
    RecordTypeFor(record);
};

/// Converts to a pointer to T, and to none of its bases.
template <class T>
struct ExactPointer
{
    template <std::same_as<T> U>
    operator const U*() const;
};

/// A record with a list of its own, not just that of a base.
template <class T>
concept ListedRecord = requires(ExactPointer<T> record)
{
    RecordTypeFor(record);
};

template <Record T>
const RecordType& RecordTypeOf()
{
    return RecordTypeFor(static_cast<const T*>(nullptr));
}

template <class T>
const ClassInfo& ClassInfoOf();

template <class T>
std::shared_ptr<void> MakeRecord()
{
    return std::make_shared<T>();
}

/// Reading and writing a simple value, as FieldType::Value() and MakeValue() give it. Numbers convert to each other:
/// into integers by truncation, held at the ends of the range. Texts read as 0 and are not written.
double RealOf(const FieldType& type, const void* value);
int64_t IntegerOf(const FieldType& type, const void* value);
void SetReal(const FieldType& type, void* value, double number);
void SetInteger(const FieldType& type, void* value, int64_t number);

/// Reads a simple value from its text: numbers in decimal, true and false in any letter case, enumerations by number,
/// texts as they are. A text that does not convert leaves 0 or false and gives false.
bool SetText(const FieldType& type, void* value, std::string_view text);
/// The text of a simple value: numbers in decimal, "True" and "False", enumerations as numbers.
std::string TextOf(const FieldType& type, const void* value);

#include "util/RecordFields.inl"
