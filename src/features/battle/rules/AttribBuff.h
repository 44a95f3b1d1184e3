#pragma once

#include "battle/rules/BaseBuff.h"

#include <string>
#include <string_view>
#include <vector>

/// Changes attributes of the unit's sheet for a while: "攻击速度_600|物理攻击_2000;法术攻击_2000", first by points,
/// then by shares in ten-thousandths. Points come back exactly, shares don't.
class AttribBuff : public BaseBuff
{
protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnOverlappingChangeEvent() override;

    virtual void ExecuteAttribChange() = 0;
    virtual void RecoverAttrib() = 0;
    void changeAbility(bool isUp, bool isShown);

private:
    struct Change
    {
        std::string attribute; // the sheet's field
        double value = 0;      // points, or ten-thousandths
    };
    void ParseData();
    std::vector<Change> ParsePart(std::string_view text) const;
    void applyAttrib();
    void showTips(bool isUp, double value) const;

    std::vector<Change> m_attrData;
    std::vector<Change> m_precentAttrData;
};

class WeakBuff : public AttribBuff
{
private:
    void ExecuteAttribChange() override { changeAbility(false, true); }
    void RecoverAttrib() override { changeAbility(true, false); }
};

class StrongBuff : public AttribBuff
{
private:
    void ExecuteAttribChange() override { changeAbility(true, true); }
    void RecoverAttrib() override { changeAbility(false, false); }
};
