/*
 * Shows short texts that pop up over an object, grow, rise and fade. Add puts them in a queue, and
 * OnFrame lets them out one at a time with a gap of TickDuration, then drives each by curves until
 * it is over and its label can be used again. The special text goes its own way: one label, no
 * queue, and a new text replaces the old.
 */
#include "battle/hud/HUDText.h"

#include "engine/render/Atlas.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "tables/chineseString/ChineseString.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <utility>

using engine::Clock;
using engine::Label;

COMPONENT_TYPE(HUDText)
{
    type.Field("font", &HUDText::font)
        .Field("fontSize", &HUDText::fontSize)
        .Field("fontStyle", &HUDText::fontStyle)
        .Field("applyGradient", &HUDText::applyGradient)
        .Field("gradientTop", &HUDText::gradientTop)
        .Field("gradienBottom", &HUDText::gradienBottom)
        .Field("effect", &HUDText::effect)
        .Field("effectColor", &HUDText::effectColor)
        .Field("offsetCurve", &HUDText::offsetCurve)
        .Field("alphaCurve", &HUDText::alphaCurve)
        .Field("scaleCurve", &HUDText::scaleCurve)
        .Field("specialScaleCurve", &HUDText::specialScaleCurve)
        .Field("specialAlphaCurve", &HUDText::specialAlphaCurve);
}

namespace
{

constexpr float SmallestScale = 0.001f;

void SetScale(Label& label, float scale)
{
    // A curve value of zero or below becomes 0.001, so a label is never flat or mirrored.
    label.Owner()->SetLocalScale(engine::Vec3(std::max(scale, SmallestScale)));
}

} // namespace

void HUDText::Add(const std::string& text, const engine::Color& color, float stayDuration)
{
    // Texts that come while this is disabled are dropped, so they do not all pour out when it is
    // enabled again.
    if (IsEnabled())
    {
        m_queue.push_back({text, color, stayDuration});
    }
}

void HUDText::Add(float value, const engine::Color& color, float stayDuration)
{
    const long rounded = std::lround(value);
    // The sign is written by hand so that gains get a plus: 12.6 gives "+13", -12.6 gives "-13"
    // and 0 gives "+0".
    Add(value < 0 ? fmt::format("-{}", -rounded) : fmt::format("+{}", rounded), color, stayDuration);
}

void HUDText::AddLocalized(const std::string& key, const engine::Color& color, float stayDuration)
{
    Add(ChineseCfgHelper::Instance().GetString(key), color, stayDuration);
}

void HUDText::OnDisabled()
{
    // Labels may have been destroyed from outside, so lost ones go before the loop touches them.
    // The others stay in the list, and Move turns them on again.
    std::erase_if(m_list, [](const Entry& entry) { return !entry.label; });
    for (const Entry& entry : m_list)
    {
        entry.label->SetEnabled(false);
    }
}

void HUDText::OnFrame()
{
    const float now = Clock::RealTime();
    // Stands before the check for a stopped clock, so the special text goes on while the others
    // hold still.
    MoveSpecial(now);
    if (Clock::TimeScale() == 0 || (m_queue.empty() && m_list.empty()))
    {
        return;
    }
    ReleaseNext();
    // The longest curve decides when a text is over, counted from FadesSince, so none of the three
    // is cut short.
    const float end = std::max({offsetCurve.LastTime(), alphaCurve.LastTime(), scaleCurve.LastTime()});
    std::erase_if(m_list,
                  [&](Entry& entry)
                  {
                      if (!entry.label)
                      {
                          // A lost label is not put among the unused ones.
                          return true;
                      }
                      Move(entry, now);
                      const bool isOver = now - entry.FadesSince() > end;
                      if (isOver)
                      {
                          entry.label->Owner()->SetActive(false);
                          m_unused.push_back(entry.label);
                      }
                      return isOver;
                  });
    if (m_list.empty())
    {
        // With nothing on show the gap counts as already passed, so the next text appears without
        // waiting.
        m_sinceLast = TickDuration;
    }
}

void HUDText::ReleaseNext()
{
    if (m_queue.empty())
    {
        return;
    }
    if (m_sinceLast < TickDuration)
    {
        // Counts just while a text is waiting and stops at the limit. However long the gap was,
        // one text comes out per frame at most.
        m_sinceLast += Clock::FrameTime();
    }
    if (m_sinceLast >= TickDuration)
    {
        m_sinceLast = 0;
        // MakeEntry gets a reference into the queue, so the pop must come after it.
        MakeEntry(m_queue.front());
        m_queue.pop_front();
    }
}

void HUDText::MakeEntry(const TextInfo& text)
{
    constexpr float StartHeights[] = {25, 35, 55, 60, 40, 45, 30, 50};
    // back() must give a living label, so destroyed ones are removed before the choice between
    // reuse and a new one.
    std::erase(m_unused, nullptr);
    Label* label = nullptr;
    if (m_unused.empty())
    {
        label = AddLabel(std::to_string(m_counter++));
    }
    else
    {
        label = m_unused.back().Get();
        m_unused.pop_back();
        // A reused label still has its old depth; a fresh one puts the newest text in front, as
        // with a new label.
        label->SetDepth(engine::Widget::NextFreeDepth(*Owner()));
        label->Owner()->SetActive(true);
    }
    Entry entry;
    entry.label = label;
    entry.appearedAt = Clock::RealTime();
    entry.stay = text.stayDuration;
    entry.startHeight = StartHeights[m_random.Range(0, static_cast<int32_t>(std::size(StartHeights)))];
    label->Owner()->SetLocalPosition({0, entry.startHeight, 0});
    label->SetText(text.content);
    label->SetColor(text.color);
    // Invisible for the moment: OnFrame calls Move right after, in the same frame, which sets the
    // alpha and the scale from the curves.
    label->SetAlpha(0);
    // Keeps the list in order of FadesSince, with equal ones in order of arrival.
    const auto place = std::ranges::upper_bound(m_list, entry.FadesSince(), {}, &Entry::FadesSince);
    m_list.insert(place, std::move(entry));
}

Label* HUDText::AddLabel(const std::string& name)
{
    engine::SceneObject* const object = engine::SceneObject::Create(name, Owner());
    object->SetLayer(Owner()->GetLayer());
    auto* const label = engine::Widget::AddWithDepth<Label>(*object, engine::Widget::NextFreeDepth(*Owner()));
    // Font, style and colours are read when the label is made. Changing the fields later does not
    // reach labels that are already in use or waiting for reuse.
    label->SetFont(font.Get());
    label->SetFontSize(fontSize);
    label->SetStyle(fontStyle);
    label->SetGradient(applyGradient, gradientTop, gradienBottom);
    label->SetEffect(effect, effectColor);
    label->SetOverflow(engine::Overflow::Free);
    SetScale(*label, SmallestScale);
    return label;
}

void HUDText::Move(Entry& entry, float now) const
{
    entry.label->SetEnabled(true); // after a time in which all texts were off
    entry.label->SetAlpha(alphaCurve.At(now - entry.FadesSince()));
    if (!entry.isMoving)
    {
        const float scale = scaleCurve.At(now - entry.appearedAt);
        SetScale(*entry.label, scale);
        // Growing ends when the curve gives exactly 1, so scaleCurve has to settle on that value
        // or the text never starts to rise. Since movesSince is renewed in each growing frame,
        // offsetCurve begins from its start.
        entry.isMoving = scale == 1;
        entry.movesSince = now;
    }
    else
    {
        const float height = entry.startHeight + offsetCurve.At(now - entry.movesSince);
        entry.label->Owner()->SetLocalPosition({0, height, 0});
    }
}

void HUDText::ShowSpecialText(const std::string& text, const engine::Color& color, float stayDuration)
{
    // The label is made once and made anew if it was destroyed. A call during a running text
    // changes its words and starts its curves over.
    if (!m_special.label)
    {
        m_special.label = AddLabel("Special_HUDText");
    }
    m_special.appearedAt = Clock::RealTime();
    m_special.stay = stayDuration;
    m_special.label->SetText(text);
    m_special.label->SetColor(color);
    m_special.label->SetAlpha(1);
    m_special.label->SetEnabled(true);
    m_showsSpecial = true;
}

void HUDText::MoveSpecial(float now)
{
    if (!m_showsSpecial || !m_special.label)
    {
        return;
    }
    const float sinceStay = now - m_special.FadesSince();
    SetScale(*m_special.label, specialScaleCurve.At(now - m_special.appearedAt));
    m_special.label->SetAlpha(specialAlphaCurve.At(sinceStay));
    // The scale curve's length after the stay sets the end, so a longer specialAlphaCurve is cut
    // off there. The label is kept for the next text.
    if (sinceStay > specialScaleCurve.LastTime())
    {
        m_special.label->SetEnabled(false);
        m_showsSpecial = false;
    }
}
