/*
 * Puts one interface over the tables of privilege tips. A PrivilegeName carries the type of its
 * enumeration beside the number, and a PrivilegeHelper compares that type with its own before it
 * asks its table. The aliases at the end tie each table to the enumeration that its rows are keyed
 * by.
 */
#pragma once

#include "tables/Privilege/PrivilegeTables.h"

#include <typeindex>

namespace CONFIG_Privilege
{

/// A privilege of any category.
struct PrivilegeName
{
    // Not explicit, so that a plain enumeration value can be passed to get. The names are only
    // pointed at and have to outlive this object.
    template <NamedEnum E>
    PrivilegeName(E name) : category(typeid(E)), names(&EnumNamesOf<E>()), number(static_cast<int32_t>(name))
    {
    }
    // Two categories can use the same number, so the number alone does not tell which privilege is
    // meant.
    std::type_index category; // which enumeration the number belongs to
    const EnumNames* names;
    int32_t number;
};

/// Finds the tips of privileges of one category.
class IPriProHelper
{
public:
    virtual ~IPriProHelper() = default;
    /// Nothing when there is no row, or when the privilege belongs to another category.
    virtual std::shared_ptr<const IPrivilegeProperty> get(const PrivilegeName& privilege) const = 0;

protected:
    static void ReportForeign(std::string_view table, const std::string& privilege);
};

template <class Table, class Names>
class PrivilegeHelper : public IPriProHelper
{
public:
    static const PrivilegeHelper& Instance()
    {
        // Made at the first call and shared by all callers; it has no fields of its own.
        static const PrivilegeHelper instance;
        return instance;
    }
    std::shared_ptr<const IPrivilegeProperty> get(const PrivilegeName& privilege) const override
    {
        const Names name = static_cast<Names>(privilege.number);
        // Without this test a privilege of another category would get the tips of whichever row
        // has the same number here.
        if (privilege.category != typeid(Names))
        {
            ReportForeign(Table::Info.path, EnumName(name));
            return nullptr;
        }
        // The row is handed out as its base IPrivilegeProperty. The caller shares ownership, so it
        // may keep the row after the table is unloaded.
        return Table::GetByKey(name);
    }
};

using arenaPrivilegePropertiesHelper = PrivilegeHelper<arenaPrivilegeProperties, Privilege::ArenaPrivilegeNames>;
using peakArenaPrivilegePropertiesHelper =
    PrivilegeHelper<peakArenaPrivilegeProperties, Privilege::PeakArenaPrivilegeNames>;
using PVEPrivilegePropertiesHelper = PrivilegeHelper<pvePrivilegeProperties, Privilege::PvePrivilegeNames>;
using groupPrivilegePropertiesHelper = PrivilegeHelper<groupPrivilegeProperties, Privilege::GroupPrivilegeNames>;
using storePrivilegePropertiesHelper = PrivilegeHelper<storePrivilegeProperties, Privilege::StorePrivilegeNames>;
using copyPrivilegePropertiesHelper = PrivilegeHelper<copyPrivilegeProperties, Privilege::CopyPrivilegeNames>;
using heroPrivilegePropertiesHelper = PrivilegeHelper<heroPrivilegeProperties, Privilege::HeroPrivilegeNames>;
using loginPrivilegePropertiesHelper = PrivilegeHelper<loginPrivilegeProperties, Privilege::LoginPrivilegeNames>;
using generalPrivilegePropertiesHelper = PrivilegeHelper<generalPrivilegeProperties, Privilege::GeneralPrivilegeNames>;

} // namespace CONFIG_Privilege
