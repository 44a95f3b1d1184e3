#pragma once

/// A card with the buttons that draw.
class IGambleItem
{
public:
    virtual ~IGambleItem() = default;
    /// Shows what the draws cost now.
    virtual void UpdateItem() = 0;
    virtual void UpdatedEverySecond() {}
};
