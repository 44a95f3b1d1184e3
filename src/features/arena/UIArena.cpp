/*
 * Runs the arena's main window, a flat interface over a 3D stage with the enemies' figures.
 * Refreshing reads everything from ArenaMgr, and the buttons lead back to it, to the network or to
 * other windows, so the fields hold only the stage and its layout. Init3DBackGround loads the
 * stage; the methods that handle figures do nothing without it. Figures come from a pool and must
 * go back before new ones are made, and when the window hides or is destroyed. Names and stands
 * are drawn by other cameras than the figures and are placed by projection.
 */
#include "arena/UIArena.h"

#include "arena/ArenaCfgHelper.h"
#include "arena/ArenaMgr.h"
#include "arena/NetMsg_Arena.h"
#include "arena/UIArenaRules.h"
#include "core/AssetManager.h"
#include "engine/anim/Animator.h"
#include "engine/base/Log.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "hero/models/ModelCreater.h"
#include "maincity/HotPoint.h"
#include "platform/DeviceInfo.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/RankService/RankService.pb.h"
#include "shop/store/StoreMgr.h"
#include "social/ranking/NetMsg_Ranking.h"
#include "social/ranking/UIRankingLogic.h"
#include "tables/arena/ArenaTables.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <algorithm>

using Arena::ResetBtnType;
using engine::Camera;
using engine::Vec3;

COMPONENT_TYPE(UIArena) {}

namespace
{

/// From an enemy's feet to his name and to his stand.
struct Offsets
{
    Vec3 name;
    Vec3 stand;
};

// The offsets are added to a model point's world position. On a 4:3 screen, feet at (2, 0, 5) put
// the name at (2 - 0.1, 1.8, 5) and the stand at (2, -0.4, 5).
Offsets OffsetsFor(DeviceInfo::eScreenScale scale)
{
    switch (scale)
    {
    case DeviceInfo::eScreenScale::Scale_16v10:
        return {{-0.1f, 1.8f, 0}, {-0.05f, -0.3f, 0}};
    case DeviceInfo::eScreenScale::Scale_3v2:
        return {{-0.1f, 1.85f, 0}, {0, -0.3f, 0}};
    case DeviceInfo::eScreenScale::Scale_4v3:
        return {{-0.1f, 1.8f, 0}, {0, -0.4f, 0}};
    default: // 16:9 and wider
        return {{0, 1.8f, 0}, {0, -0.3f, 0}};
    }
}

std::string PlaceText(int32_t place)
{
    return FormatText(Text(TextKey::ArenaPlace), place);
}

// Zero if the table has no row, so the label would then read like "3/0".
int32_t ChallengesADay()
{
    const auto rules = ArenaCfgHelper::GetArenaInfoConfig();
    return rules ? rules->count : 0;
}

} // namespace

// --- life

void UIArena::OnBindViewElements()
{
    // The manager is looked up at the click, not when binding. This fits only its methods without
    // arguments; the other buttons have their own handlers below.
    const auto bind = [this](const char* button, void (ArenaMgr::*action)())
    { OnClick(button, [action] { (ArenaMgr::Instance().*action)(); }); };
    OnClick("BtnBack", [this] { Close(); });
    bind("BtnLeft/BtnReset", &ArenaMgr::ResetBtnClicked);
    bind("BtnLeft/btns/Jianli", &ArenaMgr::ReqArenaHistoryRankRewardView);
    bind("BtnLeft/btns/BtnRecord", &ArenaMgr::ReqArenaBattleRecord);
    bind("BtnAdjust", &ArenaMgr::ShowDefAdjustView);
    OnClick("BtnLeft/btns/BtnRank", [] { RankingUtils::OpenRankingByCareer(); });
    OnClick("BtnLeft/btns/BtnRule", ShowRules);
    OnClick("BtnLeft/btns/BtnExchange", [] { StoreMgr::ShowStoreView(eStoreType::ArenaStore, true); });
    OnClick("BtnLeft/btns/JiFen", NetMsg_Arena::SendArenaScore);
    HotPoint::Follow(RedPointType::ARENA_WINDOW_RANK_REWARD_POINT, Find("BtnLeft/btns/Jianli"));
    HotPoint::Follow(RedPointType::ARENA_WINDOW_SUM_POINT, Find("BtnLeft/btns/JiFen"));
    HotPoint::Follow(RedPointType::ARENA_WINDOW_BATTLE_LOG, Find("BtnLeft/btns/BtnRecord"));
}

UIArena::SceneObject* UIArena::Init3DBackGround()
{
    modelRoot = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/Arena/Part_ModelBG.prefab");
    // Returning here leaves modelRoot empty, which ShowModels, RemoveModels and PlaceAroundModels
    // test before they touch a point.
    if (!modelRoot)
    {
        return nullptr;
    }
    m_ModelCamera = UIUtility::Find<Camera>(*modelRoot, "ModelCamera");
    m_BgCamera = UIUtility::Find<Camera>(*modelRoot, "Bg/BgCamera");
    SceneObjectExtension::AddUICamera(m_ModelCamera.Get());
    for (size_t i = 0; i < modelPointArr.size(); ++i)
    {
        // Points count from 0 in the prefab, while the names and stands that go with them count
        // from 1: ModelPoint_0 belongs to Label1 and Sprite1.
        modelPointArr[i] = UIUtility::Find(*modelRoot, "ModelPoint_" + std::to_string(i));
        // Kept because dragging turns the point itself; RemoveModels sets this angle again.
        angleArr[i] = modelPointArr[i]->LocalAngles();
    }
    return modelRoot.Get();
}

void UIArena::OnShowView()
{
    // Missing data is only logged. The window still opens: the labels for power, challenges and
    // place keep their text, and the cooldown reads as none.
    if (!ArenaMgr::Instance().GetMyArenaData())
    {
        engine::Log::Warning("Arena data lost!");
    }
    Refresh();
    PlaceAroundModels();
}

void UIArena::OnUpdate()
{
    // The size is compared at each update, but the work is done only when it differs from the one
    // last used, for example after the window is resized.
    if (m_placedOn != engine::UIRoot::ScreenSize())
    {
        PlaceAroundModels();
    }
}

// --- what it shows

void UIArena::Refresh()
{
    refreshEnemy();
    RefreshLabels();
    RefreshUICDTime();
    RefreshOprationBtnAndConsumeLabel();
}

void UIArena::RefreshLabels() const
{
    if (const auto& data = ArenaMgr::Instance().GetMyArenaData())
    {
        Find<Label>("TotalFighting/Fighting")->SetText(std::to_string(data->fighting()));
        Find<Label>("BtnLeft/RemainCnt")
            ->SetText(std::to_string(data->remaincount()) + "/" + std::to_string(ChallengesADay()));
        Find<Label>("BtnLeft/Power")->SetText(PlaceText(data->place()));
    }
}

void UIArena::RefreshUICDTime() const
{
    const auto& data = ArenaMgr::Instance().GetMyArenaData();
    // Nothing is counted down here: each call shows the seconds that the manager's data holds at
    // that moment. Less than one second, or no data, shows as none.
    const int64_t seconds = data ? data->cdtime() : 0;
    Find<Label>("BtnLeft/CdTime")->SetText(seconds < 1 ? "无" : TimeUtil::GetCDTime(seconds, TimeUtil::eCDTime::Short));
}

void UIArena::RefreshOprationBtnAndConsumeLabel() const
{
    const ArenaMgr& arena = ArenaMgr::Instance();
    const ResetBtnType type = arena.GetResetBtnType();
    const auto show = [this](const char* sprite, TextKey text)
    {
        Find<Sprite>("BtnLeft/BtnReset")->SetSpriteName(sprite);
        Find<Label>("BtnLeft/BtnReset/Label")->SetText(Text(text));
    };
    // Set ahead of the switch, so the cost changes even for Invalid, which leaves the button's
    // picture and text as they were.
    Find<Label>("BtnLeft/ZhuangShi/Label")->SetText(std::to_string(arena.GetConsumeCost(type)));
    switch (type)
    {
    case ResetBtnType::ChangeEnemy:
        return show("btn_07", TextKey::ChangeOpponents);
    case ResetBtnType::BuyTimes:
        return show("btn_04", TextKey::BuyArenaFights);
    case ResetBtnType::ResetCDTime:
        return show("btn_04", TextKey::ResetCooldown);
    case ResetBtnType::Invalid:
        return;
    }
}

void UIArena::ShowRules()
{
    const auto& data = ArenaMgr::Instance().GetMyArenaData();
    const auto rules = ArenaCfgHelper::GetArenaInfoConfig();
    // Without the player's data no window opens. A missing config row doesn't prevent it; only the
    // description is then blank.
    if (data)
    {
        UIArenaRules::ShowByRuleInfo(data->place(), data->maxplace(), rules ? rules->describe : "",
                                     ArenaCfgHelper::Instance().GetArenaRuleCfgList());
    }
}

// --- the enemies

void UIArena::refreshEnemy()
{
    // Both walk the same list by index, so slot, name and figure number i stand for the same
    // enemy. Refreshing only one of them after the list changes would mix up enemies.
    FillSlots();
    ShowModels();
}

void UIArena::FillSlots() const
{
    const Arena::EnemyList& enemies = ArenaMgr::Instance().GetEnemyList();
    const auto slots = Find("TiaoZhan")->Children();
    for (size_t i = 0; i < slots.size(); ++i)
    {
        SceneObject& slot = *slots[i];
        // The prefab decides how many slots there are. With two enemies and three slots, the third
        // is hidden.
        slot.SetActive(i < enemies.size());
        if (i < enemies.size())
        {
            UIUtility::SetText(slot, "PaiHang", PlaceText(enemies[i].place()));
            UIUtility::SetText(slot, "ZhanDouLi/Label", std::to_string(enemies[i].fighting()));
            // The enemy is copied into the click, so the button still means the one shown even if
            // the manager's list is replaced meanwhile.
            UIUtility::SetClick(slot, "Button", [enemy = enemies[i]] { ArenaFightPrepare(enemy); });
        }
    }
    for (size_t i = 0; i < Enemies; ++i)
    {
        // The names hang outside the slots, so hiding a slot doesn't hide its name; a place
        // without an enemy gets an empty text instead.
        Find<Label>("MingZi/Label" + std::to_string(i + 1))
            ->SetText(i < enemies.size() ? Label::Escape(enemies[i].name()) : "");
    }
}

void UIArena::ArenaFightPrepare(const ArenaService::ArenaInfo& enemy)
{
    ArenaMgr& arena = ArenaMgr::Instance();
    const auto& data = arena.GetMyArenaData();
    // Missing data counts as no fights left. This check comes before the cooldown, so a player
    // with 0 fights and 30 seconds to wait hears of the fights. With 1 left and a cooldown of 0
    // the request goes out.
    if (!data || data->remaincount() < 1)
    {
        return UIMsgTips::Show(TextKey::NoArenaFightsLeft);
    }
    if (data->cdtime() > 0)
    {
        return UIMsgTips::Show(TextKey::ArenaIsCoolingDown);
    }
    arena.ReqMsgArenaFightPrepare(enemy.userid());
}

void UIArena::ShowModels()
{
    // Old figures must go first: they are found by name under their point, and with two of the
    // same name one would be missed.
    RemoveModels();
    const Arena::EnemyList& enemies = ArenaMgr::Instance().GetEnemyList();
    // The smaller count rules: five enemies would still give three figures, and two leave the last
    // point bare.
    for (size_t i = 0; modelRoot && i < std::min(enemies.size(), modelPointArr.size()); ++i)
    {
        ShowModel(enemies[i], i);
    }
}

void UIArena::ShowModel(const ArenaService::ArenaInfo& enemy, size_t place)
{
    constexpr float DegreesPerDrag = 5;
    const Ref<SceneObject> point = modelPointArr[place];
    FashionUsed fashion(enemy.fashionusage());
    fashion.career = enemy.career();
    fashion.gender = enemy.sex();
    SceneObject* const model = ModelCreater::CreateRoleAndPetModelWithDefault(&fashion, enemy.modelid(), point.Get(),
                                                                              static_cast<eCareerType>(enemy.career()),
                                                                              static_cast<eSex>(enemy.sex()), Id);
    ModelCreater::CreateMagicModel(model, static_cast<int32_t>(enemy.magicmodelid()));
    // RemoveModels looks for exactly this name, so the two must change together.
    model->SetName("model_" + std::to_string(place));
    // Done after the figure and its magic model are made, so that the parts now under the point
    // take its layer too.
    point->SetLayerOfSubtree(point->GetLayer());
    if (auto* const animator = model->GetInSubtree<engine::Animator>())
    {
        animator->PlayIfNew("idle");
    }
    SceneObjectExtension::SetOnClick(
        model, [id = enemy.userid()](SceneObject&)
        { NetMsg_Ranking::sendMainMsg(RankService::RANK_HERO_INFO, static_cast<int32_t>(eRankingType::AREN), id); });
    SceneObjectExtension::SetOnDrag(model,
                                    [point](SceneObject&, engine::Vec2 movement) {
                                        // Each drag event turns by a fixed step, however far the
                                        // pointer moved: -12 across gives +5 degrees, and 12 gives
                                        // -5. The point turns, not the figure, so the figure's own
                                        // rotation stays as it was made.
                                        point->Turn({0, 1, 0}, movement.x < 0 ? DegreesPerDrag : -DegreesPerDrag);
                                    });
}

void UIArena::RemoveModels()
{
    for (size_t i = 0; modelRoot && i < modelPointArr.size(); ++i)
    {
        SceneObject& point = *modelPointArr[i];
        // A point without a figure is skipped, so hiding the window and then destroying it can
        // both come here.
        if (Ref<SceneObject> model = point.FindChild("model_" + std::to_string(i)))
        {
            // Pooled figures are used again, so the handlers are taken off first; otherwise a
            // later user of the figure would inherit this window's click and drag.
            SceneObjectExtension::SetOnClick(model.Get(), {});
            SceneObjectExtension::SetOnDrag(model.Get(), {});
            ModelCreater::ReturnToModelPool(model);
        }
        // The pet is removed through the point, apart from the figure that went back to the pool.
        ModelCreater::DeletePet(&point);
        point.SetLocalAngles(angleArr[i]);
    }
}

void UIArena::PlaceAroundModels()
{
    // Noted before the check below, so a missing stage or camera isn't tried again at each update,
    // only when the size changes or the window is shown.
    m_placedOn = engine::UIRoot::ScreenSize();
    Camera* const interface = UIManager::Instance().Roots().UICamera();
    if (!modelRoot || !interface)
    {
        return;
    }
    const auto follow = [this](SceneObject& object, const Camera& camera, Vec3 point)
    {
        // From the world to the screen through the model camera, then back into the world through
        // the camera that draws the object. Both then appear at the same spot on the screen,
        // though their world positions differ. The object keeps its own depth.
        const Vec3 there = camera.ScreenToWorld(m_ModelCamera->WorldToScreen(point));
        object.SetPosition({there.x, there.y, object.Position().z});
    };
    const Offsets offsets = OffsetsFor(DeviceInfo::LocalScreenScale);
    for (size_t i = 0; i < modelPointArr.size(); ++i)
    {
        const Vec3 feet = modelPointArr[i]->Position();
        const std::string number = std::to_string(i + 1);
        // Names belong to the interface camera and stands to the background's; swapping the two
        // would put them beside the figures.
        follow(*Find("MingZi/Label" + number), *interface, feet + offsets.name);
        follow(*UIUtility::Find(*modelRoot, "Bg/BG (1)/Sprite" + number), *m_BgCamera, feet + offsets.stand);
    }
}
