/*
 * Shows one floating tip with the server time, the purchases of power and the time until it is
 * restored. showTip creates the tip and starts a loop that calls UpdateTip every second. Each
 * update first brings the shared power record up to the present and then formats it. The tip and
 * its timer are kept in a single static entry, so there is at most one.
 */
#include "maincity/UIMainPowerTips.h"

#include "core/AssetManager.h"
#include "core/RemovalAction.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/PowerInfoHolder.h"
#include "playerdata/tagPlayerData.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"
#include "vip/VipData.h"

#include <algorithm>
#include <fmt/format.h>

using engine::SceneObject;

namespace
{

constexpr float TipY = -440;

struct Tip
{
    engine::Ref<SceneObject> object;
    engine::Ref<engine::Label> content;
    RemovalAction cancelTimmer;
};

Tip& TheTip()
{
    static Tip* const tip = new Tip;
    return *tip;
}

int64_t Now()
{
    return ToInt<int64_t>(engine::Clock::RealTime());
}

/// The record is right for the moment that it names; this takes off what has passed since.
void CountDown(SynPowerInfo& power)
{
    // Never below zero, so a clock behind the record adds no time. With nTime 200, a record of
    // 1000 and a clock of 1030, 170 are left; the record then moves to 1030 so that the same 30
    // are not taken off twice.
    const auto passed = static_cast<int32_t>(std::max<int64_t>(0, Now() - power.lastCloseTime));
    power.lastCloseTime = Now();
    // Counting down from -1 would end at 0 and lose the mark for full.
    if (power.nTime != -1) // else it is full
    {
        power.nTime = std::max(0, power.nTime - passed);
        power.tTime = std::max(0, power.tTime - passed);
    }
}

std::string CurrentTime()
{
    const LocalTime now = TimeUtil::GetServerDate();
    return fmt::format("{:02}:{:02}:{:02}", now.hour, now.minute, now.second);
}

std::string TextFor(const SynPowerInfo& power)
{
    const std::string bought =
        fmt::format("{}/{}", power.buyCount, VipMgr::GetMaxPrivilege(ePrivilegeDef::POWER_COUNT));
    if (power.nTime == -1)
    {
        return FormatText(Text(TextKey::PowerIsFull), CurrentTime(), bought);
    }
    // The first time shows hours only when it has any, the second always. The speed is divided in
    // whole numbers, so 300 becomes 5.
    return FormatText(Text(TextKey::PowerIsRestoring), CurrentTime(), bought,
                      UIMainPowerTips::parseTime(power.nTime, false), UIMainPowerTips::parseTime(power.tTime, true),
                      power.speed / 60);
}

void UpdateTip()
{
    const std::shared_ptr<SynPowerInfo> power = GameData::Instance().GetPowerInfo();
    if (TheTip().content && power)
    {
        CountDown(*power);
        TheTip().content->SetText(TextFor(*power));
    }
}

} // namespace

void UIMainPowerTips::showTip(SceneObject* parent)
{
    Tip& tip = TheTip();
    // A visible tip stays as it is; one that is hidden gets replaced.
    if (!parent || (tip.object && tip.object->IsActiveInHierarchy()))
    {
        return;
    }
    SceneObject* object = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/Main/PART_PowerTips.prefab");
    if (!object)
    {
        return;
    }
    // Comes after loading, so a failure leaves the old tip alone, and before storing, or the new
    // object would be destroyed.
    ClearTip();
    tip.object = object;
    tip.content = UIUtility::Find<engine::Label>(*object, "timeTips");
    UIUtility::AddChildToTarget(parent, object);
    object->SetLocalPosition({0, TipY, 0});
    // Fills in the text now, without waiting for the loop.
    UpdateTip();
    tip.cancelTimmer = MultiTasks::AsynUITask::RunLoop(1, UpdateTip);
}

void UIMainPowerTips::ClearTip()
{
    Tip& tip = TheTip();
    tip.cancelTimmer();
    if (tip.object)
    {
        tip.object->DestroyAtOnce();
    }
}

std::string UIMainPowerTips::parseTime(int32_t seconds, bool showHour)
{
    if (seconds < 0)
    {
        return "00:00";
    }
    // 3725 seconds give 02:05 here and 01:02:05 with the hour; 125 give 02:05, or 00:02:05 when
    // the hour is asked for.
    const std::string minutes = fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
    return showHour || seconds >= 3600 ? fmt::format("{:02}:", seconds / 3600) + minutes : minutes;
}
