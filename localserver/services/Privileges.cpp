/*
 * Works out what a VIP level allows and tells the client. Each privilege is known by its name: a
 * switch is on from VIP 1, a count grows with the level, by a row of the table here or by a common
 * rule. The full list for the client and the single lookups of other services both go through the
 * same calculation, so the two can't differ. The list is pushed when a player enters and again
 * when he reaches a new VIP level.
 */
#include "localserver/services/Privileges.h"

#include "localserver/Player.h"
#include "localserver/Services.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"

#include <algorithm>
#include <google/protobuf/generated_enum_reflection.h>

namespace localserver
{

namespace
{

// The level against which Fill decides whether a higher VIP would still bring more.
constexpr int32_t HighestVip = 15;

struct Count
{
    std::string_view name;
    int32_t first; // at VIP 0
    int32_t perLevel;
    int32_t most;
};
/// Those that don't begin with 1 and grow by 1.
constexpr Count Counts[] = {
    {"skillThreshold", 10, 10, 100},    {"skillTimeDec", 0, 10, 120}, {"battleSpeed", 1, 1, 3},
    {"arenaMaxCount", 3, 1, 18},        {"buyPowerCount", 2, 1, 17},  {"useCoinTransCount", 5, 5, 80},
    {"donateCount", 3, 1, 10},          {"teamBattleTimes", 2, 1, 5}, {"getSweepTicketNum", 0, 10, 150},
    {"mysteryChallengeCount", 1, 3, 4},
};

bool IsSwitch(std::string_view name)
{
    return name.starts_with("is");
}

// A listed count grows in equal steps up to its limit: arenaMaxCount is 3 + 3 * 1 = 6 at VIP 3,
// and battleSpeed would be 6 at VIP 5 but stops at 3. A count that isn't listed is 1 + vip,
// without a limit, so VIP 4 gives 5. A misspelt name gets this value too, and no error.
int32_t ValueAt(int32_t vip, std::string_view name)
{
    if (IsSwitch(name))
    {
        return vip > 0 ? 1 : 0;
    }
    const Count* count = std::ranges::find(Counts, name, &Count::name);
    return count == std::end(Counts) ? 1 + vip : std::min(count->first + vip * count->perLevel, count->most);
}

int32_t VipOf(const Player& player)
{
    return static_cast<int32_t>(player.records.Number(DataSyn::USER_DATA, player.id, "vip"));
}

template <class Names>
void Fill(int32_t vip, Privilege::PrivilegeProperty& category)
{
    const google::protobuf::EnumDescriptor& names = *google::protobuf::GetEnumDescriptor<Names>();
    // The names come from the protocol's enum, so a value added there is sent without a change
    // here.
    for (int i = 0; i < names.value_count(); ++i)
    {
        const std::string& name = names.value(i)->name();
        const int32_t value = ValueAt(vip, name);
        Privilege::PrivilegeValue& privilege = *category.add_kv();
        privilege.set_name(name);
        privilege.set_value(!IsSwitch(name) ? std::to_string(value) : value != 0 ? "true" : "false");
        // Marks what a higher VIP level would improve. At VIP 2 battleSpeed is already 3, as at
        // the highest level, so it gets no mark.
        if (value < ValueAt(HighestVip, name))
        {
            privilege.set_chargetype("vip");
        }
    }
}

void PushPrivileges(Player& player)
{
    player.Push(MsgDef::MSG_PRIVILEGE, PrivilegesAt(VipOf(player)));
}

} // namespace

Privilege::AllPrivilege PrivilegesAt(int32_t vip)
{
    Privilege::AllPrivilege all;
    Fill<Privilege::ArenaPrivilegeNames>(vip, *all.mutable_arena());
    Fill<Privilege::PeakArenaPrivilegeNames>(vip, *all.mutable_peakarena());
    Fill<Privilege::PvePrivilegeNames>(vip, *all.mutable_pve());
    Fill<Privilege::GroupPrivilegeNames>(vip, *all.mutable_group());
    Fill<Privilege::StorePrivilegeNames>(vip, *all.mutable_store());
    Fill<Privilege::CopyPrivilegeNames>(vip, *all.mutable_copy());
    Fill<Privilege::HeroPrivilegeNames>(vip, *all.mutable_hero());
    Fill<Privilege::LoginPrivilegeNames>(vip, *all.mutable_login());
    Fill<Privilege::GeneralPrivilegeNames>(vip, *all.mutable_general());
    return all;
}

int32_t PrivilegeOf(const Player& player, std::string_view name)
{
    return ValueAt(VipOf(player), name);
}

void AddPrivileges(Services& services)
{
    services.onEntry.push_back(PushPrivileges);
    services.onDeed.push_back(
        [](Player& player, const Deed& deed)
        {
            // The new level must already stand in the records when this deed is told, because
            // VipOf reads it from there.
            if (deed.kind == Deed::ReachVip)
            {
                PushPrivileges(player);
            }
        });
}

} // namespace localserver
