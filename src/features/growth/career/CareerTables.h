#pragma once

#include "tables/ICfgHelper.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

/// What the career window says of a career, to a man or a woman.
struct CareerCfg
{
    std::string id; // "sex_career"
    int32_t career = 0;
    int32_t sex = 0;
    std::string percent; // how far the bars of the analysis are filled: "0.5_0.8_1"
    std::string desc;
    std::string goodDesc; // strengths, each with the sprite behind it or without: "坚韧:sprite_冲锋"
    std::string icon;
    std::string atlasPath;

    std::vector<float> Percents() const;
    std::vector<std::pair<std::string, std::string>> GetGoodDesc() const;
};
RECORD_FIELDS(CareerCfg, id, career, sex, percent, desc, goodDesc, icon, atlasPath)

class CareerCfgHelper : public ICfgHelper<CareerCfgHelper, CareerCfg>
{
public:
    void ReLoad() override;
    static Pointer Get(eSex sex, eCareerType career);
};

/// What a change costs while the player still has to wait for a free one.
struct ChangeRoleInfoCfg
{
    int32_t time = 0; // minutes that he has to wait at least
    int32_t jobCost = 0;
    int32_t sexCost = 0;

    int32_t CostOf(bool isNewCareer, bool isNewSex) const
    {
        return (isNewCareer ? jobCost : 0) + (isNewSex ? sexCost : 0);
    }
};
RECORD_FIELDS(ChangeRoleInfoCfg, time, jobCost, sexCost)

class ChangeRoleInfoCfgHelper : public ICfgHelper<ChangeRoleInfoCfgHelper, ChangeRoleInfoCfg>
{
public:
    void ReLoad() override;
    /// None when the change is free.
    static Pointer GetCfgByTime(int32_t minutes) { return Find(Instance().GetAllCfg(), minutes); }
    /// The same in rows of the server's.
    static Pointer Find(const std::vector<Pointer>& rows, int32_t minutes);
};
