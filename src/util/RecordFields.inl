// How RecordFields.h finds the FieldType of a C++ type.

namespace RecordFieldsDetail
{

template <class T>
void ThrowPointer(void* object, bool readOnly)
{
    if (readOnly)
    {
        throw static_cast<const T*>(object);
    }
    throw static_cast<T*>(object);
}

template <class T>
constexpr auto FieldsGetter() -> const RecordType& (*)()
{
    if constexpr (ListedRecord<T>)
    {
        return &RecordTypeOf<T>;
    }
    else
    {
        return nullptr;
    }
}

/// A field of type T and the value in it.
template <class T>
struct Holder
{
    using Value = T;
    static const Value* Get(const T& field) { return &field; }
    static Value* Make(T& field) { return &field; }
};

template <class V>
struct Holder<std::optional<V>>
{
    using Value = V;
    static const Value* Get(const std::optional<V>& field) { return field ? &*field : nullptr; }
    static Value* Make(std::optional<V>& field) { return field ? &*field : &field.emplace(); }
};

template <class V>
requires(!std::is_const_v<V> && Record<V>) struct Holder<std::shared_ptr<V>>
{
    using Value = V;
    static const Value* Get(const std::shared_ptr<V>& field) { return field.get(); }
    static Value* Make(std::shared_ptr<V>& field)
    {
        if (!field)
        {
            field = std::make_shared<V>();
        }
        return field.get();
    }
};

template <class V>
constexpr FieldKind SimpleKind()
{
    if constexpr (std::is_same_v<V, bool>)
    {
        return FieldKind::Bool;
    }
    else if constexpr (std::is_integral_v<V>)
    {
        constexpr bool Signed = std::is_signed_v<V>;
        switch (sizeof(V))
        {
        case 1:
            return Signed ? FieldKind::Int8 : FieldKind::UInt8;
        case 2:
            return Signed ? FieldKind::Int16 : FieldKind::UInt16;
        case 4:
            return Signed ? FieldKind::Int32 : FieldKind::UInt32;
        default:
            return Signed ? FieldKind::Int64 : FieldKind::UInt64;
        }
    }
    else if constexpr (std::is_same_v<V, float>)
    {
        return FieldKind::Float;
    }
    else if constexpr (std::is_same_v<V, double>)
    {
        return FieldKind::Double;
    }
    else if constexpr (std::is_same_v<V, std::string>)
    {
        return FieldKind::Text;
    }
    else
    {
        return FieldKind::Other;
    }
}

template <class V>
struct SimpleOps : FieldType
{
    SimpleOps() : FieldType(SimpleKind<V>()) {}
};

template <class V>
struct EnumOps : EnumType
{
    static_assert(sizeof(V) == sizeof(int32_t), "enumerations have a fixed 32-bit base");
    static const EnumNames* FindNames()
    {
        if constexpr (NamedEnum<V>)
        {
            return &EnumNamesOf<V>();
        }
        else
        {
            return nullptr;
        }
    }
    EnumOps() : EnumType(FindNames()) {}
};

template <class V>
struct ListOps : ListType
{
    using Item = typename V::value_type;
    const FieldType& Element() const override { return FieldTypeOf<Item>(); }
    size_t Size(const void* list) const override { return static_cast<const V*>(list)->size(); }
    const void* At(const void* list, size_t index) const override { return &(*static_cast<const V*>(list))[index]; }
    void* Append(void* list) const override { return &static_cast<V*>(list)->emplace_back(); }
};

template <class V>
struct MapOps : MapType
{
    const FieldType& Key() const override { return FieldTypeOf<typename V::key_type>(); }
    const FieldType& Mapped() const override { return FieldTypeOf<typename V::mapped_type>(); }
    size_t Size(const void* map) const override { return static_cast<const V*>(map)->size(); }
    void Each(const void* map, const std::function<void(const void*, const void*)>& visit) const override
    {
        for (const auto& [key, mapped] : *static_cast<const V*>(map))
        {
            visit(&key, &mapped);
        }
    }
    void* Insert(void* map, const void* key) const override
    {
        auto result = static_cast<V*>(map)->try_emplace(*static_cast<const typename V::key_type*>(key));
        auto place = result.first;
        if (!result.second)
        {
            return nullptr;
        }
        if constexpr (requires { place.value(); }) // insertion-ordered maps give the value only so
        {
            return &place.value();
        }
        else
        {
            return &place->second;
        }
    }
};

template <class V>
struct RecordOps : RecordFieldType
{
    const RecordType& Record() const override { return RecordTypeOf<V>(); }
    const ClassInfo& Class() const override { return ClassInfoOf<V>(); }
};

template <class V>
concept MapLike = requires(V map, typename V::key_type key)
{
    typename V::mapped_type;
    map.try_emplace(key);
};

template <class V>
struct OpsFor
{
    using Type = SimpleOps<V>;
};
template <class V>
requires std::is_enum_v<V>
struct OpsFor<V>
{
    using Type = EnumOps<V>;
};
template <class V>
requires(!std::is_same_v<V, bool>) struct OpsFor<std::vector<V>>
{
    using Type = ListOps<std::vector<V>>;
};
template <MapLike V>
struct OpsFor<V>
{
    using Type = MapOps<V>;
};
template <Record V>
struct OpsFor<V>
{
    using Type = RecordOps<V>;
};

/// The full FieldType of T: what its value can do, and how the value sits in the field.
template <class T>
class TypeOf final : public OpsFor<typename Holder<T>::Value>::Type
{
public:
    const void* Value(const void* field) const override { return Holder<T>::Get(*static_cast<const T*>(field)); }
    void* MakeValue(void* field) const override { return Holder<T>::Make(*static_cast<T*>(field)); }
    void Clear(void* field) const override { *static_cast<T*>(field) = T(); }
    bool Assign(void* to, const void* from) const override
    {
        if constexpr (std::is_copy_assignable_v<T>)
        {
            *static_cast<T*>(to) = *static_cast<const T*>(from);
        }
        return std::is_copy_assignable_v<T>;
    }
    std::shared_ptr<void> New() const override { return std::make_shared<T>(); }
};

template <class T>
constexpr bool PointsToIncomplete = false;
template <class V>
constexpr bool PointsToIncomplete<std::shared_ptr<V>> = !requires
{
    sizeof(V);
};

} // namespace RecordFieldsDetail

template <class T>
const ClassInfo& ClassInfoOf()
{
    static constexpr ClassInfo info{&typeid(T), &RecordFieldsDetail::ThrowPointer<T>,
                                    RecordFieldsDetail::FieldsGetter<T>()};
    return info;
}

template <class T>
const FieldType& FieldTypeOf()
{
    static_assert(!RecordFieldsDetail::PointsToIncomplete<T>, "include the header of the record that the field holds");
    static const RecordFieldsDetail::TypeOf<T> type;
    return type;
}

// The common types are made once, in RecordFields.cpp.
extern template const FieldType& FieldTypeOf<bool>();
extern template const FieldType& FieldTypeOf<int32_t>();
extern template const FieldType& FieldTypeOf<int64_t>();
extern template const FieldType& FieldTypeOf<float>();
extern template const FieldType& FieldTypeOf<double>();
extern template const FieldType& FieldTypeOf<std::string>();
extern template const FieldType& FieldTypeOf<std::optional<std::string>>();
extern template const FieldType& FieldTypeOf<std::vector<int32_t>>();
extern template const FieldType& FieldTypeOf<std::vector<std::string>>();
