#pragma once

#include "core/PSingleton.h"
#include "functional/EventStream.h"
#include "util/EnumNames.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <vector>

class CareerView;
struct CareerCfg;
struct RoleAdvanceBaseInfo;
struct SkillItem;

/// Why the career window opens, for scripts.
enum class UICareerType : int32_t
{
    Force,
    Normal,
    None,
};
ENUM_NAMES(UICareerType, Force, Normal, None)

/// The main role chooses his career, and later changes it and his sex. Changes cost gold until he has waited long
/// enough.
class CareerLogic : public PSingleton<CareerLogic>
{
public:
    static void Show(UICareerType type);
    /// Opens the window for a player who has come far enough and may still choose; false for all others.
    static bool CheckForceSelectCareer();
    /// The server has changed him.
    static void succeedChange();
    /// Fires after each change.
    static const FRP::IEventStream<FP::Dummy>& RoleModelChangedNotification();

    // --- for its view

    /// Begins with what he is, or with any career for one who has none.
    void InitData();
    void ChooseSex(eSex sex);
    void ChooseCareer(eCareerType career);
    void sureOnClick();

    /// What the player looks at.
    struct Choice
    {
        eSex sex = eSex::None;
        eCareerType career = eCareerType::None;
        int32_t modelId = 0;
        std::vector<std::shared_ptr<SkillItem>> skills; // those that he would have
    };
    const Choice& Chosen() const { return m_choice; }
    std::shared_ptr<const CareerCfg> Description() const;
    /// False for what he is already.
    bool IsChange() const;
    /// Until changes are free; 0 or less when they are.
    static int32_t SecondsToWait();
    int32_t NeedCost() const;

private:
    static CareerView* View();
    void OnChangeSuccess();
    void Choose(eSex sex, eCareerType career);
    void ShowReturnedItems() const;

    Choice m_choice;
    std::shared_ptr<const RoleAdvanceBaseInfo> m_role; // as he was when he began to choose
};
