#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class RedPointNode;
class RoleView;
class tagRoleData;
struct EquipIconData;
struct RoleAdvanceBaseInfo;
struct SkillItem;
struct SkillPointInfo;
struct TagItemInfo;
namespace CONFIG_role
{
struct RoleCfg;
}
namespace SkillService
{
class SkillResponse;
}

/// The hero panel: one role at a time, whom the player equips, advances and teaches. Its view calls the handlers here,
/// and the replies of the hero, skill and equipment services come here.
class RoleLogic : public PSingleton<RoleLogic>
{
public:
    /// On each role.
    static constexpr int32_t EquipPlaces = 6;

    enum class WhichBtnEvent : int32_t
    {
        Left,
        Right,
    };

    RoleLogic();
    ~RoleLogic();

    // --- ways in (RoleLogic.cpp)

    /// By template id; empty for the main role. A panel that is open keeps its role until UpdateRole.
    static void Show(const std::string& templateId = {});
    /// On the main role's skills or bonds.
    static void ShowSkillTag();
    static void ShowFetterTag();
    /// None before any role was shown.
    static std::shared_ptr<tagRoleData> GetCurRoleData();
    /// Shows the same role as he is now.
    static void UpdateRole();
    static void UpdateRole(const std::string& templateId, bool playAction, bool playSound);

    // On the first role for whom there is something to do (RoleLogicAssistant.cpp).
    static void ShowForAssistantUpgradeSkill();
    static void ShowForAssistantUpgradeStar();
    static void ShowForAssistantWearEquip();

    // --- the view's buttons

    void WhichBtnOnClick(WhichBtnEvent side);
    void AttrBtnOnClick();
    void careerBtnOnClick();
    void fixEquipBtnOnClick();
    void gemBtnOnClick();
    void attachBtnOnClick();
    void equipAttachBtnOnClick();
    void addExpOnClick();
    void bgBtnOnClick();
    void evaluationBtnOnClick();

    // --- equipment (RoleLogicEquip.cpp)

    static void RefreshEquipView();
    void EquipItemOnClick(int32_t slot);
    void preEquipBtnOnClick();
    /// Replies of the equipment service.
    static void SucceedWear(int32_t slot);
    static void OneKeySucceedWear(int32_t slot);
    static void PlayEquipSucceedWearVoice();

    // --- skills and skill points (RoleLogicSkills.cpp)

    static void RefreshSkillList();
    /// Shows whether there is a skill to raise, counting what waits to be sent.
    static void RefreshSkillBtnEffect();
    void SkillGradeOnClick(int32_t order);
    void buyBtnOnClick();
    /// Any reply of the skill service.
    static void HandleUpgradeSkillResponse(const SkillService::SkillResponse& response);
    static void UpdateSkillPoint(int32_t remain, int32_t seconds, int32_t recover);
    /// None before the skill service has answered.
    static std::shared_ptr<SkillPointInfo> SkillHeadInfo() { return Instance().skillPointInfo; }

    // --- advance of quality and star-up (RoleLogicAdvance.cpp)

    void advanceBtnOnClick();
    void evolutionBtnOnClick();
    static void RefreshStrong();
    /// Reply of the equipment service: he advanced, and a skill opened with it or none.
    static void SucceedAdvance(const std::string& openSkillId);
    /// Reply of the hero service to a star-up.
    static void SuccessEvolution();

private:
    /// The panel while it is there, or none.
    static RoleView* View();

    // RoleLogic.cpp
    void SetRoleData();
    void SetRedPointState(const RedPointNode& node);
    // RoleLogicEquip.cpp
    void UpdateEquipStates();
    bool GettPreEquipShow() const;
    void SettPreEquipShow(bool isShown);
    std::string GetqualityId() const;
    static void ShowGainOf(int32_t equipId);
    // RoleLogicSkills.cpp
    bool MayRaise(const SkillItem& skill) const;
    void RaiseSkill(const std::shared_ptr<SkillItem>& skill, int32_t cost);
    // RoleLogicAdvance.cpp
    bool GetbCanAdvance() const;
    void AfterEquipDispare(const std::string& openSkillId);
    /// What the advance has given back.
    std::vector<TagItemInfo> GetAdvanceMate() const;
    void ShowAdvanceMate();
    void DealUpgradeStarResult();

    int32_t modelId = 0; // of the role to show
    std::shared_ptr<tagRoleData> role;
    std::shared_ptr<const CONFIG_role::RoleCfg> cfg;
    std::vector<std::shared_ptr<EquipIconData>> equips; // his six places
    int32_t curEquipId = 0;                             // the item of the place that was clicked last
    std::map<int32_t, int32_t> materailDic;             // what the advance gives back, by item
    std::shared_ptr<RoleAdvanceBaseInfo> preAdvanceRole;
    std::string advanceRoleId;     // template id of whoever advanced last
    std::string upgradeStarRoleId; // and of whoever was to get a star, before he got it
    std::shared_ptr<SkillPointInfo> skillPointInfo;
    RemovalActions m_listeners;
    RemovalActions m_untilFed; // hears when the window closes in which he gets experience
};
