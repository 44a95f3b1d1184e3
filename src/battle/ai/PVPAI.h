#pragma once

#include "battle/ai/BaseAI.h"

#include <memory>

class PVPAIAgent;

/// Of the units of two armies.
class PVPAI : public BaseAI
{
    COMPONENT(PVPAI, BaseAI)

public:
    PVPAI();
    ~PVPAI() override;

    /// Before its first frame.
    void SetSelf(bool isSelf) { m_isSelf = isSelf; }
    void Reset() override;

protected:
    void OnInit() override;
    void OnUpdate(float deltaTime) override;

private:
    engine::Ref<Character> m_role;
    std::unique_ptr<PVPAIAgent> m_roleAIAgent;
    bool m_isSelf = false;
};
