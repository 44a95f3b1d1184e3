/*
 * Plays the finishing or opening animation of a chapter that the player hasn't seen yet. Show
 * works out what is due for the chapter; an opening is greeted at once, while a finishing first
 * locks the UI and waits for the levels on the map to flash. Both end in Greet, which opens the
 * view, notes the animation in the player's data and sends that to the server. What has been seen
 * is kept for the normal and the elite line separately, as the last chapter id and animation type.
 */
#include "campaign/MapAnimationLogic.h"

#include "campaign/CopyCfg.h"
#include "campaign/CopyChapterRewardLogic.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/MapAnimationView.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/GameMainEvent.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "functional/AsynUITask.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/UserRecords.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <utility>

using MultiTasks::AsynUITask;

namespace
{

/// What the player has seen last, of the chapter's kind; none for a chapter that has no animations.
struct LastSeen
{
    // Points into the player's own state, so that UpdateMapAnimState can write through it. Both
    // pointers are set or both are null.
    int32_t* mapId = nullptr;
    int32_t* type = nullptr;
};

LastSeen LastSeenOf(MapAnimationState& state, int32_t mapId)
{
    const auto chapter = WorldMapCfgHelper::Instance().GetCfg(mapId);
    // An unknown chapter becomes -1 and ends in the default branch, like one that is neither
    // normal nor elite.
    switch (chapter ? chapter->levelType : -1)
    {
    case CopyType::COPY_TYPE_NORMAL:
        return {&state.normalMapId, &state.normalAnimState};
    case CopyType::COPY_TYPE_ELITE:
        return {&state.eliteMapId, &state.eliteAnimState};
    default:
        return {};
    }
}

/// The player knows these from the beginning.
bool IsAlwaysOpen(int32_t mapId)
{
    return mapId == 1001 || mapId == 1002;
}

} // namespace

MapAnimationLogic::MapAnimationLogic()
{
    SCRIPT_OVERRIDE("MapAnimationLogic", "MapAnimationLogic");
    m_listeners += UIEventMgr::Register(GameMainEvent::OnLogout, ReleaseSingleton);
}

void MapAnimationLogic::ReleaseSingleton()
{
    SCRIPT_OVERRIDE("MapAnimationLogic", "ReleaseSingleton");
    Instance().m_MapAnimationList.clear();
    Instance().m_finishing.Run();
    Instance().m_isFinishing = false;
    // A logout can come while the finishing sequence still holds the lock.
    UIManager::Instance().UnlockUI();
}

void MapAnimationLogic::Show(int32_t mapId)
{
    SCRIPT_OVERRIDE("MapAnimationLogic", "Show", mapId);
    AddAnimationWhenCheck(mapId);
    // A chapter that is due for both gets its finishing, which SynAnimation puts first in the
    // list.
    if (const auto animation = GetMapAnimation(mapId))
    {
        animation->animationType == MapAnimationType::Opening ? Greet(*animation)
                                                              : Instance().ShowChapterFinishAnimation(*animation);
    }
}

void MapAnimationLogic::Close()
{
    SCRIPT_OVERRIDE("MapAnimationLogic", "Close");
    UIManager::Instance().CloseView<MapAnimationView>();
}

bool MapAnimationLogic::AnimationShowed(int32_t mapId, MapAnimationType type)
{
    const auto player = GameData::Instance().GetUserGameDataByDataHolder();
    if (!player)
    {
        return false;
    }
    const LastSeen last = LastSeenOf(player->mapAnimationState, mapId);
    // Compares the id first and the type only for equal ids, which relies on ids rising along a
    // line. If the last seen is chapter 1005 with type 0, all of 1004 counts as seen, but 1005
    // with type 1 and all of 1006 do not. A chapter without animations counts as seen, so nothing
    // is played for it.
    return !last.mapId || std::pair(mapId, static_cast<int32_t>(type)) <= std::pair(*last.mapId, *last.type);
}

void MapAnimationLogic::AddAnimationWhenCheck(int32_t mapId)
{
    SCRIPT_OVERRIDE("MapAnimationLogic", "AddAnimationWhenCheck", mapId);
    SynAnimation(mapId);
}

void MapAnimationLogic::SynAnimation(int32_t mapId)
{
    std::vector<MapAnimation>& animations = Instance().m_MapAnimationList;
    // The list is built anew for this one chapter, and entries for others are dropped.
    animations.clear();
    CopyDataMgr& progress = CopyDataMgr::Instance();
    if (progress.IsFinishMap(mapId) && !AnimationShowed(mapId, MapAnimationType::Finishing))
    {
        animations.push_back({mapId, MapAnimationType::Finishing});
    }
    // The chapters known from the beginning get no opening, though their finishing is still
    // played.
    if (!IsAlwaysOpen(mapId) && progress.IsOpenMap(mapId) && !AnimationShowed(mapId, MapAnimationType::Opening))
    {
        animations.push_back({mapId, MapAnimationType::Opening});
    }
}

std::optional<MapAnimation> MapAnimationLogic::GetMapAnimation(int32_t mapId)
{
    const std::vector<MapAnimation>& animations = Instance().m_MapAnimationList;
    const auto found = std::ranges::find(animations, mapId, &MapAnimation::mapId);
    // Returns a copy, because Greet erases the entry from the list and goes on using the animation
    // afterwards.
    return found == animations.end() ? std::nullopt : std::optional(*found);
}

void MapAnimationLogic::RemoveMapAnimation(const MapAnimation& animation)
{
    std::erase(Instance().m_MapAnimationList, animation);
}

void MapAnimationLogic::ShowChapterFinishAnimation(const MapAnimation& animation)
{
    const float levels = MainCopyLogic::GetAllLevelFinishAnimationTime();
    m_isFinishing = true;
    UIManager::Instance().LockUI();
    MainCopyLogic::ShowAllLevelFinishAnimation();
    // Both delays count from now. If the levels take 5 seconds and chapterPass is 1, the greeting
    // comes at 5 and the closing at 6. The animation is captured by value since the caller's one
    // is gone by then.
    m_finishing += AsynUITask::Run(levels, [animation] { Greet(animation); });
    m_finishing += AsynUITask::Run(levels + CopyAnimationTime::chapterPass,
                                   [this]
                                   {
                                       m_isFinishing = false;
                                       // The lock has to go before the reward is shown, or the
                                       // player couldn't touch it.
                                       UIManager::Instance().UnlockUI();
                                       Close();
                                       CopyChapterRewardLogic::ShowView(true, false);
                                       CopyChapterRewardLogic::ShowWhatWaited(); // if there is no letter
                                   });
}

void MapAnimationLogic::Greet(const MapAnimation& animation)
{
    const auto chapter = WorldMapCfgHelper::Instance().GetCfg(animation.mapId);
    const bool isOpening = animation.animationType == MapAnimationType::Opening;
    UIManager::Instance().OpenView<MapAnimationView>([isOpening, text = chapter ? chapter->description : ""](
                                                         MapAnimationView& view) { view.UpdateView(isOpening, text); });
    // Counts as seen as soon as the view has been asked for, not when the player closes it.
    RemoveMapAnimation(animation);
    UpdateMapAnimState(animation);
}

void MapAnimationLogic::UpdateMapAnimState(const MapAnimation& animation)
{
    const auto player = GameData::Instance().GetUserGameDataByDataHolder();
    const LastSeen last = player ? LastSeenOf(player->mapAnimationState, animation.mapId) : LastSeen();
    // Without player data or for a chapter without animations there is nothing to note, and no
    // request is sent.
    if (last.mapId)
    {
        *last.mapId = animation.mapId;
        *last.type = static_cast<int32_t>(animation.animationType);
        RequestShowAnimation();
    }
}

void MapAnimationLogic::RequestShowAnimation()
{
    const auto player = GameData::Instance().GetUserGameDataByDataHolder();
    if (!player)
    {
        return;
    }
    CopyService::MsgCopyRequest request;
    request.set_requesttype(CopyService::Map_Animation);
    // Belongs to the request and is filled in place. It carries the state of both lines, even
    // though just one has changed.
    CopyService::MapAnimationState& state = *request.mutable_mapanima();
    state.set_normalmapid(player->mapAnimationState.normalMapId);
    state.set_normalanimstate(player->mapAnimationState.normalAnimState);
    state.set_elitemapid(player->mapAnimationState.eliteMapId);
    state.set_eliteanimstate(player->mapAnimationState.eliteAnimState);
    RequestSender::SendMessage<CopyService::MsgCopyResponse>(MsgDef::MSG_CopyService, request);
}
