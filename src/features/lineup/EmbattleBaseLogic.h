#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Object.h"
#include "lineup/EmbattleRoleInfo.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class EmbattleView;
struct tagMagicData;
enum class EmbattlePositionEnum : int32_t;
namespace BattleCommon
{
enum eBattlePositionType : int;
}

/// How the player arranges his lineup, the main role and up to four heroes, before a battle of any mode. All modes
/// share the window; each has a controller of its own that derives from this one:
///
///     class MyEmbattleLogic : public EmbattleBaseLogic, public PSingleton<MyEmbattleLogic>
///     {
///     public:
///         static void ShowView() { Instance().Init(-1); }
///
///     protected:
///         void InitData() override;        // sets up the window's buttons, then calls InitDefaultData
///         void UpdateRolePanel() override; // gives the window the list of roles
///         Type GetPositionType() const override { return BattleCommon::WorldBoss; }
///         std::string GetPositionKey() const override { return "world_boss"; }
///         void BeginBattleCallback() override;
///     };
///
/// Make instances as shared pointers: the window's buttons reach them through weak ones.
class EmbattleBaseLogic : public std::enable_shared_from_this<EmbattleBaseLogic>
{
public:
    using Role = std::shared_ptr<tagRoleData>;
    using RoleList = std::vector<Role>;
    using HeroConditionLimit = std::function<bool(const tagRoleData& role)>;
    using CurState = std::shared_ptr<CurAttrData>;
    using CurStates = std::map<std::string, CurState>; // by the role's uuid
    using Type = BattleCommon::eBattlePositionType;

    EmbattleBaseLogic();
    virtual ~EmbattleBaseLogic() = default;
    EmbattleBaseLogic(const EmbattleBaseLogic&) = delete;
    EmbattleBaseLogic& operator=(const EmbattleBaseLogic&) = delete;

    /// Opens the window. What copyType says is up to the mode.
    void Init(int32_t copyType);
    /// Only opens it and binds its buttons; false when there is no window.
    bool InitView();

    // --- what modes change

    virtual void InitData() {}
    /// Puts the lineup on the stage as it is stored.
    virtual void InitEmbattlePostionScene();
    virtual bool IsSelectRole(const std::string& templateId) const;
    /// Whether the list shows life and energy.
    virtual bool IsShowHP() const { return false; }
    virtual bool IsDeath(const tagRoleData&) const { return false; }
    /// Whether he is needed elsewhere.
    virtual bool IsSearching(const tagRoleData&) const { return false; }
    virtual EmbattleTeamEnum GetBelongTeam(const tagRoleData&) const { return EmbattleTeamEnum::NO_TEAM; }

    /// The main role's entry in the list; none while the filter leaves him out.
    virtual std::shared_ptr<EmbattleRoleInfo> GetPlayerRoleInfo(const Role& player, EmbattlePositionEnum filter,
                                                                const CurState& state);
    /// The heroes' entries in the order of the roster. The first call decides whom the automatic lineup takes.
    virtual std::vector<EmbattleRoleInfo> GetEmbattleRoleInfoList(const RoleList& heroes, EmbattlePositionEnum filter,
                                                                  const HeroConditionLimit& condition,
                                                                  const CurStates& states);
    virtual void Close();
    virtual void BackCallback();
    virtual void UpdateRolePanel() {}

    virtual void AllHeroCallback();
    virtual void FrontHeroCallback();
    virtual void MiddleHeroCallback();
    virtual void BackHeroCallback();
    virtual void MagicChangeCallback();
    virtual void LeftHeroCallback() {}
    virtual void RightHeroCallback() {}
    /// The lineup is on its way to the server.
    virtual void BeginBattleCallback() {}
    virtual void TouchHeroCallback(const Role& role);
    virtual void TouchHeroModelCallback(const std::string& templateId);

    /// The weapon that the main role carries now, whatever is given.
    virtual void SetMagicAttribute(const std::shared_ptr<tagMagicData>& weapon);
    virtual void SetTotalFight(const RoleList& roles);
    /// Whoever has just been added shines.
    virtual void UpdateStanceAndFetter(const RoleList& roles, const Role& selected);

    virtual Type GetPositionType() const;
    virtual std::string GetPositionKey() const { return "default"; }
    virtual RoleList RevertBattleFormation() const;

    // --- what they build on

    /// The stored lineup, the whole list and the weapon: the end of InitData.
    void InitDefaultData();
    /// Those who stand in the row and meet the condition, in the order given.
    static RoleList GetHeroListWithStance(const RoleList& heroes, EmbattlePositionEnum filter,
                                          const HeroConditionLimit& condition);
    static HeroConditionLimit GetConditionDelegate(EmbattlePositionEnum filter);
    /// His place in the lineup, else 0. The condition may refuse all but the first.
    bool IsSelectRole(const std::string& templateId, size_t& index, const HeroConditionLimit& condition) const;
    /// The strongest who can fight.
    void AutoEmbattleCallback();
    static void PlayHeroSound(const std::string& templateId);
    /// Begins, but asks before when more heroes could come along.
    void DefaultBeginBattleCallback(const std::function<void()>& begin, const HeroConditionLimit& condition = {});
    /// The same for a level that has to be open.
    void DefaultBeginBattleCallback(int32_t levelId, const std::function<void()>& begin,
                                    const HeroConditionLimit& condition = {});
    /// A tap takes a hero into the lineup or out of it.
    void DefaultTouchHeroCallback(const Role& role, RoleList& selection, const HeroConditionLimit& canAdd = {});
    static int64_t GetBaseFight(const RoleList& roles);

protected:
    /// A method as a callback that may outlive this object.
    template <class... Args>
    auto Bound(void (EmbattleBaseLogic::*method)(Args...))
    {
        return [weak = weak_from_this(), method](Args... arguments)
        {
            if (const auto self = weak.lock())
            {
                ((*self).*method)(arguments...);
            }
        };
    }

    /// What most modes do in InitData: one team, and a button that says OK.
    void InitDataWithOk(std::function<void()> onOk);
    /// What most do in UpdateRolePanel: the main role and all heroes.
    void ListAllRoles();

    engine::Ref<EmbattleView> m_EmbattleView;
    EmbattlePositionEnum m_CurrentEmbattlePos{};
    RoleList m_AllheroList; // without the main role
    RoleList m_SelectList;  // the main role first
    int32_t m_CopyType = 0;

private:
    void SwitchFilter(EmbattlePositionEnum filter, void (EmbattleView::*show)());
    EmbattleRoleInfo EntryOf(const Role& role, const CurState& state);
    void StoreAndBegin();

    RemovalActions cancelAction;
    std::optional<RoleList> m_CanEmbattleHeroList; // for the automatic lineup; none before the first list
};
