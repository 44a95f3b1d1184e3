#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>

class tagRoleData;
struct HeroLevel;

/// The window of HeroExpConsumeLogic: a line for each hero.
class UIHeroExpConsume : public UIBaseView
{
    COMPONENT(UIHeroExpConsume, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIHeroExpConsume;

    /// After so many items, of whose experience his record lacks so much.
    void ShowFed(const tagRoleData& hero, int64_t moreExp, int32_t items);
    /// As he is now. So many items were used by the button; 0 for none.
    void UpdateHeroInfo(const std::string& hero, int32_t used);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;
    void OnUpdate() override;

    void BindLine(SceneObject& line, const std::string& hero) const;
    void DrawHero(SceneObject& line, const tagRoleData& hero) const;
    static void DrawLevel(SceneObject& line, const HeroLevel& now);
    void ShowCount(SceneObject& line, int32_t items);
    /// A word that rises from his head.
    static void AddLevelUpFx(SceneObject& line);
    static void Replay(SceneObject& line, const char* effect);
    SceneObject* LineOf(const std::string& hero) const;
};
