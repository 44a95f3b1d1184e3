/*
 * Makes the army types and two helpers known to the scripts, under the string names given here.
 * The data types are described as classes with constructors and members, the helpers as classes
 * that carry static functions alone. Those strings are what scripts depend on: a C++ member can be
 * renamed freely, as with magicPer behind "MagicPercent", while a changed string breaks the
 * scripts that use it.
 */
#include "lineup/LineupTypes.h"

#include "lineup/ArmyInfoHelper.h"
#include "lineup/UIArmyInfoLogic.h"
#include "playerdata/tagRoleData.h"
#include "script/ScriptClass.h"

void DescribeLineups()
{
    ScriptClass<ArmyVector3>("Quillmere.ArmyVector3")
        .Constructor<>()
        .Constructor<float, float, float>()
        .Field("X", &ArmyVector3::x)
        .Field("Y", &ArmyVector3::y)
        .Field("Z", &ArmyVector3::z);
    // PositionOffset is a property because the getter wraps the result of PositionOffset() in a
    // new ArmyVector3. A script that sets X on what it read therefore changes a copy; to shift the
    // hero it has to assign a whole vector, and the setter keeps that pointer as it is given.
    ScriptClass<ArmyHero>("Quillmere.ArmyHero")
        .Constructor<>()
        .Field("RoleBaseInfo", &ArmyHero::roleBaseInfo)
        .Field("AttrData", &ArmyHero::attrData)
        .Field("CurAttrData", &ArmyHero::curAttrData)
        .Field("SkillList", &ArmyHero::skillList)
        .Field("IsPlayer", &ArmyHero::isPlayer)
        .Field("Fighting", &ArmyHero::fighting)
        .Field("Position", &ArmyHero::position)
        .Property(
            "PositionOffset", [](const ArmyHero& hero) { return std::make_shared<ArmyVector3>(hero.PositionOffset()); },
            [](ArmyHero& hero, std::shared_ptr<ArmyVector3> offset) { hero.positionOffset = std::move(offset); });
    // Id has a getter and no setter, unlike the three fields after it.
    ScriptClass<ArmyMagic>("Quillmere.ArmyMagic")
        .Constructor<>()
        .Constructor<int32_t, int32_t>()
        .Property("Id", [](const ArmyMagic& weapon) { return weapon.id; })
        .Field("ModelId", &ArmyMagic::modelId)
        .Field("Level", &ArmyMagic::level)
        .Field("MagicPercent", &ArmyMagic::magicPer);
    // The five constructor arguments share one type, so swapped values would go unnoticed.
    ScriptClass<ArmyFashion>("Quillmere.ArmyFashion")
        .Constructor<>()
        .Constructor<int32_t, int32_t, int32_t, int32_t, int32_t>()
        .Field("Career", &ArmyFashion::career)
        .Field("Gender", &ArmyFashion::gender)
        .Field("SuitId", &ArmyFashion::suitId)
        .Field("WingId", &ArmyFashion::wingId)
        .Field("PetId", &ArmyFashion::petId);
    ScriptClass<ArmyInfo>("Quillmere.ArmyInfo")
        .Constructor<>()
        .Static("fromJson", [](const std::string& json) { return ArmyInfo::fromJson(json); })
        .Method("Verify", &ArmyInfo::Verify)
        .Method("addHero", &ArmyInfo::addHero)
        .Field("HeroList", &ArmyInfo::heroList)
        .Field("Player", &ArmyInfo::player)
        .Field("ArmyMagic", &ArmyInfo::armyMagic)
        .Field("ArmyFashion", &ArmyInfo::armyFashion)
        .Field("PlayerName", &ArmyInfo::playerName)
        .Field("PlayerHeadImage", &ArmyInfo::playerHeadImage)
        .Field("GuildName", &ArmyInfo::guildName);

    using ArmyInfoHelper::StateList;
    using Monsters = std::vector<std::string>;
    // buildArmy and BuildArmy are two separate entries that differ by case alone, so neither may
    // be dropped as a duplicate. buildMonsterArmy is given twice, and the lambdas pick the C++
    // overload with or without the states.
    ScriptClass<>("Quillmere.ArmyInfoHelper")
        .Static("buildArmy", ArmyInfoHelper::buildArmy)
        .Static("buildHero", ArmyInfoHelper::buildHero)
        .Static("BuildArmy", ArmyInfoHelper::BuildArmy)
        .Static("buildMonsterArmy",
                [](const Monsters& ids, int32_t level) { return ArmyInfoHelper::buildMonsterArmy(ids, level); })
        .Static("buildMonsterArmy", [](const Monsters& ids, const StateList& states, int32_t level)
                { return ArmyInfoHelper::buildMonsterArmy(ids, states, level); });
    ScriptClass<>("Quillmere.UIArmyInfoLogic").Static("TestGroupFightView", UIArmyInfoLogic::TestGroupFightView);
}
