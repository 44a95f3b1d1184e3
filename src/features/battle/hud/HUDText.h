#pragma once

#include "engine/anim/Curve.h"
#include "engine/base/Math.h"
#include "engine/base/Random.h"
#include "engine/ui/Label.h"

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

/// Texts that float up over a unit's head, one after the other, and a special one that pops up in its place.
class HUDText : public engine::Component
{
    COMPONENT(HUDText, engine::Component)

public:
    // As the template wants them. Curves go by seconds.
    engine::Ref<engine::Font> font; // none: the engine's own
    int32_t fontSize = 20;
    engine::FontStyle fontStyle = engine::FontStyle::Normal;
    bool applyGradient = false;
    engine::Color gradientTop = engine::Color::White();
    engine::Color gradienBottom{0.7f, 0.7f, 0.7f, 1};
    engine::TextEffect effect = engine::TextEffect::None;
    engine::Color effectColor = engine::Color::Black();
    engine::Curve offsetCurve{{{0, 0}, {0.3f, 0}, {1.4f, 120}}}; // how far up
    engine::Curve alphaCurve{{{0.1f, 1}, {1.5f, 0}}};
    engine::Curve scaleCurve{{{0, 0.6f}, {0.1f, 1}}};
    engine::Curve specialScaleCurve{{{0, 1.8f}, {0.05f, 1}, {0.3f, 1}, {0.8f, 1.2f}}};
    engine::Curve specialAlphaCurve{{{0.2f, 1}, {0.8f, 0}}};

    /// To the end of the queue; a disabled component ignores it.
    void Add(const std::string& text, const engine::Color& color, float stayDuration = 0);
    /// With its sign, rounded.
    void Add(float value, const engine::Color& color, float stayDuration = 0);
    /// The text of a key.
    void AddLocalized(const std::string& key, const engine::Color& color, float stayDuration = 0);
    void ShowSpecialText(const std::string& text, const engine::Color& color, float stayDuration = 0);
    /// Whether any text of the queue is to be seen.
    bool isVisible() const { return !m_list.empty(); }

    void OnEnabled() override { m_sinceLast = TickDuration; }
    void OnDisabled() override;
    void OnFrame() override;

private:
    static constexpr float TickDuration = 0.2f; // between two texts

    struct TextInfo
    {
        std::string content;
        engine::Color color;
        float stayDuration = 0;
    };
    struct Entry
    {
        engine::Ref<engine::Label> label;
        float appearedAt = 0;
        float stay = 0;
        float movesSince = 0;
        bool isMoving = false; // it grows first
        float startHeight = 0;

        float FadesSince() const { return appearedAt + stay; }
    };

    engine::Label* AddLabel(const std::string& name);
    void ReleaseNext();
    void MakeEntry(const TextInfo& text);
    void Move(Entry& entry, float now) const;
    void MoveSpecial(float now);

    std::deque<TextInfo> m_queue;
    std::vector<Entry> m_list; // whoever fades first comes first
    std::vector<engine::Ref<engine::Label>> m_unused;
    float m_sinceLast = TickDuration;
    int32_t m_counter = 0;
    Entry m_special;
    bool m_showsSpecial = false;
    engine::Random m_random; // of its own: what is shown must not change the fight's chance
};
