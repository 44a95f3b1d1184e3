#pragma once

#include "tables/GeneratedTable.h"
#include "util/ViewID.h"

namespace Privilege
{
enum ArenaPrivilegeNames : int;
enum PeakArenaPrivilegeNames : int;
enum PvePrivilegeNames : int;
enum GroupPrivilegeNames : int;
enum StorePrivilegeNames : int;
enum CopyPrivilegeNames : int;
enum HeroPrivilegeNames : int;
enum LoginPrivilegeNames : int;
enum GeneralPrivilegeNames : int;
const EnumNames& NamesOfEnum(ArenaPrivilegeNames);
const EnumNames& NamesOfEnum(PeakArenaPrivilegeNames);
const EnumNames& NamesOfEnum(PvePrivilegeNames);
const EnumNames& NamesOfEnum(GroupPrivilegeNames);
const EnumNames& NamesOfEnum(StorePrivilegeNames);
const EnumNames& NamesOfEnum(CopyPrivilegeNames);
const EnumNames& NamesOfEnum(HeroPrivilegeNames);
const EnumNames& NamesOfEnum(LoginPrivilegeNames);
const EnumNames& NamesOfEnum(GeneralPrivilegeNames);
} // namespace Privilege

namespace CONFIG_Privilege
{

/// What the client says when a privilege stops the player.
struct IPrivilegeProperty
{
    std::string buyTip;    // used up, and more can be bought
    std::string nomoreTip; // used up for good
    std::string enableTip; // not open to the player

    const std::string& getBuyTip() const { return buyTip; }
    const std::string& getNomoreTip() const { return nomoreTip; }
    const std::string& getEnableTip() const { return enableTip; }
};

/// The nine tables of privileges, one for each category, have one form.
#define PRIVILEGE_TABLE(Table, Names, Capacity)                                                                        \
    struct Table : GeneratedTable<Table, Privilege::Names>, IPrivilegeProperty                                         \
    {                                                                                                                  \
        static constexpr TableInfo Info{.path = "Assets/Config/Privilege/" #Table ".csv",                              \
                                        .capacity = Capacity,                                                          \
                                        .key = "name",                                                                 \
                                        .unread = "2 threshold"};                                                      \
        Privilege::Names name{};                                                                                       \
    };                                                                                                                 \
    RECORD_FIELDS(Table, name, buyTip, nomoreTip, enableTip)

PRIVILEGE_TABLE(arenaPrivilegeProperties, ArenaPrivilegeNames, 8)
PRIVILEGE_TABLE(peakArenaPrivilegeProperties, PeakArenaPrivilegeNames, 6)
PRIVILEGE_TABLE(pvePrivilegeProperties, PvePrivilegeNames, 15)
PRIVILEGE_TABLE(groupPrivilegeProperties, GroupPrivilegeNames, 6)
PRIVILEGE_TABLE(storePrivilegeProperties, StorePrivilegeNames, 9)
PRIVILEGE_TABLE(copyPrivilegeProperties, CopyPrivilegeNames, 9)
PRIVILEGE_TABLE(heroPrivilegeProperties, HeroPrivilegeNames, 8)
PRIVILEGE_TABLE(loginPrivilegeProperties, LoginPrivilegeNames, 7)
PRIVILEGE_TABLE(generalPrivilegeProperties, GeneralPrivilegeNames, 8)
#undef PRIVILEGE_TABLE

/// Which button to offer for a kind of charge, and the view that it opens.
struct privilegeCommonTips : GeneratedTable<privilegeCommonTips>
{
    static constexpr TableInfo Info{.path = "Assets/Config/Privilege/privilegeCommonTips.csv", .capacity = 7};
    std::string key;
    std::string tip;
    std::string btnlabel;
    ViewID viewID{};

    /// The row of a charge type in any letter case. All that mention VIP share the row "vip*".
    static Pointer GetByKeyStr(const std::string& key);
};
RECORD_FIELDS(privilegeCommonTips, key, tip, btnlabel, viewID)

} // namespace CONFIG_Privilege
