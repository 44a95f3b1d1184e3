#pragma once

#include "tables/pve/PveTables.h"

#include <cstdint>
#include <memory>
#include <string>

/// Whether a player who looks for an item can go for it to a kind of battles.
class IPVEEntryCheck
{
public:
    virtual ~IPVEEntryCheck() = default;
    /// Difficulties count from 1. Only the celestial trials have parts, named by their ids in copyInfo.
    virtual bool IsOpen(int32_t copyType, int32_t difficulty, int32_t subId) const = 0;
};

class PVEEntryCheckFactory
{
public:
    /// None for kinds that no item leads to.
    static std::unique_ptr<IPVEEntryCheck> GetInstance(int32_t copyType);
};

/// The trial and the fortune copy: their difficulties open one after another.
class PVEEntryCheckTrial : public IPVEEntryCheck
{
public:
    bool IsOpen(int32_t copyType, int32_t difficulty, int32_t subId) const override;
};
using PVEEntryCheckFortune = PVEEntryCheckTrial;

/// The same, on the weekdays of the part.
class PVEEntryCheckCelestial : public IPVEEntryCheck
{
public:
    bool IsOpen(int32_t copyType, int32_t difficulty, int32_t subId) const override;

    /// None when the kind has no such part.
    static CONFIG_pve::copyInfo::Pointer GetCopyInfoBySubId(int32_t copyType, int32_t subId);
    static std::string GetCopyInfoName(int32_t copyType, int32_t subId);
};

/// Both towers: open from a level on.
class PVEEntryCheckTower : public IPVEEntryCheck
{
public:
    bool IsOpen(int32_t copyType, int32_t difficulty, int32_t subId) const override;
};
using PVEEntryCheckBattleTower = PVEEntryCheckTower;

/// The unending war.
class PVEEntryCheckWarfare : public IPVEEntryCheck
{
public:
    bool IsOpen(int32_t copyType, int32_t difficulty, int32_t subId) const override;
};
