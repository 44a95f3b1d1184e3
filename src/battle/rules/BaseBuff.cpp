/*
 * Base behaviour of a buff. The life-cycle, stacking and effect steps defined here do nothing, and
 * the two text queries return an empty string by reference.
 */
#include "battle/rules/BaseBuff.h"

BaseBuff::~BaseBuff() = default;

void BaseBuff::Init(Character*, Character&, std::shared_ptr<const CONFIG_battle::BufferCfg>,
                    std::shared_ptr<const CONFIG_battle::BufferEffect>, int32_t, eBuffType)
{
}

void BaseBuff::OnUpdate() {}

void BaseBuff::OnDestroy() {}

void BaseBuff::DisableBuffer() {}

void BaseBuff::ClearBuffer() {}

void BaseBuff::ResetTime() {}

void BaseBuff::AddingOverlapping(bool) {}

void BaseBuff::RemoveOverlapping() {}

const std::string& BaseBuff::BuffValue() const
{
    // The function returns a reference, so the string needs static storage; a local one would be
    // gone before the caller reads it.
    static const std::string none;
    return none;
}

const std::string& BaseBuff::EffectName() const
{
    static const std::string none;
    return none;
}

void BaseBuff::OnStart() {}

void BaseBuff::PlayPreBuffer() {}

void BaseBuff::PlayLoopBuffer() {}

void BaseBuff::PlayEndBuffer() {}

engine::SceneObject* BaseBuff::PlayEffect(const std::string&, const std::string&) const
{
    // Null: no effect object is made, so there is nothing to bind or remove.
    return {};
}

void BaseBuff::BindBuff(engine::SceneObject&, const std::string&) const {}

void BaseBuff::CheckNextStep() {}

void BaseBuff::UpdateStep() {}

void BaseBuff::RunForTrigger() {}
