/*
 * Finds colliders that overlap, or passed through each other since the last check, and calls
 * components when a contact begins or ends. Check takes the running colliders with their ways,
 * sorts out pairs by bounds, then tests the rest on separating axes. The result is compared with
 * m_touching from the check before, and only the differences are told, partings first.
 */
#include "engine/scene/Contacts.h"

#include "engine/scene/World.h"

#include <algorithm>
#include <glm/geometric.hpp>

namespace engine
{

namespace
{

/// Half of the box's length along an axis.
float Reach(const WorldBox& box, Vec3 axis)
{
    // The axis must have unit length for this to be a distance. Halves of 2, 1 and 1 along x, y
    // and z give 1.2 + 0.8 + 0 = 2 on the axis (0.6, 0.8, 0).
    return std::abs(glm::dot(box.halves[0], axis)) + std::abs(glm::dot(box.halves[1], axis)) +
           std::abs(glm::dot(box.halves[2], axis));
}

/// At right angles to two of three directions.
Vec3 Side(const Vec3 (&directions)[3], int axis)
{
    return glm::cross(directions[(axis + 1) % 3], directions[(axis + 2) % 3]);
}

} // namespace

Contacts& Contacts::The()
{
    static Contacts* contacts = new Contacts;
    // Never deleted, so it can still be used while other statics are destroyed.
    return *contacts;
}

std::vector<Contacts::Moving> Contacts::TakeWays()
{
    std::vector<Moving> all;
    all.reserve(Collider::Running().size());
    for (Collider* collider : Collider::Running())
    {
        // A skipped collider keeps its old m_lastCheck and therefore counts as new when it runs
        // again.
        if (!collider->IsRunning())
        {
            continue;
        }
        const WorldBox box = collider->Box();
        // Only a collider seen in the check just before has a way. Otherwise its last centre is
        // out of date, and the sweep would hit everything between the two places.
        const bool isNew = std::exchange(collider->m_lastCheck, m_check) != m_check - 1;
        const Vec3 last = std::exchange(collider->m_lastCenter, box.center);
        const Vec3 way = isNew ? Vec3(0) : box.center - last;
        const Vec3 reach = glm::abs(box.halves[0]) + glm::abs(box.halves[1]) + glm::abs(box.halves[2]);
        Moving moving{collider, box, {}, way};
        // The centre minus the way is where the box was. Moving from x = 0 to 10 with a reach of 1
        // gives bounds from -1 to 11.
        moving.low = glm::min(box.center, box.center - way) - reach;
        moving.high = glm::max(box.center, box.center - way) + reach;
        for (int axis = 0; axis < 3; ++axis)
        {
            // A flat box has a half without length, which gives no direction; the other two edges
            // supply it.
            moving.edges[axis] = box.halves[axis] == Vec3(0) ? Side(box.halves, axis) : box.halves[axis];
        }
        all.push_back(moving);
    }
    return all;
}

bool Contacts::MayTouch(const Moving& a, const Moving& b)
{
    return glm::all(glm::lessThanEqual(a.low, b.high)) && glm::all(glm::lessThanEqual(b.low, a.high));
}

bool Contacts::Touch(const Moving& a, const Moving& b, bool onlyNow)
{
    // Seen from b, a comes along a straight way to where it is now. Two boxes are apart while one axis separates them:
    // they touch if there is a moment (0: the last check, 1: now) at which none does.
    const Vec3 way = a.way - b.way;
    // Where a was, seen from b, at the last check.
    const Vec3 start = a.box.center - b.box.center - way;
    // Starting at 1 shrinks the span to the present moment, so the way no longer counts.
    float enter = onlyNow ? 1 : 0;
    float leave = 1;
    const auto isApart = [&](Vec3 axis)
    {
        axis = Normalized(axis);
        const float reach = Reach(a.box, axis) + Reach(b.box, axis);
        const float from = glm::dot(start, axis);
        const float speed = glm::dot(way, axis);
        // Without movement along the axis the divisions below would fail, and the distance alone
        // decides. The small margin lets boxes that just meet count as touching.
        if (std::abs(speed) < 1e-6f)
        {
            return std::abs(from) > reach + 1e-6f;
        }
        // The moments at which the boxes begin and cease to overlap on this axis. From -5 with
        // speed 10 and reach 1 they are 0.4 and 0.6: a contact, though the boxes are apart at both
        // ends.
        const float first = (-reach - from) / speed;
        const float second = (reach - from) / speed;
        // The span is shared by all axes and only narrows; once it is empty, no moment is left at
        // which every axis overlaps.
        enter = std::max(enter, std::min(first, second));
        leave = std::min(leave, std::max(first, second));
        return enter > leave;
    };
    // Three face directions of each box and nine crossings of their edges: 15 axes at most.
    for (int i = 0; i < 3; ++i)
    {
        if (isApart(Side(a.edges, i)) || isApart(Side(b.edges, i)))
        {
            return false;
        }
        for (int j = 0; j < 3; ++j)
        {
            if (isApart(glm::cross(a.edges[i], b.edges[j])))
            {
                return false;
            }
        }
    }
    return true;
}

void Contacts::Check()
{
    // Counts on even when nobody listens, so that colliders are new once listening resumes and old
    // centres are not used.
    ++m_check;
    if (World::The().TriggerListeners() == 0)
    {
        // Contacts are forgotten without OnTriggerLeft; boxes still touching when someone listens
        // again are told as entered.
        m_touching.clear();
        return;
    }
    const std::vector<Moving> all = TakeWays();
    Pairs touching;
    for (size_t i = 0; i < all.size(); ++i)
    {
        // Starts at 0, not i + 1, because a collider that does not listen gets no round of its own
        // and must be met from here.
        for (size_t j = 0; Listens(all[i]) && j < all.size(); ++j)
        {
            // If both listen, the earlier one's round has covered the pair. This also rules out a
            // collider against itself.
            const bool seenFromThere = j <= i && Listens(all[j]);
            if (seenFromThere || all[i].collider->Owner() == all[j].collider->Owner())
            {
                continue;
            }
            Collider* older = all[i].collider;
            Collider* younger = all[j].collider;
            if (older->m_runningSince > younger->m_runningSince)
            {
                std::swap(older, younger);
            }
            // Ordered by age, so a pair has the same key in whichever order the two were met.
            const std::pair key(older->m_runningSince, younger->m_runningSince);
            // Those that touched already part as soon as they are apart.
            if (MayTouch(all[i], all[j]) && Touch(all[i], all[j], m_touching.contains(key)))
            {
                touching.emplace(key, Pair{older, younger});
            }
        }
    }
    // The loops below walk local maps, so a component that is called cannot change what they
    // iterate over.
    const Pairs before = std::exchange(m_touching, touching);
    for (const auto& [key, pair] : before)
    {
        if (!touching.contains(key))
        {
            Tell(pair, &Component::OnTriggerLeft, "OnTriggerLeft");
        }
    }
    for (const auto& [key, pair] : touching)
    {
        if (!before.contains(key))
        {
            Tell(pair, &Component::OnTriggerEntered, "OnTriggerEntered");
        }
    }
}

void Contacts::Tell(const Pair& pair, void (Component::*call)(Collider&), const char* name)
{
    for (const auto& [own, other] : {std::pair(pair.a, pair.b), std::pair(pair.b, pair.a)})
    {
        // Calls may destroy components or stop them, so the list is held as Refs and each one is
        // checked again just before its call. If either collider is gone, neither side is called,
        // as there is nothing to pass on or nobody to ask.
        const std::vector<Component*> components = own ? own->Owner()->Components() : std::vector<Component*>();
        for (const Ref<Component>& component : detail::RefsTo(components))
        {
            if (component && other && component->IsRunning())
            {
                World::Guard(*component, name, [&, &other = other] { ((*component).*call)(*other); });
            }
        }
    }
}

} // namespace engine
