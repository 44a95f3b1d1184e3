#include "core/PSingleton.h"

#include <utility>

template <class Pool>
void SingletonPool<Pool>::Instances::Clean()
{
    // First all are forgotten, so that one that asks for another at its end doesn't find it half destroyed.
    std::vector<Instance> dropped = std::exchange(all, {});
    for (const Instance& instance : dropped)
    {
        instance.forget();
    }
    while (!dropped.empty())
    {
        dropped.pop_back();
    }
}

template <class Pool>
typename SingletonPool<Pool>::Instances& SingletonPool<Pool>::TheInstances()
{
    static Instances* instances = new Instances;
    return *instances;
}

template class SingletonPool<DefaultSingletonPool>;
template class SingletonPool<BattleSingletonPool>;
