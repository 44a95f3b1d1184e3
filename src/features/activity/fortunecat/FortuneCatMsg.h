#pragma once

#include "engine/scene/Component.h"

struct FortuneCatMsgData;

/// A line in the cat's window that tells what somebody has won.
class FortuneCatMsg : public engine::Component
{
    COMPONENT(FortuneCatMsg, engine::Component)

public:
    void UpdateData(const FortuneCatMsgData& message) const;
};
