/*
 * Takes one box of loot through its life: thrown in an arc, opened on landing, then replaced by an
 * icon that flies to the counter, where the item is counted and the box expires. Where the box or
 * the icon cannot be made, the chain skips ahead to the counting. Flags swapped with std::exchange
 * let pickup, finish and counting happen once each, whichever path gets there first. A box must be
 * owned by a shared_ptr, since the icon's flight holds a weak pointer to it.
 */
#include "battle/hud/DropBox.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/ResultDataControl.h"
#include "battle/hud/HudTables.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/Character.h"
#include "battle/units/UnitInfo.h"
#include "core/Pools.h"
#include "core/SoundManager.h"
#include "engine/anim/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "tables/battle/BattleTables.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <cmath>
#include <utility>

using engine::SceneObject;
using engine::Vec3;

namespace
{

constexpr const char* OpenedPart = "fx_500013_open";

std::vector<float> RangeOf(const CONFIG_battle::Drop& look)
{
    std::vector<float> range;
    for (const std::string& number : StringUtils::Split(look.range, '|'))
    {
        range.push_back(ParseFloat(number));
    }
    // ParabolaMove reads indices 0 to 3 unchecked. A short text is filled up with zeros, a longer
    // one is cut.
    range.resize(4);
    return range;
}

void PlaySound(const char* id)
{
    SoundManager::Instance().PlayEffectSound(SoundEffectCfgHelper::GetPath(id));
}

/// Where the game's camera shows a point, in the root's own units.
Vec3 OnScreen(Vec3 point, const SceneObject& root)
{
    const engine::Camera* const game = BattleHooks::Instance().mainCamera();
    const engine::Camera* const ui = UIBattleMgr::GetUICamera();
    // Viewport coordinates are common to both cameras, so they carry the point from the game's
    // world into that of the UI. If a camera is missing, the result is the origin.
    return game && ui ? root.ToLocal(ui->ViewportToWorld(game->WorldToViewport(point))) : Vec3(0);
}

} // namespace

// --- the arc

ParabolaMove::ParabolaMove(SceneObject& object, Vec3 start, Vec3 owner, int32_t count, const std::vector<float>& range,
                           engine::Random& random)
    : m_MoveObj(&object), StartPosition(start), m_floor(owner.y)
{
    constexpr float Seconds = 0.6f;
    // More boxes scatter wider, by the square root: with 4 boxes and a range starting 1|2, x falls
    // between 2 left and 4 right of the owner. The first number is subtracted, while the third is
    // used as it is and brings its own sign. Depth does not grow with the count.
    const float spread = std::sqrt(static_cast<float>(count));
    const float targetX = owner.x + random.Range(-spread * range[0], spread * range[1]);
    const float targetZ = owner.z + random.Range(range[2], range[3]);
    // 0.6 s is when 6t - 10t² is back at zero, so it belongs to YSpeed and Gravity in OnUpdate and
    // must change with them. From a start above the floor the flight lasts longer, about 0.74 s
    // from 1 unit up, and carries past the target.
    XAxisSpeed = (targetX - start.x) / Seconds;
    ZAxisSpeed = (targetZ - start.z) / Seconds;
    object.SetPosition(start);
}

bool ParabolaMove::OnUpdate(float centerX)
{
    constexpr float YSpeed = 6;
    constexpr float Gravity = 20;
    constexpr float FieldEdge = 8;
    constexpr float Bounce = -1.5f;
    // An object that has gone counts as landed, so that the box's next steps still follow.
    if (isEnd || !m_MoveObj)
    {
        return true;
    }
    Vec3 place = m_MoveObj->Position();
    const float beyond = place.x - centerX;
    if (std::abs(beyond) >= FieldEdge && beyond * XAxisSpeed > 0) // only on its way out, or it would shake for ever
    {
        // At 8.2 from the centre a speed of 4 turns into -6. In the next frame the product is
        // negative, so the speed is not turned again on the way back.
        XAxisSpeed *= Bounce;
    }
    const float frameTime = engine::Clock::FrameTime();
    timeTotal += frameTime;
    place.x += XAxisSpeed * frameTime;
    place.z += ZAxisSpeed * frameTime;
    // Height comes from the total time and not from summed steps, so the frame rate does not bend
    // the arc. Its top is 0.9 above the start, after 0.3 s.
    place.y = StartPosition.y + timeTotal * YSpeed - Gravity / 2 * timeTotal * timeTotal;
    isEnd = place.y <= m_floor;
    place.y = std::max(place.y, m_floor);
    m_MoveObj->SetPosition(place);
    return false;
}

// --- the box

DropBox::DropBox(Character& unit, const DropInfo& info, int32_t dropCount, engine::Random& random)
    : m_info(info), m_look(CONFIG_battle::Drop::GetByKey(std::to_string(info.type))),
      m_name(std::to_string(unit.ModelId))
{
    if (!m_look)
    {
        // No arc is made for such a box, so OnUpdate never gets to the steps that read m_look.
        m_IsExpired = true;
        return;
    }
    // A path ending in ".prefab" is a model from the pool; any other is the name of a child of the
    // unit. HideBox needs the difference, as the unit's own part must not go to the pool.
    m_isPooled = m_look->modelPath.ends_with(".prefab");
    m_Box = m_isPooled ? Pools::CreateFromBattlePool(m_look->modelPath) : unit.Owner()->FindChild(m_look->modelPath);
    if (!m_Box)
    {
        // weak_from_this is still empty inside the constructor. That does no harm here, because
        // without m_Box no icon and no flight are made and the item is counted at once.
        PickupBox();
        return;
    }
    if (m_isPooled)
    {
        m_Box->SetName(m_name + "_dropbox");
    }
    PlaySound("10053");
    if (SceneObject* const opened = m_Box->FindChild(OpenedPart))
    {
        opened->SetActive(false);
    }
    const SceneObject* const bone = unit.m_UnitInfo ? unit.m_UnitInfo->FindBoneByName(UnitInfo::HitName) : nullptr;
    m_ParabolaMove = std::make_unique<ParabolaMove>(*m_Box, bone ? bone->Position() : unit.Position(), unit.Position(),
                                                    dropCount, RangeOf(*m_look), random);
}

DropBox::~DropBox()
{
    ForceDestroy();
}

void DropBox::OnUpdate()
{
    if (!m_isGain && m_ParabolaMove && m_ParabolaMove->OnUpdate(BattleHooks::Instance().battleCenter().x))
    {
        // With the arc gone, later updates do nothing, so Open runs once.
        m_ParabolaMove.reset();
        Open();
    }
}

void DropBox::Open()
{
    constexpr float SecondsOpen = 1.5f;
    SceneObject* const opened = m_Box ? m_Box->FindChild(OpenedPart) : nullptr;
    if (opened)
    {
        opened->SetActive(true);
        if (auto* const animator = m_Box->GetInSubtree<engine::Animator>())
        {
            animator->Play("open");
        }
    }
    // The wait is the same when the box has no opened part. The task captures plain this, so it is
    // kept in m_later for ForceDestroy to take back.
    m_later += MultiTasks::AsynUITask::Run(SecondsOpen, [this] { PickupBox(); });
}

SceneObject* DropBox::Counter() const
{
    const SceneObject* const counter = UIBattleMgr::Instance().GetUIItemDropBox();
    return counter ? counter->FindChild("icon_chest") : nullptr;
}

void DropBox::PickupBox()
{
    constexpr float SecondsToCounter = 0.5f;
    if (std::exchange(m_isGain, true))
    {
        return;
    }
    const SceneObject* const counter = Counter();
    SceneObject* const icon = m_Box && counter ? Pools::CreateFromBattlePool(m_look->flyPath) : nullptr;
    if (icon)
    {
        m_BoxFlyEffect = icon;
        UIBattleMgr::Instance().AddUIChild(*icon);
        icon->SetName(m_name + "_flybox");
        // AddUIChild must come first: the start and the goal of the flight are both in the
        // coordinates of the parent it gives the icon.
        const SceneObject& layer = icon->Parent() ? *icon->Parent() : *icon;
        icon->SetLocalPosition(OnScreen(m_Box->Position(), layer));
        auto* const flight = engine::TweenPosition::Begin(*icon, SecondsToCounter, layer.ToLocal(counter->Position()));
        // The flight can outlast the box, and then the lock fails and nothing is counted.
        flight->onFinished.Set(
            [box = weak_from_this()]
            {
                if (const auto live = box.lock())
                {
                    live->OnPickupFinished();
                }
            });
        PlaySound("10008");
    }
    // Comes after the icon is placed, since the icon starts from the position of m_Box.
    HideBox();
    if (!icon)
    {
        OnPickupFinished();
    }
}

void DropBox::OnPickupFinished()
{
    // ForceDestroy sets this flag too, so a flight that ends after it counts nothing. Once it is
    // set, the manager may drop the box, and the destructor gives the icon back.
    if (std::exchange(m_IsExpired, true))
    {
        return;
    }
    // Counted before the effect, so the item does not depend on the counter being visible.
    ResultDropItem();
    constexpr float SecondsOfGain = 1;
    const SceneObject* const counter = Counter();
    const bool isSeen = counter && counter->IsActiveInHierarchy(); // the last box may come after the battle's end
    SceneObject* const gain = isSeen ? Pools::CreateFromBattlePool(m_look->gainPath) : nullptr;
    if (gain)
    {
        UIBattleMgr::Instance().AddUIChild(*gain);
        gain->SetPosition(counter->Position());
        gain->DestroyAfter(SecondsOfGain);
    }
}

void DropBox::ResultDropItem()
{
    // Shared by the normal arrival and the settling of all boxes at once, so an item settled early
    // is not counted again when its icon lands.
    IResultData* const result = std::exchange(m_IsResult, true) ? nullptr : Battle::Current().resultData.GetMode();
    if (result)
    {
        const IResultData::Change change = result->AddDropItemData(m_info.id, m_info.count);
        UIBattleMgr::Instance().AddDropCount(change.totalCount, change.realCount);
    }
}

void DropBox::HideBox()
{
    // Emptying m_Box first makes a second call harmless; the same object must not go back to the
    // pool twice.
    if (SceneObject* const box = std::exchange(m_Box, nullptr).Get())
    {
        m_isPooled ? Pools::DeleteFromBattlePool(box) : box->SetActive(false);
    }
}

void DropBox::ForceDestroy()
{
    // Taken back first, because the waiting task would call PickupBox on a box that may be gone.
    // Nothing is counted here: an item still due needs ResultDropItem.
    m_later.Run();
    m_IsExpired = true;
    HideBox();
    if (SceneObject* const icon = std::exchange(m_BoxFlyEffect, nullptr).Get())
    {
        Pools::DeleteFromBattlePool(icon);
    }
}
