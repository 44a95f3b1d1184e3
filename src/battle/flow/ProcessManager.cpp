/*
 * Keeps the battle it is made for; Init stores no mode, and requests and updates do nothing.
 */
#include "battle/flow/ProcessManager.h"

ProcessManager::ProcessManager(Battle& battle) : m_battle(battle) {}

void ProcessManager::Init(std::shared_ptr<PorcessModeBase>) {}

void ProcessManager::Update() {}

void ProcessManager::Clear() {}

void ProcessManager::OnRequest(PorcessBase&) {}

void ProcessManager::Process() {}
