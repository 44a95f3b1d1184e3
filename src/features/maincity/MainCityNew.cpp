/*
 * Fills five spots with the models of the lineup's heroes and lets each show off after a random
 * pause. Init finds the spots and has to run first; RefreshHeroes then replaces the models that
 * differ and starts one timer per slot. From there a slot goes round: DelayStandby waits, ShowOff
 * asks for the flourish, OnFrame sees it running and times its end, and Rest goes back to the
 * stand and waits again. Slots 0 to 4 are the spots, and slot 5 is the weapon found inside the
 * main role's model.
 */
#include "maincity/MainCityNew.h"

#include "core/AssetManager.h"
#include "core/SoundManager.h"
#include "engine/anim/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/Collider.h"
#include "engine/ui/EventListener.h"
#include "functional/AsynUITask.h"
#include "hero/RoleMgr.h"
#include "hero/models/ModelCreater.h"
#include "hero/panel/RoleLogic.h"
#include "lineup/MainViewEmbattleLogic.h"
#include "maincity/MainViewNewLogic.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/role/RoleCfg.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIUtility.h"

#include <algorithm>

using engine::SceneObject;
using MultiTasks::AsynUITask;

COMPONENT_TYPE(MainCityNew) {}

namespace
{

constexpr const char* PositionNames[] = {"MainPlayerPos", "Hero1Pos", "Hero2Pos", "Hero3Pos", "Hero4Pos"};
constexpr float CrossFade = 0.1f;
constexpr size_t MainRole = 0;
// Has to equal MagicSlot of the class, because the slot numbers of m_dicTransform are passed to
// StandOf and FlourishOf.
constexpr size_t Weapon = 5;

const char* StandOf(size_t slot)
{
    return slot == MainRole ? "mainstand" : slot == Weapon ? "idle" : "stand";
}

// The weapon shares "standby" with the heroes, although its resting state has a name of its own.
const char* FlourishOf(size_t slot)
{
    return slot == MainRole ? "win" : "standby";
}

// Drawn separately for each slot, so that the models don't all show off at the same moment.
float RandomPause()
{
    constexpr float Shortest = 13;
    constexpr float Longest = 35;
    return engine::Random::Instance().Range(Shortest, Longest);
}

void AddShadow(SceneObject& model)
{
    if (SceneObject* const shadow = AssetManager::LoadRes<SceneObject>("Assets/Prefab/Effect/Common/shadow.prefab"))
    {
        SceneObject* const ground = model.FindChild("bind_root");
        shadow->SetParent(ground ? ground : &model, engine::Attach::KeepLocal);
        shadow->SetLocalPosition(engine::Vec3(0));
        shadow->SetName(shadow->Name() + "_special");
    }
}

} // namespace

void MainCityNew::Init()
{
    m_haveInit = true;
    for (size_t spot = 0; spot < Spots; ++spot)
    {
        m_positions[spot] = UIUtility::Find<SceneObject>(*Owner(), std::string("Player/") + PositionNames[spot]);
        // The listener holds the spot and not the hero, so it stays right when RefreshHeroes
        // changes who stands there.
        engine::EventListener::Get(*m_positions[spot]).onClick = [this, spot](SceneObject&) { OnClickPos(spot); };
    }
    ResetMotionTime();
}

void MainCityNew::ResetMotionTime()
{
    std::ranges::generate(m_dicRandomTimeForAnimation, RandomPause);
}

/// By spot, in the order of the hero list.
std::array<std::string, MainCityNew::Spots> MainCityNew::HeroesOnStage() const
{
    constexpr int32_t Campaign = 5;
    std::array<std::string, Spots> stage;
    GameData& data = GameData::Instance();
    const auto lineup = data.GetEmbattlePositionInfo(Campaign, "copy");
    // Without a lineup the main role stands alone and the other spots stay free.
    if (!lineup || lineup->pos.empty())
    {
        stage[MainRole] = data.GetMainRoleUserIDbyDataHolder();
        return stage;
    }
    std::vector<std::shared_ptr<tagRoleData>> heroes;
    for (const EmbattleHeroPosition& position : lineup->pos)
    {
        // An entry without role data is skipped and those after it move up, so free spots are
        // found only at the end.
        if (const auto hero = data.GetRoleDataByUUID(position.id))
        {
            heroes.push_back(hero);
        }
    }
    // The stable sort keeps the lineup's order among heroes that compare equal. Whoever comes
    // first gets spot 0 with the main role's animations, and those after the fifth are left out.
    std::ranges::stable_sort(heroes, [](const auto& a, const auto& b) { return RoleMgr::CompareHas(*a, *b) < 0; });
    for (size_t spot = 0; spot < std::min(Spots, heroes.size()); ++spot)
    {
        stage[spot] = heroes[spot]->UUID();
    }
    return stage;
}

void MainCityNew::RefreshHeroes(bool forceMainRole)
{
    const auto stage = HeroesOnStage();
    for (size_t spot = 0; spot < Spots; ++spot)
    {
        // A spot whose hero is unchanged keeps its model. If A, B, C becomes A, C, spot 0 stays,
        // spot 1 changes from B to C and spot 2 is emptied.
        if (stage[spot] != m_dicHeroId[spot] || (spot == MainRole && forceMainRole))
        {
            if (const auto old = std::exchange(m_dicTransform[spot], nullptr))
            {
                old->Destroy();
            }
            m_dicHeroId[spot] = stage[spot];
            m_dicTransform[spot] = stage[spot].empty() ? nullptr : CreateModelInPos(stage[spot], spot);
        }
        ShowNoHeroFx(spot, !stage[spot].empty()    ? FxState::None
                           : CheckCanAddHero(spot) ? FxState::NoHero
                                                   : FxState::NobodyYet);
    }
    // The weapon is part of the main role's model, so it has to be looked up again after that
    // model may have been replaced.
    m_dicTransform[MagicSlot] = m_dicTransform[MainRole] ? m_dicTransform[MainRole]->FindChild("magic") : nullptr;
    // Timers and awaited flourishes may still belong to models that were just destroyed, so both
    // go before new timers start.
    CancelTimers();
    m_listPlayingStandby.clear();
    if (!IsRunning())
    {
        return; // the main screen calls again when it shows the city
    }
    for (size_t slot = 0; slot < Slots; ++slot)
    {
        DelayStandby(slot);
    }
}

void MainCityNew::FashionHaveChanged()
{
    RefreshHeroes(true);
    // Cleared here so that OnEnabled doesn't make the main role again for the same change.
    MainViewNewLogic::Instance().fashionHaveChanged = false;
}

void MainCityNew::MagicHaveChanged()
{
    RefreshHeroes(true);
    MainViewNewLogic::Instance().magicHaveChanged = false;
}

SceneObject* MainCityNew::CreateModelInPos(const std::string& hero, size_t spot)
{
    const auto role = GameData::Instance().GetRoleDataByUUID(hero);
    // Without role data or a table row the spot gets no model, and the code that uses the slots
    // has to expect none.
    const auto row = role ? CONFIG_role::RoleCfg::GetByKey(role->TemplateId()) : nullptr;
    SceneObject* const model =
        row ? CreateModel(row->modelId, *UIUtility::Find<SceneObject>(*m_positions[spot], "Hero")) : nullptr;
    if (!model)
    {
        return nullptr;
    }
    model->SetLocalRotation({1, 0, 0, 0});
    model->SetLocalScale(engine::Vec3(1));
    if (auto* const animator = model->Get<engine::Animator>())
    {
        // With root motion on, an animation could carry the model away from its spot.
        animator->rootMotion = false;
        animator->Play(StandOf(spot));
    }
    return model;
}

SceneObject* MainCityNew::CreateModel(int32_t modelId, SceneObject& parent)
{
    // The model id decides, not the spot: the player's own model comes from RoleMgr, every other
    // one from the pool.
    SceneObject* const model = modelId == GameData::MainRole()->ModelID()
                                   ? RoleMgr::PlayerModel(&parent, ViewID::MainView)
                                   : ModelCreater::CreatModelFromPool(&parent, modelId);
    if (!model)
    {
        return nullptr;
    }
    AddShadow(*model);
    if (auto* const collider = model->Get<engine::BoxCollider>())
    {
        collider->SetEnabled(false); // the place itself is tapped
    }
    // Done after AddShadow, so that the shadow gets the layer as well.
    model->SetLayerOfSubtree(engine::Layer::Default);
    return model;
}

bool MainCityNew::CheckCanAddHero(size_t spot)
{
    // Spots count from 0: with 3 heroes spots 0 to 2 can be filled, while spot 3 needs a fourth.
    return GameData::Instance().GetHeroCount() - 1 >= static_cast<int32_t>(spot);
}

void MainCityNew::ShowNoHeroFx(size_t spot, FxState state)
{
    UIUtility::Find<SceneObject>(*m_positions[spot], "FXNoHero")->SetActive(state == FxState::NoHero);
    UIUtility::Find<SceneObject>(*m_positions[spot], "FXHaveHero")->SetActive(state == FxState::NobodyYet);
}

void MainCityNew::OnClickPos(size_t spot)
{
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_click.mp3");
    // The hero is looked up at the tap. Without one the lineup opens only if the player has enough
    // heroes for this spot; otherwise there is just the sound.
    if (const auto hero = GameData::Instance().GetRoleDataByUUID(m_dicHeroId[spot]))
    {
        RoleLogic::Show(hero->TemplateId());
    }
    else if (CheckCanAddHero(spot))
    {
        MainViewEmbattleLogic::ShowView();
    }
}

void MainCityNew::DelayStandby(size_t slot)
{
    // Uses the stored pause and draws the next one at once: with 20 stored and 31 drawn, this wait
    // takes 20 and the one after it 31.
    m_actionCancel[slot] = AsynUITask::Run(this, std::exchange(m_dicRandomTimeForAnimation[slot], RandomPause()),
                                           [this, slot] { ShowOff(slot); });
}

void MainCityNew::ShowOff(size_t slot)
{
    // A slot without a model or animator ends its round here and gets no new timer until
    // RefreshHeroes starts one.
    auto* const animator = m_dicTransform[slot] ? m_dicTransform[slot]->Get<engine::Animator>() : nullptr;
    if (animator)
    {
        animator->CrossFade(FlourishOf(slot), CrossFade);
        m_listPlayingStandby.push_back({slot, animator});
    }
}

void MainCityNew::Rest(size_t slot)
{
    if (auto* const animator = m_dicTransform[slot] ? m_dicTransform[slot]->Get<engine::Animator>() : nullptr)
    {
        animator->CrossFade(StandOf(slot), CrossFade);
        DelayStandby(slot);
    }
}

void MainCityNew::OnFrame()
{
    std::erase_if(m_listPlayingStandby,
                  [this](const Flourish& flourish)
                  {
                      const auto state = flourish.animator ? flourish.animator->Current() : engine::AnimatorState();
                      // Right after the cross-fade is asked for, the animator may still report the
                      // old state, whose length would be wrong for the timer. The entry therefore
                      // stays until the flourish itself is the current state.
                      if (flourish.animator && !state.Is(FlourishOf(flourish.slot)))
                      {
                          return false;
                      }
                      if (flourish.animator)
                      {
                          // Takes the place of the pause that has run out, so CancelTimers also
                          // reaches a flourish under way. If the animator is gone, the entry is
                          // dropped without a timer.
                          m_actionCancel[flourish.slot] =
                              AsynUITask::Run(this, state.length, [this, slot = flourish.slot] { Rest(slot); });
                      }
                      return true;
                  });
}

void MainCityNew::OnEnabled()
{
    if (!m_haveInit)
    {
        return;
    }
    ResetMotionTime();
    // OnDisabled may have cancelled the timer that leads to Rest, so a model could be stuck in its
    // flourish. The stand is therefore played directly, without a fade.
    for (size_t spot = 0; spot < Spots; ++spot)
    {
        if (auto* const animator = m_dicTransform[spot] ? m_dicTransform[spot]->Get<engine::Animator>() : nullptr)
        {
            animator->Play(StandOf(spot));
        }
    }
    if (MainViewNewLogic::Instance().fashionHaveChanged)
    {
        FashionHaveChanged();
    }
    if (MainViewNewLogic::Instance().magicHaveChanged)
    {
        MagicHaveChanged();
    }
}

void MainCityNew::OnDisabled()
{
    CancelTimers();
}

void MainCityNew::CancelTimers()
{
    // The handles stay in the array, so one can be called again, as by OnDisabled and then
    // RefreshHeroes.
    for (const RemovalAction& cancel : m_actionCancel)
    {
        cancel();
    }
}
