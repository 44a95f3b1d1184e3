#pragma once

#include "engine/base/Math.h"
#include "ui/UIBaseView.h"

#include <deque>
#include <memory>
#include <string>

/// Words and numbers that rise or sink from a point, one after another.
class UIFloatTips : public UIBaseView
{
    COMPONENT(UIFloatTips, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FloatTips;

    enum class Direction : int32_t
    {
        UP,
        DOWN,
    };
    struct FloatTipsData
    {
        std::string value;
        float lifeTime = 1; // seconds on its way
        engine::Color color{0, 1, 0, 1};
        Ref<SceneObject> parent;             // where it starts; none: the middle of the screen
        ViewID fromViewID = ViewID::Invaild; // it doesn't appear once this one is closed
        Direction dirction = Direction::UP;
        int32_t offset = 110; // how far it goes
        float delta = 0.25f;  // seconds until the next one
    };
    using Data = std::shared_ptr<const FloatTipsData>;

    /// Nothing for an empty text.
    static void Show(FloatTipsData tip);
    /// Loads the view ahead.
    static void PreShow();
    static void HideFolatTips();
    /// Forgets those that haven't appeared yet.
    static void Clear();

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override;
    void OnUpdate() override;
    void OnHideView() override;
    void Play(const FloatTipsData& tip);

    std::deque<std::shared_ptr<const FloatTipsData>> floatTipList;
    float delta = 0;
    float deltaCount = 0;
    int32_t playing = 0; // texts on their way
};
