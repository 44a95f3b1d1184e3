#pragma once

#include "ui/UIBaseView.h"

namespace CONFIG_battle
{
struct Monster;
}

/// Tells about a monster on the map, above his head.
class MonsterTipsView : public UIBaseView
{
    COMPONENT(MonsterTipsView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::MonsterTipsView;

    void UpdateView(const CONFIG_battle::Monster& monster);
    /// Above this object, as far as the screen allows.
    void ResetPosition(const SceneObject& monster);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    Ref<SceneObject> rootView;
    Ref<Sprite> m_BgSprite;
    Ref<Sprite> m_QualityBoxSprite;
    Ref<SceneObject> m_IconSprite;
    Ref<Label> m_NameLabel;
    Ref<SceneObject> m_BossLabel;
    Ref<Label> m_LevelLabel;
    Ref<Label> m_DescLabel;
};
