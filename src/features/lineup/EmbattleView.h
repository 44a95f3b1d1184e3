#pragma once

#include "battle/units/EmbattleControl.h"
#include "lineup/EmbattleRoleInfo.h"
#include "ui/UIBaseView.h"
#include "util/EnumNames.h"
#include "util/TextKey.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class Embattle3DShowView;
class EmbattleHeroSelectView;
class EmbattleMagicSelectView;
class EmbattleRivalView;
struct tagMagicData;

enum class EmbattleViewDestroyEvent : int32_t
{
    ViewDestroy,
};
ENUM_NAMES(EmbattleViewDestroyEvent, ViewDestroy)

/// The window on which the player arranges a lineup, for all modes: the heroes that he can choose from, and the stage
/// on which the chosen ones stand. It knows nothing of lineups: the mode's controller fills it and hears its buttons.
class EmbattleView : public UIBaseView
{
    COMPONENT(EmbattleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::EmbattleView;

    using Callback = std::function<void()>;
    using Role = std::shared_ptr<tagRoleData>;
    using RoleList = std::vector<Role>;

    EmbattleView();
    ~EmbattleView() override;

    /// None when it can't be loaded.
    static EmbattleView* Show();

    // --- buttons; those without a callback are hidden. The function button is one for three purposes: the last call
    // decides what it says and does.

    /// After the panels have left.
    void SetBackCallback(Callback callback);
    void ActiveBeginBattleBtn(Callback callback);
    void ActiveOkBtn(Callback callback);
    void ActiveNextTeamBtn(Callback callback);
    void ActiveAutoEmbattleBtn(Callback callback);
    void SetAllHeroCallback(Callback callback);
    void SetFrontHeroCallback(Callback callback);
    void SetMiddleHeroCallback(Callback callback);
    void SetBackHeroCallback(Callback callback);
    /// The list has scrolled by then.
    void SetLeftHeroCallback(Callback callback);
    void SetRightHeroCallback(Callback callback);
    void SetMagicChangeCallback(Callback callback);
    void SetTouchHeroModelCallback(EmbattleRoleInfo::TouchHeroModelDelegate callback);

    // --- what it shows

    void SetTotalFight(int64_t fight);
    void SetSingleTeamPanelActive(bool isActive);
    void SetMutilTeamPanelActive(bool isActive);
    void SetMagicPanelActive(bool isActive);
    void SetRivalTeamPanelActive(bool isActive);
    void SetEmbattleTipInfo(const std::string& tips);
    /// Seconds until the battle begins by itself, on the function button.
    void SetCountDownText(int32_t count);
    void SetMagicAttribute(const std::shared_ptr<tagMagicData>& weapon);
    /// One offset for each role; the selected one shines.
    void UpdateEmbattleStanceScene(const RoleList& roles, const Role& selected,
                                   const std::vector<BattleOffset>& offsets);
    /// Without the main role when there is no entry for him.
    void UpdateAllRolePanel(const EmbattleRoleInfo* player, const std::vector<EmbattleRoleInfo>& heroes);
    void UpdateRivalPanel(const Role& player, const std::shared_ptr<tagMagicData>& weapon, const RoleList& heroes);

    // Which of the filter buttons is the present one.
    void ChangeToAllHeroState();
    void ChangeToFrontHeroState();
    void ChangeToMiddleHeroState();
    void ChangeToBackHeroState();

    /// It no longer watches the guild competition.
    void ClearData() { untilHidden.Run(); }

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitUIView() override;
    void OnShowView() override;
    void OnActive() override;
    void OnUpdate() override;
    void ViewWillDestroy() override;

    void SetFunction(TextKey label, Callback callback);
    void SetFunctionLabel(const std::string& text);

    Ref<Button> m_BackBtn;
    Ref<Button> m_AutoEmbattleBtn;
    Ref<Button> m_FuncBtn;
    Ref<Label> m_FightLabel;
    Ref<Label> m_EmbattleTipInfo;
    Ref<SceneObject> m_SingleTeamPanel;
    Ref<SceneObject> m_MutilTeamPanel;
    std::unique_ptr<EmbattleHeroSelectView> embattleHeroSelectView;
    std::unique_ptr<Embattle3DShowView> embattle3DShowView;
    std::unique_ptr<EmbattleMagicSelectView> embattleMagicSelectView;
    std::unique_ptr<EmbattleRivalView> embattleRivalView;
};
