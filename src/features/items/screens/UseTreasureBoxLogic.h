#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>

struct tagItemData;

/// Opening boxes of one stack in the bag. UIUseTreasureBoxView shows it.
class UseTreasureBoxLogic : public PSingleton<UseTreasureBoxLogic>
{
public:
    /// Nothing for a stack that isn't there, or that the tables don't know.
    static void Show(const std::string& stack);

    /// The stack as the bag has it now; none once it is gone.
    std::shared_ptr<tagItemData> Stack() const;
    /// How many to open at once: as many as there are and as the player can pay for, but always one.
    int32_t BatchSize() const;

    /// Asks the server, or tells the player what he lacks.
    void UseTreasureBoxHandler(int32_t count) const;

private:
    std::string m_stackId;
};
