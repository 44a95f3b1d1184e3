#include "core/PSingleton.h"

#include "engine/App.h"

#include <utility>

template <class Pool>
void SingletonPool<Pool>::Instances::Clean()
{
    std::vector<Instance> dropped = std::exchange(all, {});
    for (const Instance& instance : dropped)
    {
        instance.forget();
    }
    // They end in the next frame, the youngest first: the logout may come from inside one of them.
    engine::App::Post(
        [dropped = std::move(dropped)]() mutable
        {
            while (!dropped.empty())
            {
                dropped.pop_back();
            }
        });
}

template <class Pool>
typename SingletonPool<Pool>::Instances& SingletonPool<Pool>::TheInstances()
{
    static Instances* instances = new Instances;
    return *instances;
}

template class SingletonPool<DefaultSingletonPool>;
template class SingletonPool<BattleSingletonPool>;
