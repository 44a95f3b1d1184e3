#pragma once

#include "engine/base/Object.h"
#include "util/Numbers.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

/// Any value that passes between features, or between the client and its scripts: the argument of an event, the
/// arguments and results of a function. Made from the value itself, read back with As<T>().
///
/// Numbers keep their type, enumerations become numbers. Scene objects, components and assets are held by handle.
/// Shared records stay shared; other values are copied, and what can't be copied is only good during the call.
class ScriptValue
{
public:
    using List = std::vector<ScriptValue>;
    /// A function of either side. Arguments that are missing count as nothing.
    using Function = std::function<ScriptValue(const List&)>;

    /// A value of one of the client's classes.
    struct Record
    {
        std::shared_ptr<void> data;
        const ClassInfo* type = nullptr;
        bool readOnly = false;
    };

    using Value = std::variant<std::monostate, bool, int32_t, uint32_t, int64_t, uint64_t, float, double, std::string,
                               engine::Ref<engine::Object>, Record, List, Function>;

    ScriptValue();
    ScriptValue(std::nullptr_t) : ScriptValue() {}
    explicit ScriptValue(Record record);
    ScriptValue(const ScriptValue& other);
    ScriptValue(ScriptValue&& other) noexcept;
    ScriptValue& operator=(const ScriptValue& other);
    ScriptValue& operator=(ScriptValue&& other) noexcept;
    ~ScriptValue();
    template <class T>
    requires(!std::is_same_v<std::remove_cvref_t<T>, ScriptValue>) ScriptValue(const T& value) : ScriptValue()
    {
        Set(value);
    }

    /// What it holds, for whoever turns it into another language's value.
    const Value& Held() const { return m_value; }
    bool IsNothing() const { return m_value.index() == 0; }

    /// The value as a T, or the zero of T when it is no T. Numbers convert to each other, records to their bases.
    template <class T>
    T As() const
    {
        T result{};
        Get(result);
        return result;
    }

    /// Whether it is a T. Nothing is also an absent handle, pointer or function.
    template <class T>
    bool Is() const
    {
        T result{};
        return Get(result);
    }

    /// Both in one: false when it is no T, and out is what As would give.
    template <class T>
    bool Get(T& out) const;
    template <class T>
    bool Get(engine::Ref<T>& out) const;
    template <class T>
    bool Get(std::shared_ptr<T>& out) const;
    template <class T>
    bool Get(std::vector<T>& out) const;
    template <class T>
    bool Get(std::optional<T>& out) const;
    /// From a list; what it lacks is zero.
    template <class... T>
    bool Get(std::tuple<T...>& out) const;
    template <class R, class... Args>
    bool Get(std::function<R(Args...)>& out) const;

private:
    struct Number
    {
        bool isReal;
        double real;
        int64_t integer;
    };
    std::optional<Number> HeldNumber() const;

    /// Takes one of the types of Value. Compiled once: a variant's own functions are dear in every file.
    template <class T>
    void Hold(T value);

    template <class T>
    void Set(const T& value);
    template <class T>
    void Set(const engine::Ref<T>& value);
    template <class T>
    void Set(const std::shared_ptr<T>& value);
    template <class T>
    void Set(const std::vector<T>& value);
    template <class T>
    void Set(const std::optional<T>& value);
    template <class... T>
    void Set(const std::tuple<T...>& value);
    template <class R, class... Args>
    void Set(const std::function<R(Args...)>& value);

    template <class T>
    T* FindRecord() const;

    Value m_value;
};

#include "core/ScriptValue.inl"
