/*
 * Turns JSON text into armies, and compares a full army with the digest that came in the same
 * text.
 */
#include "lineup/ArmyInfo.h"

#include "core/GameDebug.h"
#include "net/DataEncoder.h"
#include "net/DataSynHelper.h"

std::shared_ptr<ArmyInfo> ArmyInfo::fromJson(std::string_view json)
{
    auto army = DataSynHelper::ToObject<ArmyInfo>(json);
    // An army that brought no digest skips the comparison, and a null one passes straight through.
    if (army && !army->vCode.empty())
    {
        GameDebug::Log("army", army->playerName, army->Verify() ? "arrived whole" : "doesn't fit its digest");
    }
    return army;
}

bool ArmyInfo::Verify() const
{
    return DataEncoder::VerifyArmyInfo(*this, vCode);
}

std::shared_ptr<ArmyInfoSimple> ArmyInfoSimple::fromJson(std::string_view json)
{
    return DataSynHelper::ToObject<ArmyInfoSimple>(json);
}
