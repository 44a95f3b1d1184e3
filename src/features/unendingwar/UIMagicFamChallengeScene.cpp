/*
 * Runs the set behind the challenge screen: it fills the places with pooled models, passes clicks
 * to UIMagicFamChallengeLogic and plays four moves, for boat, camera, box and buff. A move begins
 * with Prepare, which hides the groups and raises the veil. Play then starts the animator and
 * marks the part as moving. Update, called each frame, notices the end, lowers the veil and calls
 * back into the view. The models made by FreshRoleAndOtenrModel stay in m_models until
 * DestroyOtherModel returns them to the pool.
 */
#include "unendingwar/UIMagicFamChallengeScene.h"

#include "engine/anim/Animator.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/ui/EventListener.h"
#include "fashion/FashionHelperExt.h"
#include "fashion/FashionMgr.h"
#include "hero/models/ModelCreater.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIUtility.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UnendingWarLogic.h"
#include "util/Numbers.h"

#include <utility>

using engine::Animator;
using engine::SceneObject;

namespace
{

/// A place on the boat.
struct EnemyPlace
{
    // Parent of the enemy's model and also what gets clicked.
    const char* slot;
    const char* pedestal;
    void (UIMagicFamChallengeLogic::*onClick)();
};
// The order is that of the chapter's selectableDungeons, and AnchorOf takes the same index, so the
// entries can't be rearranged alone.
constexpr std::array<EnemyPlace, 3> EnemyPlaces{{
    {"renwu/renwu/jiandan", "renwu/renwu/jiandan/dizuo_jiandan", &UIMagicFamChallengeLogic::OnClickJiandan},
    {"renwu/renwu/kunnan", "renwu/renwu/kunnan/dizuo_kunnan", &UIMagicFamChallengeLogic::OnClickKunnan},
    {"renwu/renwu/fengkuang", "renwu/renwu/fengkuang/dizuo_fengkuang", &UIMagicFamChallengeLogic::OnClickFengkuang},
}};
constexpr size_t Middle = 1;

/// The model of whoever leads those who hold the dungeon; 0 when nobody is known to hold it.
int32_t EnemyModel(const MSDungeonInfo& dungeon)
{
    // The team is optional, and front() on an empty hero list would be undefined.
    if (!dungeon.enimyTeam || dungeon.enimyTeam->hero.empty())
    {
        return 0;
    }
    const std::string& hero = dungeon.enimyTeam->hero.front().baseInfo.tmpId;
    // The id counts up to the first underscore: "1203_2" gives 1203. Without one, find returns
    // npos and substr keeps the whole text.
    return ParseInt(hero.substr(0, hero.find('_')));
}

} // namespace

UIMagicFamChallengeScene::UIMagicFamChallengeScene(SceneObject& root, UIMagicFamChallengeView& view)
    : m_root(&root), m_view(view), m_veil(UIUtility::Find(root, "Main Camera/Main Camera/Particle System"))
{
    for (Part* const part : {&m_boat, &m_camera, &m_box, &m_buff})
    {
        part->object = UIUtility::Find(root, part->group);
        part->animator = root.Get<Animator>(part->animated);
        if (part->animator)
        {
            part->animator->keepState = true; // the lineup may hide the screen while they move
        }
    }
    // Only after the loop, since it works on the objects that the loop has just found.
    HideAllParts();
    SceneObjectExtension::AddUICamera(root.Get<engine::Camera>(m_camera.animated));
    for (const EnemyPlace& place : EnemyPlaces)
    {
        // The member pointer is copied into the handler, which asks for the logic's instance only
        // when the click comes.
        UIUtility::SetSceneObjectClickEvent(root.FindChild(place.slot), [onClick = place.onClick](SceneObject&)
                                            { (UIMagicFamChallengeLogic::Instance().*onClick)(); });
    }
    // These two have their colliders switched off: the hand opens them.
    UIUtility::SetSceneObjectClickEvent(root.FindChild(m_box.animated),
                                        [](SceneObject&) { UIMagicFamChallengeLogic::OnClickBox(); });
    UIUtility::SetSceneObjectClickEvent(root.FindChild(m_buff.animated),
                                        [](SceneObject&) { UIMagicFamChallengeLogic::OnClickBuff(); });
}

// --- who stands there

void UIMagicFamChallengeScene::FreshRoleAndOtenrModel()
{
    const auto chapter =
        MagicFamChapterDataHolder::Instance().getChapterInfo(UnendingWarLogic::Instance().entryChpterId);
    if (!chapter || !m_root)
    {
        return;
    }
    const std::vector<MSDungeonInfo>& dungeons = chapter->selectableDungeons;
    // With one dungeon, that one takes the middle place; with none, the three places stay empty
    // and the outer pedestals are away too.
    const bool isAlone = dungeons.size() < EnemyPlaces.size();
    ShowOtherDi(!isAlone);
    for (size_t i = 0; i < EnemyPlaces.size(); ++i)
    {
        // This also guards the index below: alone, only the middle reads entry 0, and only if
        // there is one; otherwise there are at least three entries for i = 0 to 2.
        const bool isTaken = isAlone ? i == Middle && !dungeons.empty() : true;
        const int32_t model = isTaken ? EnemyModel(dungeons[isAlone ? 0 : i]) : 0;
        if (model == 0)
        {
            continue;
        }
        SceneObject* const enemy = ModelCreater::CreatModelFromPool(m_root->FindChild(EnemyPlaces[i].slot), model);
        enemy->SetLocalPosition({0, 0, 0});
        enemy->SetLocalScale(engine::Vec3(0.01f)); // the boat comes in centimetres, and lies on its side
        enemy->SetLocalAngles({0, -90, -90});
        if (auto* const collider = enemy->Get<engine::BoxCollider>())
        {
            collider->SetEnabled(false); // the place itself is clicked
        }
        // Models are added to the list, not replaced, so a second filling needs DestroyOtherModel
        // first.
        m_models.emplace_back(enemy);
    }
    if (SceneObject* const place = m_root->FindChild("ScenesBuilding/zhujue/202005_skin"))
    {
        const int32_t model = FashionHelperExt::GetMainRoleModelId(FashionMgr::GetFashionUsed().get());
        SceneObject* const hero = ModelCreater::CreatModelFromPool(place, model);
        hero->SetLocalPosition({0, 0, 0});
        hero->SetLocalAngles({0, -90, 0});
        // The player shares the list with the enemies, so he gets the same "stand" and goes back
        // to the pool with them.
        m_models.emplace_back(hero);
    }
}

void UIMagicFamChallengeScene::DestroyOtherModel()
{
    // The exchange empties m_models before the loop runs, so a second call finds nothing to return
    // twice.
    for (auto& model : std::exchange(m_models, {}))
    {
        ModelCreater::ReturnToModelPool(model);
    }
}

void UIMagicFamChallengeScene::PlayStandAnimator() const
{
    for (const auto& model : m_models)
    {
        if (auto* const animator = model ? model->Get<Animator>() : nullptr)
        {
            animator->Play("stand");
        }
    }
}

SceneObject* UIMagicFamChallengeScene::AnchorOf(size_t place) const
{
    // A place above 2 makes at() throw; a missing pedestal or anchor gives null instead.
    const SceneObject* const pedestal = m_root ? m_root->FindChild(EnemyPlaces.at(place).pedestal) : nullptr;
    return pedestal ? pedestal->FindChild("anchor") : nullptr;
}

void UIMagicFamChallengeScene::ShowOtherDi(bool isShown) const
{
    // Uses m_root unchecked: the caller has to make sure of it first. The middle pedestal is left
    // as it is.
    for (size_t i = 0; i < EnemyPlaces.size(); ++i)
    {
        if (i != Middle)
        {
            SceneObjectExtension::FastVisible(m_root->FindChild(EnemyPlaces[i].pedestal), isShown);
        }
    }
}

// --- what moves

void UIMagicFamChallengeScene::HideAllParts() const
{
    // The camera is left out, because the veil hangs below its group and has to be seen while the
    // others are hidden.
    for (const Part* const part : {&m_boat, &m_box, &m_buff})
    {
        SceneObjectExtension::FastVisible(part->object.Get(), false);
    }
}

bool UIMagicFamChallengeScene::Prepare(const Part& part) const
{
    // Checked before anything changes, so a false answer leaves the scene untouched and the caller
    // may ask again.
    if (!part.animator)
    {
        return false;
    }
    HideAllParts();
    SceneObjectExtension::FastVisible(m_veil.Get(), true);
    return true;
}

void UIMagicFamChallengeScene::Play(Part& part) const
{
    if (!part.animator)
    {
        return;
    }
    part.object->SetActive(true);
    // HasEnded switched the animator off after the last move, so a repeat needs it on again.
    part.animator->SetEnabled(true);
    part.animator->Play(part.state);
    part.isMoving = true;
}

void UIMagicFamChallengeScene::PlayAlone(Part& part) const
{
    HideAllParts();
    Play(part);
}

void UIMagicFamChallengeScene::showAnimatorSecond()
{
    // Not PlayAlone, which would hide the boat while the camera moves up to it.
    Play(m_camera);
    PlayStandAnimator();
}

bool UIMagicFamChallengeScene::HasEnded(Part& part)
{
    if (!part.isMoving || !part.animator)
    {
        return false;
    }
    const engine::AnimatorState state = part.animator->Current();
    // The time counts only in the part's own state. One full pass is 1, so 0.98 and exactly 1
    // still move, and 1.02 has ended.
    if (!state.Is(part.state) || state.normalizedTime <= 1)
    {
        return false;
    }
    part.animator->SetEnabled(false);
    // Cleared so that the next frame answers false and the view hears of each move once.
    part.isMoving = false;
    return true;
}

void UIMagicFamChallengeScene::Update()
{
    const auto unveilAfter = [this](Part& part)
    {
        const bool hasEnded = HasEnded(part);
        if (hasEnded)
        {
            SceneObjectExtension::FastVisible(m_veil.Get(), false);
        }
        return hasEnded;
    };
    if (unveilAfter(m_boat))
    {
        m_view.showAnimatorEnd();
    }
    // The result is dropped: the camera's end only switches its animator off, and the boat's end
    // is what the view waits for.
    HasEnded(m_camera);
    // If the box ends, the buff isn't asked in this frame; its isMoving stays set, so its end
    // would be seen in the next one.
    if (unveilAfter(m_box) || unveilAfter(m_buff))
    {
        m_view.ShowOpenNotice();
    }
}
