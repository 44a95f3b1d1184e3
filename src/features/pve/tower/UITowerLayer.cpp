/*
 * Draws the tower map from one data message and turns taps on floors into fights and gift
 * requests. SetTowerData stores the message and leaves the drawing to a later task, which fills
 * the floors, derives how far the map may scroll, puts the mark on the present floor and moves the
 * clouds. The floors ask TowerMgr for their state. The layer owns a single mark and a single chest
 * effect, and lends both to the present floor. The floors must be filled before the mark is
 * placed, because its place depends on whether the gift can be taken.
 */
#include "pve/tower/UITowerLayer.h"

#include "campaign/UpDownMotion.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "functional/AsynUITask.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "pve/tower/NetMsg_Tower.h"
#include "pve/tower/TowerMgr.h"
#include "pve/tower/UITowerFightPanel.h"
#include "pve/tower/UITowerGiftViews.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"

#include <algorithm>

using engine::Attach;
using engine::Picture;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

namespace
{

// Used for the scroll limits and for the clouds alike. Fifteen floors make five groups, which is
// why scrollLimit in showTowerLaout has five entries; the three numbers must change together.
constexpr int32_t FloorsInGroup = 3;

} // namespace

// --- UITowerLevelItem

COMPONENT_TYPE(UITowerLevelItem) {}

void UITowerLevelItem::OnWake()
{
    SceneObject& cell = *Owner();
    giftBtn = Find(cell, "gift");
    gift = Find<Sprite>(cell, "gift/Background");
    headBg = Find<Picture>(cell, "playerHend/TouXiang/Icom");
    qulityBg = Find<Sprite>(cell, "playerHend/TouXiang/bg");
    UIUtility::SetClick(cell, "playerHend", [this] { ClickHead(); });
    UIUtility::SetClick(cell, "gift", [this] { ClickGift(); });
}

void UITowerLevelItem::SetHeadInfo(const TowerService::TagTowerHeadInfo& info)
{
    // Comes first, since ShowHead and ShowGift both ask TowerMgr by this number.
    m_floor = info.towerid();
    ShowHead(info.headimage());
    ShowGift();
}

void UITowerLevelItem::ShowHead(const std::string& headImage)
{
    GameUtil::LoadHeadIconByTempID(headBg->Owner(), headImage);
    headBg->SetAlpha(TowerMgr::Instance().isBeatByTowerId(m_floor) ? 0.5f : 1.0f);
}

void UITowerLevelItem::ShowGift()
{
    const TowerMgr& tower = TowerMgr::Instance();
    const bool isTaken = tower.isGetAwardByTowerId(m_floor);
    SetGiftSprite(isTaken);
    GameUtil::GraySprite(gift.Get(), isTaken);
    // A gift can be taken when its floor is beaten and the gift not yet fetched. ClickGift and
    // getLogParent rely on this flag, so it is only as fresh as the last SetHeadInfo.
    m_isCanGetGift = !isTaken && tower.isBeatByTowerId(m_floor);
    Find(*Owner(), "gift/HotPoint")->SetActive(m_isCanGetGift);
}

void UITowerLevelItem::SetGiftSprite(bool isOpen)
{
    GameUtil::SetSpriteName(gift.Get(), isOpen ? "ect_BaoXiang_06" : "ect_BaoXiang_05", true);
}

Sprite* UITowerLevelItem::getLogParent() const
{
    return m_isCanGetGift ? gift.Get() : qulityBg.Get();
}

// Taps on a floor that isn't open yet are ignored. If TowerMgr already has the floor's army, the
// panel opens at once; otherwise the army is requested first.
void UITowerLevelItem::ClickHead() const
{
    TowerMgr& tower = TowerMgr::Instance();
    if (!tower.isOpenByTowerId(m_floor))
    {
        return;
    }
    if (const auto army = tower.getTowerPlayerById(m_floor))
    {
        tower.selectTowerId = m_floor;
        UITowerFightPanel::Show(army, m_floor);
    }
    else
    {
        NetMsg_Tower::requreTowerId(m_floor); // the reply opens the panel
    }
}

// Three cases: a gift already taken ignores the tap, one that can't be taken yet shows its
// preview, and one that is ready is requested.
void UITowerLevelItem::ClickGift()
{
    if (TowerMgr::Instance().isGetAwardByTowerId(m_floor))
    {
        return;
    }
    if (!m_isCanGetGift)
    {
        UITowerUnknowGift::Show(m_floor);
        return;
    }
    NetMsg_Tower::requirestAward(m_floor);
    // The chest opens on screen without waiting for the reply. The next SetHeadInfo draws it again
    // from what TowerMgr then knows.
    SetGiftSprite(true);
    PlayOpening();
}

void UITowerLevelItem::PlayOpening()
{
    // Empty on floors other than the present one, where a gift is taken without the effect.
    if (!openBoxEffect)
    {
        return;
    }
    constexpr float Duration = 1;
    openBoxEffect->SetParent(giftBtn.Get(), Attach::KeepLocal);
    openBoxEffect->SetLocalPosition(engine::Vec3(0));
    // Off and on again, so that the effect is activated anew even if it is still active from an
    // earlier gift.
    openBoxEffect->SetActive(false);
    openBoxEffect->SetActive(true);
    // The call keeps its own reference, because updateLogPos may empty the member within that
    // second. It is tested again, as the object may be gone by then.
    CallLater(Duration,
              [effect = openBoxEffect]
              {
                  if (effect)
                  {
                      effect->SetActive(false);
                  }
              });
}

// --- UITowerLayer

COMPONENT_TYPE(UITowerLayer) {}

void UITowerLayer::OnWake()
{
    SceneObject& content = *Owner();
    scrollBar = Find<engine::Slider>(content, "Progressbar");
    scrollBar->BindTo(Find<engine::ScrollView>(content, "mapScroll"));
    SceneObject& scroll = *Find(content, "mapScroll");
    currLogBg = Find<UpDownMotion>(scroll, "map/currLogBg");
    GameCloundEffect = Find(scroll, "map/Fx");
    openBoxEffect = Find(scroll, "map/dianji");
    // The scene objects are numbered from 0 to 14, like the floors, so the index in towerItemList
    // is also the floor number.
    for (int32_t i = 0; i < totalTowerId; ++i)
    {
        towerItemList[i] = Find(scroll, "map/Dian/openTowerItem" + std::to_string(i))->GetOrAdd<UITowerLevelItem>();
    }
    UIUtility::SetClick(scroll, "TestBtn", [this] { showTowerLaout(); });
}

void UITowerLayer::OnFrame()
{
    // Checked in every frame, so whatever moved the bar, it doesn't stay beyond the limit.
    if (scrollBar->Value() > limitValue)
    {
        scrollBar->SetValue(limitValue);
    }
}

void UITowerLayer::SetTowerData(const Data& data)
{
    m_towerData = data;
    // The task holds a reference and does nothing if the layer is gone. It reads m_towerData when
    // it runs, so after two quick calls both tasks draw the newer data.
    MultiTasks::AsynUITask::Run( // not on this component, which is still hidden when the view opens
        [layer = engine::Ref<UITowerLayer>(this)]
        {
            if (layer)
            {
                layer->showTowerLaout();
            }
        });
}

void UITowerLayer::showTowerLaout()
{
    // By group of three floors.
    constexpr float scrollLimit[] = {0, 0.3f, 0.5f, 0.8f, 1};
    if (!m_towerData)
    {
        return;
    }
    for (int32_t i = 0; i < totalTowerId; ++i)
    {
        // Floors for which the message has no head info are hidden.
        const bool isThere = i < m_towerData->headinfos_size();
        towerItemList[i]->Owner()->SetActive(isThere);
        if (isThere)
        {
            towerItemList[i]->SetHeadInfo(m_towerData->headinfos(i));
        }
    }
    const int32_t nextGift = TowerMgr::Instance().getCurrAwardIndex();
    const int32_t present = m_towerData->currtowerid();
    const bool hasMark = nextGift >= 0 && present >= 0 && present < totalTowerId;
    // A negative nextGift means no limit. Otherwise its group picks the entry: floor 7 gives 7 / 3
    // = 2 and so 0.5, floors 0 to 2 give 0. The min keeps larger numbers on the last entry, 14 / 3
    // = 4.
    limitValue = nextGift < 0 ? 1 : scrollLimit[std::min(nextGift, totalTowerId - 1) / FloorsInGroup];
    updateLogPos(hasMark ? towerItemList[present].Get() : nullptr);
    showEffect();
}

// Null hides the mark and takes the chest effect away from all floors.
void UITowerLayer::updateLogPos(const UITowerLevelItem* floor)
{
    for (const auto& item : towerItemList)
    {
        item->openBoxEffect = item.Get() == floor ? openBoxEffect : nullptr;
    }
    currLogBg->Owner()->SetActive(floor != nullptr);
    if (floor)
    {
        const Sprite& sprite = *floor->getLogParent();
        currLogBg->Owner()->SetParent(sprite.Owner(), Attach::KeepLocal);
        currLogBg->showMotion(sprite);
    }
}

// --- clouds

void UITowerLayer::showEffect()
{
    constexpr float UntilOpening = 1;
    constexpr float Opening = 1.5f;
    constexpr const char* Call = "clouds";
    constexpr int32_t LastFloorOnTheWay = 11;

    const int32_t present = m_towerData->currtowerid();
    // From floor 12 on, the last group, the bar is sent to the end; OnFrame still pulls it back if
    // limitValue is lower.
    scrollBar->SetValue(present > LastFloorOnTheWay ? 1 : limitValue);
    const auto coverWhatFollows = [this, present]
    {
        // Must run before showCloud: it switches the clouds on, and showCloud switches them off
        // again when no group is left to cover.
        showOpenCloudMask(false);
        showCloud(present);
    };
    // Drops the steps still waiting from an earlier layout, which would otherwise move the clouds
    // for an outdated floor.
    CancelCalls(Call);
    // cloudId is the first covered floor, so equality means the player has just reached it. With
    // floors 0 to 2 it is 3; when present becomes 3, the clouds open first and then move on to 6.
    if (present != TowerMgr::Instance().cloudId)
    {
        return coverWhatFollows();
    }
    showCloud(present - 1); // where they were: he sees them leave
    CallLater(
        UntilOpening,
        [this, coverWhatFollows]
        {
            showOpenCloudMask(true);
            CallLater(Opening, coverWhatFollows, Call);
        },
        Call);
}

// Covers what follows the group of this floor. Floor 4 is in group 1, so next is 6 and the clouds
// hang beside floor 5, the last free one. Floor 12 gives 15, which is past the top, and the clouds
// are hidden.
void UITowerLayer::showCloud(int32_t floor)
{
    constexpr engine::Vec3 BesideFloor{300, 20, 0};
    const int32_t group = floor / FloorsInGroup;
    const int32_t next = (group + 1) * FloorsInGroup;
    GameCloundEffect->SetActive(next < totalTowerId);
    TowerMgr::Instance().cloudId = next;
    if (next < totalTowerId)
    {
        GameCloundEffect->SetParent(towerItemList[next - 1]->Owner(), Attach::KeepLocal);
        GameCloundEffect->SetLocalPosition(BesideFloor);
    }
}

void UITowerLayer::showOpenCloudMask(bool isOpen)
{
    SceneObject& clouds = *GameCloundEffect;
    clouds.SetActive(true);
    SceneObject& leaving = *Find(clouds, "Fx_cloud_move");
    // Nothing is touched if the clouds are already in the wanted state.
    if (leaving.IsActive() != isOpen)
    {
        Find(clouds, "cloudMask")->SetActive(!isOpen);
        leaving.SetActive(isOpen);
    }
}
