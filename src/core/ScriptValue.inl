// The conversions of ScriptValue.h.

namespace detail
{

/// Whether a function can be called with values made on the spot: it takes no reference to change or to borrow.
template <class... Args>
constexpr bool TakesValues = ((std::is_convertible_v<std::remove_cvref_t<Args>, Args> &&
                               std::is_default_constructible_v<std::remove_cvref_t<Args>>)&&...);

template <class R, class... Args, size_t... I>
ScriptValue CallWithList(const std::function<R(Args...)>& function, [[maybe_unused]] const ScriptValue::List& args,
                         std::index_sequence<I...>)
{
    const auto call = [&]() -> R
    { return function((I < args.size() ? args[I] : ScriptValue()).template As<std::remove_cvref_t<Args>>()...); };
    if constexpr (std::is_void_v<R>)
    {
        call();
        return {};
    }
    else
    {
        return call();
    }
}

} // namespace detail

template <class T>
void ScriptValue::Set(const T& value)
{
    if constexpr (std::is_same_v<T, bool> || std::is_floating_point_v<T>)
    {
        Hold<T>(value);
    }
    else if constexpr (std::is_enum_v<T>)
    {
        Set(static_cast<std::underlying_type_t<T>>(value));
    }
    else if constexpr (std::is_integral_v<T> && std::is_signed_v<T>)
    {
        Hold<std::conditional_t<sizeof(T) <= 4, int32_t, int64_t>>(value);
    }
    else if constexpr (std::is_integral_v<T>)
    {
        Hold<std::conditional_t<sizeof(T) <= 4, uint32_t, uint64_t>>(value);
    }
    else if constexpr (std::is_convertible_v<const T&, std::string_view>)
    {
        Hold(std::string(std::string_view(value)));
    }
    else if constexpr (std::is_pointer_v<T>)
    {
        using Pointed = std::remove_pointer_t<T>;
        static_assert(sizeof(Pointed) > 0, "include the header of this class");
        if constexpr (std::is_base_of_v<engine::Object, Pointed>)
        {
            Set(engine::Ref<engine::Object>(const_cast<std::remove_const_t<Pointed>*>(value)));
        }
        else if constexpr (requires { value->weak_from_this(); })
        {
            Set(value ? value->weak_from_this().lock() : nullptr);
        }
        else
        {
            Set(std::shared_ptr<Pointed>(std::shared_ptr<void>(), value));
        }
    }
    else if constexpr (std::is_base_of_v<engine::Object, T> || !std::is_copy_constructible_v<T>)
    {
        Set(&value);
    }
    else
    {
        Set(std::make_shared<T>(value));
    }
}

template <class T>
void ScriptValue::Set(const engine::Ref<T>& value)
{
    if (value)
    {
        Hold<engine::Ref<engine::Object>>(value);
    }
}

template <class T>
void ScriptValue::Set(const std::shared_ptr<T>& value)
{
    using Bare = std::remove_const_t<T>;
    if (value)
    {
        Hold(Record{std::const_pointer_cast<Bare>(value), &ClassInfoOf<Bare>(), std::is_const_v<T>});
    }
}

template <class T>
void ScriptValue::Set(const std::vector<T>& value)
{
    Hold(List(value.begin(), value.end()));
}

template <class T>
void ScriptValue::Set(const std::optional<T>& value)
{
    if (value)
    {
        Set(*value);
    }
}

template <class... T>
void ScriptValue::Set(const std::tuple<T...>& value)
{
    Hold(std::apply([](const T&... items) { return List{ScriptValue(items)...}; }, value));
}

template <class R, class... Args>
void ScriptValue::Set(const std::function<R(Args...)>& value)
{
    if (!value)
    {
        return;
    }
    if constexpr (std::is_same_v<std::function<R(Args...)>, Function>)
    {
        Hold<Function>(value);
    }
    else if constexpr (detail::TakesValues<Args...>)
    {
        Hold(Function([value](const List& args)
                      { return detail::CallWithList(value, args, std::index_sequence_for<Args...>()); }));
    }
    else
    {
        Set(std::make_shared<std::function<R(Args...)>>(value));
    }
}

template <class T>
bool ScriptValue::Get(T& out) const
{
    if constexpr (std::is_same_v<T, ScriptValue>)
    {
        out = *this;
        return true;
    }
    else if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, std::string>)
    {
        const T* held = std::get_if<T>(&m_value);
        if (held)
        {
            out = *held;
        }
        return held;
    }
    else if constexpr (std::is_enum_v<T>)
    {
        std::underlying_type_t<T> number{};
        const bool fits = Get(number);
        out = static_cast<T>(number);
        return fits;
    }
    else if constexpr (std::is_arithmetic_v<T>)
    {
        const std::optional<Number> number = HeldNumber();
        if (number)
        {
            if constexpr (std::is_integral_v<T>)
            {
                out = number->isReal ? ToInt<T>(number->real) : static_cast<T>(number->integer);
            }
            else
            {
                out = static_cast<T>(number->real);
            }
        }
        return number.has_value();
    }
    else if constexpr (std::is_pointer_v<T>)
    {
        using Pointed = std::remove_pointer_t<T>;
        out = nullptr;
        if constexpr (std::is_base_of_v<engine::Object, Pointed>)
        {
            if (const auto* object = std::get_if<engine::Ref<engine::Object>>(&m_value))
            {
                out = dynamic_cast<T>(object->Get());
                return out || !*object;
            }
        }
        else
        {
            out = FindRecord<Pointed>();
        }
        return out || IsNothing();
    }
    else
    {
        const T* record = FindRecord<const T>();
        if (record)
        {
            out = *record;
        }
        return record;
    }
}

template <class T>
bool ScriptValue::Get(engine::Ref<T>& out) const
{
    T* object = nullptr;
    const bool fits = Get(object);
    out = object;
    return fits;
}

template <class T>
bool ScriptValue::Get(std::shared_ptr<T>& out) const
{
    if (T* record = FindRecord<T>())
    {
        out = std::shared_ptr<T>(std::get<Record>(m_value).data, record);
        return true;
    }
    return IsNothing();
}

template <class T>
bool ScriptValue::Get(std::vector<T>& out) const
{
    const List* list = std::get_if<List>(&m_value);
    if (!list)
    {
        return false;
    }
    out.reserve(list->size());
    for (const ScriptValue& element : *list)
    {
        out.push_back(element.As<T>());
    }
    return true;
}

template <class T>
bool ScriptValue::Get(std::optional<T>& out) const
{
    if (!IsNothing() && !Get(out.emplace()))
    {
        out.reset();
        return false;
    }
    return true;
}

template <class... T>
bool ScriptValue::Get(std::tuple<T...>& out) const
{
    const List* list = std::get_if<List>(&m_value);
    if (!list)
    {
        return false;
    }
    size_t next = 0;
    const auto take = [&](auto& item) { return next >= list->size() || (*list)[next++].Get(item); };
    return std::apply([&](T&... items) { return (int(take(items)) & ...) != 0; }, out);
}

template <class R, class... Args>
bool ScriptValue::Get(std::function<R(Args...)>& out) const
{
    if (const Function* function = std::get_if<Function>(&m_value))
    {
        if constexpr (std::is_same_v<std::function<R(Args...)>, Function>)
        {
            out = *function;
        }
        else
        {
            out = [function = *function](Args... args) -> R
            {
                const ScriptValue result = function(List{ScriptValue(args)...});
                if constexpr (!std::is_void_v<R>)
                {
                    return result.As<R>();
                }
            };
        }
        return true;
    }
    if (const auto* record = FindRecord<const std::function<R(Args...)>>())
    {
        out = *record;
        return true;
    }
    return IsNothing();
}

template <class T>
T* ScriptValue::FindRecord() const
{
    const Record* record = std::get_if<Record>(&m_value);
    if (!record)
    {
        return nullptr;
    }
    if (*record->type->type == typeid(T))
    {
        return record->readOnly && !std::is_const_v<T> ? nullptr : static_cast<T*>(record->data.get());
    }
    try
    {
        record->type->throwPointer(record->data.get(), record->readOnly);
    }
    catch (T* base)
    {
        return base;
    }
    catch (...)
    {
    }
    return nullptr;
}
