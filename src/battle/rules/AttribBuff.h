#pragma once

#include "battle/rules/BaseBuff.h"

#include <string>
#include <string_view>
#include <vector>

/// Changes attributes of the unit's sheet for a while.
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
        float value = 0;       // points, or a share
    };
    void ParseData();
    std::vector<Change> ParsePart(std::string_view text, bool isShare) const;
    void applyAttrib();
    void showTips(bool isUp, float value) const;

    std::vector<Change> m_attrData;
    std::vector<Change> m_precentAttrData;
};
