#pragma once

#include "functional/EventStream.h"

namespace FRP
{

/// For a stream that goes on from login to login: the end of each game closes it, and this puts a new one in its place.
template <class T>
EventStream<T>& KeepOpen(EventStream<T>& stream)
{
    if (!stream.isOpen())
    {
        stream = EventStream<T>();
    }
    return stream;
}

} // namespace FRP
