#pragma once

#include "playerdata/FetterIdChangeMgr.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// Who or what takes part in a bond.
struct FetterMember
{
    enum class Kind
    {
        Hero,
        MagicWeapon,
        FixEquip,
    };
    Kind kind;
    int32_t id; // a hero's model, else the key of its row
};

/// A step of a bond, as screens show it. It keeps nothing of the player's, so it always tells the present state.
class IBaseFetter
{
public:
    virtual ~IBaseFetter() = default;

    /// None, with a line in the log, for an id that the tables lack.
    static std::shared_ptr<const IBaseFetter> Create(FetterType type, int32_t fetterId);

    virtual FetterType GetFetterType() const = 0;
    virtual int32_t FetterId() const = 0;
    virtual bool IsActive() const = 0;
    virtual int32_t FetterLv() const = 0;
    virtual std::string FetterName() const = 0;
    virtual std::string FetterAttrDesc() const = 0;
    /// At the highest level a text that says so.
    virtual std::string NextFetterDesc() const = 0;
    virtual bool IsFullLv() const = 0;
    virtual std::vector<FetterMember> Members() const = 0;
};
using FetterList = std::vector<std::shared_ptr<const IBaseFetter>>;
