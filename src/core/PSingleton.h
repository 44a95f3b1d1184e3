#pragma once

#include <memory>
#include <vector>

/// Shared instances that are made when first asked for and forgotten together; the next to ask gets a new one.
/// Instances of any class will do, so static classes keep what belongs to the player in a struct here.
template <class Pool>
class SingletonPool
{
public:
    /// The pool's instance of T. Don't keep it: the pool may be emptied at any time.
    template <class T>
    static T& Get();

    /// Forgets all instances; they end in the next frame.
    static void Clean() { TheInstances().Clean(); }

private:
    struct Instances
    {
        struct Instance
        {
            std::shared_ptr<void> object;
            void (*forget)();
        };
        std::vector<Instance> all;
        void Clean();
    };
    static Instances& TheInstances();

    template <class T>
    static inline T* s_instance = nullptr;
};

/// Emptied at logout.
struct DefaultSingletonPool : SingletonPool<DefaultSingletonPool>
{
};
/// Emptied at the end of a battle.
struct BattleSingletonPool : SingletonPool<BattleSingletonPool>
{
};

/// Base of a class with one instance that lives until logout: class RoleMgr : public PSingleton<RoleMgr>
template <class T>
class PSingleton
{
public:
    static T& Instance() { return DefaultSingletonPool::Get<T>(); }
};

/// The same; what was a component that sits on no object needs nothing of one.
template <class T>
using PSingletonComponent = PSingleton<T>;

/// Base of a class with one instance that lives until the battle ends.
template <class T>
class Battle_PSingleton
{
public:
    static T& Instance() { return BattleSingletonPool::Get<T>(); }
};

/// Base of a class with one instance for the whole process.
template <class T>
class Singleton
{
public:
    static T& Instance()
    {
        static T* instance = new T; // never destroyed, since others may ask for it to the very end
        return *instance;
    }
};

extern template class SingletonPool<DefaultSingletonPool>;
extern template class SingletonPool<BattleSingletonPool>;

template <class Pool>
template <class T>
T& SingletonPool<Pool>::Get()
{
    if (!s_instance<T>)
    {
        const auto instance = std::make_shared<T>();
        s_instance<T> = instance.get();
        TheInstances().all.push_back({instance, [] { s_instance<T> = nullptr; }});
    }
    return *s_instance<T>;
}
