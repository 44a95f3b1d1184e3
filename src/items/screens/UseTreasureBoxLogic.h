#pragma once

#include "core/PSingleton.h"

#include <string>

/// Opening boxes of one stack in the bag.
class UseTreasureBoxLogic : public PSingleton<UseTreasureBoxLogic>
{
public:
    static void Show(const std::string& stack);
};
