#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"
#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"

#include <cstdint>

/// How many universal souls a soul stone costs.
struct ExchangeRate
{
    int32_t targetSoulItemId = 0;
    int32_t exchangeRate = 0;
};
RECORD_FIELDS(ExchangeRate, targetSoulItemId, exchangeRate)

class ExchangeRateHelper : public ICfgHelper<ExchangeRateHelper, ExchangeRate>
{
public:
    void ReLoad() override;
    /// 0 for stones that can't be had so. Of two rows the later one counts.
    static int32_t GetExchangeRate(int32_t soulStone);
};

/// What the server allows.
struct CommonSoulConfigSyn
{
    bool canExchangeMainRoleSoul = false;
    bool canExchangeOwnedHeroSoul = false;
    bool canExchangeNotOwnedHeroSoul = false;
};
RECORD_FIELDS(CommonSoulConfigSyn, canExchangeMainRoleSoul, canExchangeOwnedHeroSoul, canExchangeNotOwnedHeroSoul)

class CommonSoulConfigHolder : public PSingleton<CommonSoulConfigHolder>,
                               public SynDataSingleHolder<CommonSoulConfigSyn>
{
};

namespace NetMsg_CommonSoul
{
/// Once per login.
void Init();
} // namespace NetMsg_CommonSoul

/// What the window and the hero panel hear.
enum class CommonSoulEvents : int32_t
{
    UpdateView,
    UpdateCount,
    ExchangeSucc,
};
ENUM_NAMES(CommonSoulEvents, UpdateView, UpdateCount, ExchangeSucc)

/// Turns universal souls into the soul stones of one hero.
class CommonSoulLogic : public PSingleton<CommonSoulLogic>
{
public:
    static constexpr int32_t CommonSoulId = 806588;

    static void ShowView(int32_t heroModelId);

    // --- for its view

    int32_t HeroSoulId() const;
    int32_t ChoiceNum() const { return m_choiceNum; }
    void ResetNum() { m_choiceNum = 0; }
    /// As far as the bag affords, at most 99.
    int32_t CalMaxExhangeCount() const;
    void ClickAdd();
    void ClickMinus();
    void ClickMax();
    void ClickChange();

private:
    void SetChoice(int32_t count);
    void RequestCommonSoulChange();

    int32_t m_heroModelId = 0;
    int32_t m_choiceNum = 0;
};
