#pragma once

#include "engine/scene/Collider.h"

#include <map>
#include <utility>
#include <vector>

namespace engine
{

/// Tells components which colliders touch theirs. A collider's whole way since the last check counts, so that nothing
/// is jumped over at any frame rate.
class Contacts
{
public:
    static Contacts& The();

    /// Step 7 of a frame.
    void Check();

private:
    struct Moving
    {
        Collider* collider;
        WorldBox box;
        Vec3 edges[3]; // directions of the box's edges, also of those without length
        Vec3 way;      // since the last check
        Vec3 low;      // bounds of the box on its way
        Vec3 high;
    };
    struct Pair
    {
        Ref<Collider> a;
        Ref<Collider> b;
    };
    /// By when they began to run, not by when they were made: a pool hands out its copies in changing order.
    using Pairs = std::map<std::pair<uint64_t, uint64_t>, Pair>;

    std::vector<Moving> TakeWays();
    /// Someone on the collider's object wants to hear of contacts.
    static bool Listens(const Moving& moving) { return moving.collider->Owner()->m_triggerListeners > 0; }
    static bool MayTouch(const Moving& a, const Moving& b);
    /// Anywhere on their ways, or only where they are now.
    static bool Touch(const Moving& a, const Moving& b, bool onlyNow);
    static void Tell(const Pair& pair, void (Component::*call)(Collider&), const char* name);

    int64_t m_check = 1;
    Pairs m_touching;
};

} // namespace engine
