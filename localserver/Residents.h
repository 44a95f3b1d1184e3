#pragma once

#include <cstdint>

namespace localserver
{
struct Account;
struct World;

// Two dozen people of each zone who have no client. They live there from the first time on that somebody asks for the
// people around him, and are always there.

/// Nobody logs in as they do.
bool IsOfResident(const Account& account);
/// Those who are missing. A player keeps the name of his account.
void AddResidents(World& world, int32_t zone);
/// Each day makes them a little stronger.
void GrowResidents(World& world);
/// Those of an older world become what they would be in a new one of the same age.
void RenewResidents(World& world);

} // namespace localserver
