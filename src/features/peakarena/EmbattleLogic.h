#pragma once

#include "core/RemovalAction.h"
#include "peakarena/EmbattleDataMgr.h"

#include <memory>
#include <optional>
#include <string>

class UIEmbattle;
enum class EnbattleButtonEnum : int32_t;

/// What the player decides on the lineup's window, each time with the teams as he has arranged them. The window is
/// still open then: whoever hears of it closes it by EmbattleLogic::CloseView, but when the player has closed it
/// himself.
struct EmbattleEvent
{
    using Teams = EmbattleData::Teams;

    FRP::IEventStream<Teams> OnConfirmBtnClick;
    FRP::IEventStream<Teams> OnChallengeBtnClick;
    FRP::IEventStream<Teams> OnCloseBtnClick;
};

/// The player arranges several teams. One object for each opening of the window, which keeps it alive:
///
///     const auto lineup = EmbattleLogic::Create(ownTeams, enemyTeams);
///     const EmbattleEvent events = lineup->ShowEmbattleView();
///     cancel += events.OnConfirmBtnClick.Subscribe([](const EmbattleEvent::Teams& teams) { ... });
class EmbattleLogic : public std::enable_shared_from_this<EmbattleLogic>
{
public:
    using Teams = EmbattleData::Teams;

    /// The teams are copied. Without an enemy's teams he can only confirm his own.
    static std::shared_ptr<EmbattleLogic> Create(const Teams& teams, const Teams& upTeams = {},
                                                 CopyTypeEnum type = CopyTypeEnum::PeakArena);
    EmbattleEvent ShowEmbattleView();
    /// Closes the window at once, and tells nobody.
    static void CloseView();

    const EmbattleData& Data() const { return m_dataMgr.Data(); }

    /// The first team, counted from 1, that could have more heroes, and how many; nothing when all have enough.
    struct Vacancy
    {
        int32_t team = 0;
        int32_t count = 0;
    };
    std::optional<Vacancy> CheckTeamCntEnough() const;

    EmbattleLogic(const Teams& teams, const Teams& upTeams, CopyTypeEnum type);

private:
    /// The streams of one opening.
    struct ViewEvents
    {
        explicit ViewEvents(const Teams& teams);

        FRP::EventStream<Teams> confirm;
        FRP::EventStream<Teams> challenge;
        FRP::EventStream<Teams> close;
    };

    void InitEmbattleReactive(UIEmbattle& view);
    void BindHeroRows(UIEmbattle& view);
    void ShowRow(UIEmbattle& view, EnbattleButtonEnum row);
    void TeamToggleHandler(int32_t teamIdx);
    void ShowNextTeam();
    void WhenHeadClicked(const std::string& hero);
    void WhenModelClicked(const std::string& hero);
    void AskToMoveHero(const std::string& hero, int32_t otherTeam);
    void MoveHero(const std::string& hero);
    void ChooseMagic();
    void WhenMagicChosen(const std::string& item);
    void Confirm();
    void Challenge();
    void clearWhenClose();

    EmbattleDataMgr m_dataMgr;
    ViewEvents m_proxy;
    EnbattleButtonEnum m_row{}; // which heroes are listed
    RemovalActions m_binding;   // to the window's streams
};
