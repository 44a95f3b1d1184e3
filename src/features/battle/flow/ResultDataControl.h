#pragma once

#include <cstdint>
#include <memory>

/// What a battle has yielded so far.
class IResultData
{
public:
    struct Change
    {
        int32_t totalCount = 0; // afterwards
        int32_t realCount = 0;  // what it gained or lost
    };

    virtual ~IResultData() = default;
    /// A share of what is there.
    virtual Change AddDropItemData(int32_t item, float share) = 0;
    virtual Change AddDropItemData(int32_t item, int32_t count) = 0;
    virtual void FinishBattle() = 0;
};

class ResultDataControl
{
public:
    /// None is ignored.
    void SetMode(std::unique_ptr<IResultData> mode);
    /// None, and a line in the log, until a mode was set.
    IResultData* GetMode() const;

private:
    std::unique_ptr<IResultData> m_mode;
};
