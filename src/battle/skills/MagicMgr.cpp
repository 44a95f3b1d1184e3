/*
 * Belongs to one battle and takes the requests to cast, time, pause and dismiss magic. No request
 * is queued, so the functions given to AddEvent are not run and IsMagicDoing answers false for any
 * unit.
 */
#include "battle/skills/MagicMgr.h"

MagicMgr::MagicMgr(Battle& battle) : m_battle(battle) {}

MagicMgr::~MagicMgr() = default;

void MagicMgr::Init() {}

void MagicMgr::Clean() {}

void MagicMgr::ReleaseMagic(Character&) {}

void MagicMgr::DoMagic(Character&, Character*, const std::shared_ptr<SkillCfgWraper>&) {}

void MagicMgr::AddEvent(Character&, float, std::function<void()>, std::function<bool()>) {}

void MagicMgr::SetupFinish(float, Character&) {}

void MagicMgr::ForceFinishMagic(Character&) {}

void MagicMgr::OnUpdate() {}

void MagicMgr::Pause() {}

void MagicMgr::Resume() {}

void MagicMgr::DismissMagic(Character&) {}

void MagicMgr::DismissAllMagic() {}

bool MagicMgr::IsMagicDoing(const Character&) const
{
    return {};
}

namespace MagicConfigMgr
{

std::shared_ptr<const CONFIG_battle::magicCfg> GetById(const std::string&)
{
    // A null pointer for any id, so callers must check it before they read the config.
    return {};
}

} // namespace MagicConfigMgr
