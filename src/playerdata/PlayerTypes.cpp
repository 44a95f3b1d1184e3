/*
 * Makes roles and the feature gate known to scripts, under the class, property and method names
 * given here as strings. Role properties come from three places: the role's own getters, its base
 * attributes and its row in the role table. The gate's methods forward to static functions, and
 * some of them pack the answer into a list.
 */
#include "playerdata/PlayerTypes.h"

#include "playerdata/EquipDataHolder.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagRoleData.h"
#include "script/ScriptClass.h"
#include "tables/role/RoleCfg.h"

#include <functional>

namespace
{

using Helper = OpenLevelLimitHelper;
using CONFIG_role::RoleCfg;

/// Scripts ask an object.
Helper& TheHelper()
{
    // The class has only static functions and no data, so one shared object serves all scripts.
    static Helper helper;
    return helper;
}

/// Whether the feature is open, and why not.
ScriptValue::List StateOf(int32_t feature)
{
    // One check gives both values, so they can't contradict each other: an open feature yields
    // true and no reason, a closed one false and its text.
    const std::optional<std::string> reason = Helper::CheckOpenNotOpenTip(static_cast<eOpenLevelType>(feature));
    return {!reason, reason};
}

void DescribeRoles()
{
    using Role = tagRoleData;
    ScriptClass<Role> role("Quillmere.tagRoleData");
    // Some getters stand under two names, Star and StarLevel for one, CurExp and Exp for the
    // other; scripts may use either, so both have to stay. Only TeamId and Position are given a
    // setter.
    role.Property("UUID", &Role::UUID)
        .Property("TemplateId", &Role::TemplateId)
        .Property("ModelID", &Role::ModelID)
        .Property("Name", &Role::Name)
        .Property("Career", &Role::Career)
        .Property("HeroCamp", &Role::HeroCamp)
        .Property("ImageName", &Role::ImageName)
        .Property("HeadImage", &Role::HeadImage)
        .Property("AttackId", &Role::AttackId)
        .Property("Level", &Role::Level)
        .Property("Star", &Role::StarLevel)
        .Property("StarLevel", &Role::StarLevel)
        .Property("QualityId", &Role::QualityId)
        .Property("CurExp", &Role::Exp)
        .Property("Exp", &Role::Exp)
        .Property("UpgradeExp", &Role::UpgradeExp)
        .Property("Life", &Role::Life)
        .Property("Energy", &Role::Energy)
        .Property("TeamId", &Role::TeamId, &Role::SetTeamId)
        .Property("Position", &Role::Position, &Role::SetPosition)
        .Method("GetEquipList", &Role::GetEquipList)
        .Method("GetEquipCopyByModelID", &Role::GetEquipCopyByModelID)
        .Method("GetEquipNum", &Role::GetEquipNum)
        .Method("IsHaveEquip", &Role::IsHaveEquip);

    // Without what equipment and the like add.
    const auto add = [&role](const char* name, auto attribute)
    {
        // The member pointer is captured by value because the getter lives on after this function
        // has returned. std::invoke takes a pointer to a data member as well as one to a member
        // function. The total is read anew at each access, so scripts see later changes.
        role.Property(name, [attribute](const Role& owner)
                      { return std::invoke(attribute, owner.Attributes()->roleBaseTotalData); });
    };
    // The string is what scripts look up, and it need not match the member, as PhysicqueDefGrouUp
    // for physicqueDefGrowUp shows. Renaming a member leaves scripts alone; changing a string
    // breaks those that use it.
    add("Attack", &AttrData::Attack);
    add("PhysiqueDef", &AttrData::physiqueDef);
    add("SpiritDef", &AttrData::spiritDef);
    add("AttackVampire", &AttrData::attackVampire);
    add("Critical", &AttrData::critical);
    add("CriticalHurt", &AttrData::criticalHurt);
    add("Toughness", &AttrData::toughness);
    add("LifeReceive", &AttrData::lifeReceive);
    add("Dodge", &AttrData::dodge);
    add("Hit", &AttrData::hit);
    add("EnergyReceive", &AttrData::energyReceive);
    add("StruckEnergy", &AttrData::struckEnergy);
    add("AttackEnergy", &AttrData::attackEnergy);
    add("EnergyTrans", &AttrData::energyTrans);
    add("AttackSpeed", &AttrData::attackSpeed);
    add("Resist", &AttrData::resist);
    add("AddCure", &AttrData::addCure);
    add("CutCure", &AttrData::cutCure);
    add("LifeGrowUp", &AttrData::lifeGrowUp);
    add("AttackGrowUp", &AttrData::AttackGrowUp);
    add("PhysicqueDefGrouUp", &AttrData::physicqueDefGrowUp);
    add("SpiritDefGrowUP", &AttrData::spiritDefGrowUp);

    // V is deduced from the member pointer, so columns of different types can share this helper.
    const auto addColumn = [&role]<class V>(const char* name, V RoleCfg::*column)
    {
        role.Property(name,
                      [column](const Role& owner)
                      {
                          // The row is looked up by template id at each access. A role without a
                          // row reads as the column type's default, which is 0 for a number, so
                          // scripts can't tell that from a real 0.
                          const auto row = RoleCfg::GetByKey(owner.TemplateId());
                          return row ? row.get()->*column : V();
                      });
    };
    addColumn("AttackType", &RoleCfg::attackType);
    addColumn("HardStraight", &RoleCfg::hardStraight);
    addColumn("DoHurt", &RoleCfg::doHurt);
}

} // namespace

void DescribePlayer()
{
    DescribeRoles();
    // Each method takes the helper object first because scripts call it on an instance, and then
    // ignores it. The ByInt methods take the feature as decimal text, the NoOut ones as a number.
    ScriptClass<Helper>("Quillmere.OpenLevelLimitHelper")
        .Instance("instance", &TheHelper)
        .Method("CheckOpenByInt", [](const Helper&, const std::string& feature, bool showTip)
                { return Helper::CheckOpenByInt(feature, showTip); })
        .Method("CheckOpenNotOpenTipNoOut", [](const Helper&, int32_t feature) { return StateOf(feature); })
        .Method("CheckOpenShowTipNoOut",
                [](const Helper&, int32_t feature, bool showTip)
                {
                    // Called for its toast alone. StateOf then checks once more to build the list,
                    // and as it never shows anything itself, the player sees one toast at most.
                    Helper::CheckOpenIsTips(static_cast<eOpenLevelType>(feature), showTip);
                    return StateOf(feature);
                })
        .Method("GetMinOpenLevelByInt",
                [](const Helper&, const std::string& feature) { return Helper::GetMinOpenLevelByInt(feature); });
}
