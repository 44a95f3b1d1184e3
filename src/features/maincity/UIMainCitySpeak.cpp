/*
 * Lets the city's buildings talk through speech bubbles that come and go by themselves. The
 * constructor takes one pooled bubble for each configured building, and UpdateSpeakItems then
 * places them and starts those whose building has a position. From there every started item runs
 * its own chain of delayed tasks, in which each toggle schedules the next, until it is stopped.
 */
#include "maincity/UIMainCitySpeak.h"

#include "engine/base/Random.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <vector>

using CONFIG_mainCity::citySpeak;
using CONFIG_mainCity::citySpeakContent;
using engine::SceneObject;
using SceneObjectExtension::FastVisible;

int32_t UIMainCitySpeakVo::nextDelayTime() const
{
    return engine::Random::Instance().Range(speakCfg->minSpeedTime, speakCfg->maxSpeedTime);
}

std::string UIMainCitySpeakVo::Content() const
{
    std::vector<std::string> texts;
    for (const auto& row : citySpeakContent::Values())
    {
        if (row->cityType == static_cast<int32_t>(cityType))
        {
            texts.push_back(row->content);
        }
    }
    // The test for no texts comes first because there would be no valid index to draw. The index
    // relies on Range leaving out its upper end: of 3 texts it picks 0, 1 or 2.
    return texts.empty() ? std::string()
                         : texts[engine::Random::Instance().Range(0, static_cast<int32_t>(texts.size()))];
}

UIMainCitySpeakItem::UIMainCitySpeakItem(SceneObject* speakGo, UIMainCitySpeakVo speakVo)
    : m_speakGo(speakGo), m_speakVo(std::move(speakVo))
{
}

void UIMainCitySpeakItem::ActiveBubble()
{
    // False makes the toggle hide the bubble and wait nextDelayTime before the first text. A
    // bubble that is showing is therefore cut short and starts over.
    m_isShow = false;
    ToggleShowState();
}

void UIMainCitySpeakItem::DeActiveBubble()
{
    StopStateToggle();
    m_isShow = false;
    FastVisible(m_speakGo.Get(), false);
}

void UIMainCitySpeakItem::ToggleShowState()
{
    // Drops a toggle still pending, so that an item never has two chains running at once.
    StopStateToggle();
    if (!m_speakGo)
    {
        return;
    }
    FastVisible(m_speakGo.Get(), m_isShow);
    if (m_isShow)
    {
        SetContent();
    }
    // Both the wait and the visibility belong to the state just applied, so the flag may flip only
    // after this. Hidden lasts nextDelayTime, shown lasts continueTime.
    const int32_t seconds = m_isShow ? m_speakVo.speakCfg->continueTime : m_speakVo.nextDelayTime();
    m_isShow = !m_isShow;
    // The task holds this, so the item must stay where it is while one is pending; the nodes of a
    // std::map do not move.
    m_cancel += MultiTasks::AsynUITask::Run(static_cast<float>(seconds), [this] { ToggleShowState(); });
}

void UIMainCitySpeakItem::SetContent()
{
    UIUtility::Find<engine::Label>(*m_speakGo, "Label")->SetText(m_speakVo.Content());
    const bool isToTheSide = m_speakVo.speakCfg->direction == 1;
    UIUtility::Find<engine::Sprite>(*m_speakGo, "Bg")->SetMirror(isToTheSide, !isToTheSide);
}

void UIMainCitySpeakItem::UpdatePosition(engine::Vec3 position)
{
    if (m_speakGo)
    {
        // World position first, then the offset in local units. Each call starts from the
        // building's position again, so offsets do not add up.
        m_speakGo->SetPosition(position);
        m_speakGo->SetLocalPosition(m_speakGo->LocalPosition() +
                                    engine::Vec3(m_speakVo.speakCfg->offsetX, m_speakVo.speakCfg->offsetY, 0));
    }
}

UIMainCitySpeak::UIMainCitySpeak(SceneObject& cityGo, CityPositions positions)
{
    for (const auto& row : citySpeak::Values())
    {
        SceneObject* const bubble = UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/Main/PART_SpeakBubble.prefab", ViewID::UI_MainViewNew);
        if (bubble)
        {
            UIUtility::AddChildToTarget(&cityGo, bubble);
            const auto type = static_cast<eCityType>(row->cityType);
            m_dictionary.try_emplace(type, bubble, UIMainCitySpeakVo{type, row});
        }
    }
    UpdateSpeakItems(std::move(positions));
}

void UIMainCitySpeak::UpdateSpeakItems(CityPositions positions)
{
    m_posDic = std::move(positions);
    UpdatePosition(m_posDic);
    UpdateShowState();
}

void UIMainCitySpeak::UpdatePosition(const CityPositions& positions)
{
    for (auto& [type, item] : m_dictionary)
    {
        // A building without a position keeps its bubble where it was; whether it speaks is
        // decided in UpdateShowState from the stored positions.
        if (const auto place = positions.find(type); place != positions.end())
        {
            item.UpdatePosition(place->second);
        }
    }
}

void UIMainCitySpeak::UpdateShowState()
{
    for (auto& [type, item] : m_dictionary)
    {
        if (m_posDic.contains(type))
        {
            item.ActiveBubble();
        }
        else
        {
            item.DeActiveBubble();
        }
    }
}

void UIMainCitySpeak::Clear()
{
    for (auto& [type, item] : m_dictionary)
    {
        item.StopStateToggle();
    }
}
