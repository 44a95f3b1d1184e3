/*
 * Runs the magic that a skill brings along, one per caster, from DoMagic until Exit. DoMagic picks
 * the kind from the config row, ends the caster's earlier magic, lists the new one and starts it.
 * The shared update executer moves the listed magics on and is paused once the last is finished.
 * Delayed steps go through the battle's events, with their cancel actions kept beside the magic.
 * Init has to come before the updates, as it hands the executer to the stage effects.
 */
#include "battle/skills/MagicMgr.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/flow/FrameTimers.h"
#include "battle/flow/StageEffectMgr.h"
#include "battle/skills/AssitMagic.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SummonMagic.h"
#include "battle/units/Character.h"
#include "core/GameDebug.h"
#include "engine/time/Clock.h"
#include "tables/battle/BattleTables.h"

#include <algorithm>

namespace
{
std::shared_ptr<IMagic> CreateMagic(Battle& battle, int32_t type)
{
    switch (static_cast<eMagicType>(type))
    {
    case eMagicType::Summon:
        return std::make_shared<SummonMagic>(battle);
    case eMagicType::Assit:
        return std::make_shared<AssitMagic>(battle);
    // Strike, like a number that isn't in the enum, ends at the null below, and DoMagic then
    // starts nothing.
    case eMagicType::Strike:
        break;
    }
    return nullptr;
}
} // namespace

MagicMgr::MagicMgr(Battle& battle)
    : m_battle(battle), m_updateExecuter(std::make_shared<UpdateExecuter>([this] { OnUpdate(); }))
{
    battle.events.Register(BattleEvent::MEMBER_DEAD,
                           [this](const ScriptValue& unit)
                           {
                               const auto dead = unit.As<engine::Ref<Character>>();
                               // Only the magic of a MAINPLAYER unit is dismissed by its death;
                               // others are left alone here.
                               if (dead && dead->m_playerType == ePlayerType::MAINPLAYER)
                               {
                                   DismissMagic(*dead);
                               }
                           });
}

MagicMgr::~MagicMgr() = default;

void MagicMgr::Init()
{
    m_battle.stageEffects.AddUpdateExecutor(m_updateExecuter);
    Pause();
    m_magic.clear();
}

void MagicMgr::Clean()
{
    // The list is emptied before the first Exit, so a magic that calls back here finds no entry
    // and can't disturb the loop.
    for (const RunningMagic& running : std::exchange(m_magic, {}))
    {
        running.magic->Exit();
    }
    Pause();
}

// --- its life

void MagicMgr::ReleaseMagic(Character& caster)
{
    BehaviourCommandControl::ExecuteMagicSkillCommand(caster);
}

void MagicMgr::DoMagic(Character& caster, Character* target, const std::shared_ptr<SkillCfgWraper>& skill)
{
    const auto row = MagicConfigMgr::GetById(std::to_string(skill->GetEffectCfg()->Id));
    const std::shared_ptr<IMagic> magic = row ? CreateMagic(m_battle, row->magicType) : nullptr;
    // An earlier magic of the caster goes on in this case, since it is ended only below.
    if (!magic)
    {
        return;
    }
    ForceFinishMagic(&caster); // or what it has changed would stay so
    m_magic.push_back({&caster, magic, {}});
    // Listed before it executes, since AddEvent can only tie steps to a magic that Find can see.
    magic->Execute(caster, target, skill, row);
    Resume();
}

void MagicMgr::ForceFinishMagic(const Caster& caster)
{
    if (const RunningMagic* running = Find(caster))
    {
        // A copy, because Exit may change the list and leave the pointer from Find dangling; the
        // entry is then looked for again by its magic.
        const std::shared_ptr<IMagic> magic = running->magic;
        magic->Exit();
        std::erase_if(m_magic, [&](const RunningMagic& other) { return other.magic == magic; });
    }
    if (!IsInMagic())
    {
        Pause();
    }
}

void MagicMgr::DismissMagic(Character& unit)
{
    if (const RunningMagic* running = Find(&unit))
    {
        // Held here, as a Dismiss that finishes at once would erase the entry and perhaps the last
        // owner with it.
        const std::shared_ptr<IMagic> magic = running->magic;
        magic->Dismiss();
    }
}

void MagicMgr::DismissAllMagic()
{
    for (const std::shared_ptr<IMagic>& magic : AllMagic())
    {
        magic->Dismiss();
    }
}

// --- time

void MagicMgr::OnUpdate()
{
    for (const std::shared_ptr<IMagic>& magic : AllMagic())
    {
        magic->OnUpdate(engine::Clock::FrameTime());
    }
}

void MagicMgr::Pause()
{
    m_updateExecuter->Pause();
}

void MagicMgr::Resume()
{
    m_updateExecuter->Resume();
}

void MagicMgr::AddEvent(const Caster& caster, float delay, std::function<void()> step, std::function<bool()> condition)
{
    const RemovalAction cancel =
        m_battle.events.RegisterForDelay(delay,
                                         [step = std::move(step), condition = std::move(condition)]
                                         {
                                             // Asked when the delay is over, not when the step is
                                             // added.
                                             if (!condition || condition())
                                             {
                                                 step();
                                             }
                                         });
    // For a caster without an entry the step is still registered, but CancelEvents can't reach it.
    if (RunningMagic* running = Find(caster))
    {
        running->steps += cancel;
    }
}

void MagicMgr::CancelEvents(const Caster& caster)
{
    if (RunningMagic* running = Find(caster))
    {
        running->steps.Run();
    }
}

void MagicMgr::SetupFinish(float delay, const Caster& caster)
{
    // The finish is a step like the others, so CancelEvents drops it too.
    AddEvent(caster, delay, [this, caster] { ForceFinishMagic(caster); });
}

// --- who has one

bool MagicMgr::IsMagicDoing(const Character& unit) const
{
    return std::ranges::any_of(m_magic, [&](const RunningMagic& running) { return running.caster == &unit; });
}

// The pointer goes into the vector and holds only until a magic is added or removed.
MagicMgr::RunningMagic* MagicMgr::Find(const Caster& caster)
{
    const auto found = std::ranges::find(m_magic, caster, &RunningMagic::caster);
    return found == m_magic.end() ? nullptr : &*found;
}

std::vector<std::shared_ptr<IMagic>> MagicMgr::AllMagic() const
{
    std::vector<std::shared_ptr<IMagic>> all;
    std::ranges::transform(m_magic, std::back_inserter(all), &RunningMagic::magic);
    return all;
}

namespace MagicConfigMgr
{

std::shared_ptr<const CONFIG_battle::magicCfg> GetById(const std::string& id)
{
    auto row = CONFIG_battle::magicCfg::GetByKey(id);
    if (!row)
    {
        GameDebug::LogError("[MagicConfig] GetById [" + id + "] Error !");
    }
    return row;
}

} // namespace MagicConfigMgr
