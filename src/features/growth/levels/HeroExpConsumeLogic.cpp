/*
 * Turns touches on a hero's line into feeding and tells the server afterwards. A press starts a
 * hold through Take, OnUpdate lets EatOne count one item after another, and the release sends the
 * sum; a tap goes through EatOne once, the button not at all. Until SendMsg, m_eaten is the only
 * record of what was fed, so the bag and the hero's data have to be read together with it.
 */
#include "growth/levels/HeroExpConsumeLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "engine/ui/UIEvents.h"
#include "growth/levels/HeroLevel.h"
#include "growth/levels/UIHeroExpConsume.h"
#include "hero/NetMsg_Hero.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/LevelCfgHelper.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <algorithm>
#include <utility>

namespace
{

bool IsOpen()
{
    return OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::USE_ExpGood, true);
}

bool Refuse(TextKey reason)
{
    UIMsgTips::Show(reason);
    return false;
}

UIHeroExpConsume* FeedingView()
{
    return UIManager::Instance().GetView<UIHeroExpConsume>();
}

} // namespace

void HeroExpConsumeLogic::Show(int32_t item)
{
    if (IsOpen())
    {
        ShowView(item);
    }
}

void HeroExpConsumeLogic::ShowView(int32_t item)
{
    SCRIPT_OVERRIDE("HeroExpConsumeLogic", "ShowView", item);
    if (ItemCfgHelper::getConsumeCfg(item))
    {
        Instance().m_itemId = item;
        UIManager::Instance().ShowView<UIHeroExpConsume>();
    }
}

void HeroExpConsumeLogic::Reset()
{
    // Has to come before m_hero is cleared, since SendMsg reads it.
    if (m_eaten > 0)
    {
        SendMsg(false); // the finger still rests on him
    }
    m_hero.clear();
    m_isPressed = false;
    m_eaten = 0;
}

void HeroExpConsumeLogic::Take(const std::string& hero)
{
    m_hero = hero;
    m_eaten = 0;
    m_heldFor = 0;
    m_sinceLast = 0;
}

void HeroExpConsumeLogic::OnPress(const std::string& hero, bool isPressed)
{
    // IsOpen is asked only on a press. A hold that ended early, by a drag or for want of items,
    // clears m_isPressed but keeps m_eaten, so the release goes by the count and still sends.
    m_isPressed = isPressed && IsOpen();
    if (m_isPressed)
    {
        Take(hero);
    }
    else if (!isPressed && m_eaten > 0)
    {
        SendMsg(false);
    }
}

void HeroExpConsumeLogic::OnClick(const std::string& hero)
{
    const auto role = GameData::Instance().GetHeroByUUId(hero);
    if (!role || !IsOpen())
    {
        return;
    }
    if (GameData::Instance().GetItemCountByModelId(m_itemId) < 1)
    {
        Refuse(TextKey::NotEnoughExperienceItems);
        return;
    }
    if (!LevelCfgHelper::Instance().GetLevelCfg(role->Level(), false))
    {
        UIMsgTips::Show(std::to_string(role->Level()) + "等级配置表错误");
        return;
    }
    Take(hero);
    if (EatOne())
    {
        SendMsg(false);
    }
}

void HeroExpConsumeLogic::OnAddBtn(const std::string& hero)
{
    const auto role = GameData::Instance().GetHeroByUUId(hero);
    if (!role || !IsOpen())
    {
        return;
    }
    if (role->Level() >= GameData::MainRole()->Level())
    {
        Refuse(TextKey::HeroAtMainRoleLevel);
    }
    else if (GameData::Instance().GetItemCountByModelId(m_itemId) < 1)
    {
        Refuse(TextKey::NotEnoughExperienceItems);
    }
    else
    {
        // Take sets m_eaten to 0, so the message goes out with a count of 0 and the flag alone
        // marks it as the button's.
        Take(hero);
        SendMsg(true);
    }
}

void HeroExpConsumeLogic::OnUpdate(float frameTime)
{
    constexpr float SecondsToFirst = 0.5f;
    constexpr float SecondsToNext = 0.04f;
    if (!m_isPressed)
    {
        return;
    }
    // After the first 0.5 seconds the pause of 0.04 still has to pass before an item is fed. The
    // frame that feeds adds no time: at 0.02 seconds a frame, one goes every third frame.
    if (m_heldFor < SecondsToFirst)
    {
        m_heldFor += frameTime;
    }
    else if (m_sinceLast >= SecondsToNext)
    {
        m_sinceLast = 0;
        m_isPressed = EatOne();
        engine::UIEvents::UseUpTouch();
    }
    else
    {
        m_sinceLast += frameTime;
    }
}

bool HeroExpConsumeLogic::EatOne()
{
    const auto hero = GameData::Instance().GetHeroByUUId(m_hero);
    const auto item = ItemCfgHelper::getConsumeCfg(m_itemId);
    if (!hero || !item)
    {
        return false;
    }
    if (GameData::Instance().GetItemCountByModelId(m_itemId) <= m_eaten)
    {
        return Refuse(TextKey::NotEnoughExperienceItems);
    }
    const int64_t eaten = static_cast<int64_t>(item->value) * m_eaten;
    // Asked without the item about to be fed, so the last one may overshoot. With items worth 100
    // and 3 eaten, 300 is tested and 400 is drawn.
    if (HeroLevel::Of(*hero, eaten).IsFull())
    {
        return Refuse(TextKey::ExperienceIsFull);
    }
    ++m_eaten;
    FeedingView()->ShowFed(*hero, eaten + item->value, m_eaten);
    return true;
}

void HeroExpConsumeLogic::SendMsg(bool isAddBtnClick)
{
    m_ownedBefore = isAddBtnClick ? GameData::Instance().GetItemCountByModelId(m_itemId) : 0;
    // The exchange empties the count, so a later release or Reset doesn't send the same items
    // again.
    NetMsg_Hero::UseExp(m_hero, m_itemId, std::exchange(m_eaten, 0), isAddBtnClick);
    engine::UIEvents::EachTapIsMeant();
}

void HeroExpConsumeLogic::ResponseSuccessUseExp(const std::string& hero)
{
    SCRIPT_OVERRIDE("HeroExpConsumeLogic", "ResponseSuccessUseExp", hero);
    UIEventMgr::Raise(HeroExpConsumeEvent::HeroExpConsume);
    if (UIManager::Instance().IsOnShowing(UIHeroExpConsume::Id))
    {
        Instance().ShowUsed();
    }
}

void HeroExpConsumeLogic::ShowUsed()
{
    const int32_t left = GameData::Instance().GetItemCountByModelId(m_itemId);
    // 20 owned before and 13 left make 7 used. After a tap or a hold m_ownedBefore is 0 and the
    // result is cut to 0, since ShowFed has shown those items already.
    FeedingView()->UpdateHeroInfo(m_hero, std::max(std::exchange(m_ownedBefore, 0) - left, 0));
}
