/*
 * Builds the contexts in which the guide's texts are interpreted: names bound to typed values and
 * functions of the client. The Put helpers wrap a C++ callable in three steps: its signature
 * becomes a function type, its arguments are collected one at a time, and the result is turned
 * back into a value. CreatePureCtx offers the player, if_then_else and questions; CreateEffectCtx
 * adds commands that change something. Each of the two interpreters gets a fresh context and the
 * player's data as its host.
 */
#include "guide/InterpreterUtil.h"

#include "battle/BattleHooks.h"
#include "battle/flow/BattlePlotUtil.h"
#include "battle/hud/UIBattleMgr.h"
#include "campaign/MainCopyLogic.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceNet.h"
#include "guide/GuidePicView.h"
#include "guide/GuideSupporter.h"
#include "guide/Guides.h"
#include "maincity/MainCityOpenWindow.h"
#include "maincity/MainViewNewLogic.h"
#include "teambattle/TBTeamItemHolder.h"

#include <functional>
#include <string>
#include <tuple>
#include <type_traits>
#include <vector>

using namespace GuideExp;

namespace
{

using Values = std::vector<ValuePtr>;
using Body = std::function<ValuePtr(const Values& arguments)>;
using FunctionTypePtr = std::shared_ptr<const FunTypeRep>;

// The only types that can cross between the texts and C++. A function with any other parameter or
// result, such as float or int64_t, fails to compile at the assertion.
template <class T>
TypePtr TypeOf()
{
    if constexpr (std::is_void_v<T>)
    {
        return PrimitiveTypeRep::voidTypeRep;
    }
    else if constexpr (std::is_same_v<T, bool>)
    {
        return PrimitiveTypeRep::boolTypeRep;
    }
    else if constexpr (std::is_same_v<T, int32_t>)
    {
        return PrimitiveTypeRep::intTypeRep;
    }
    else
    {
        static_assert(std::is_same_v<T, std::string>);
        return PrimitiveTypeRep::stringTypeRep;
    }
}

// Builds the type from the right, as each function takes one argument. For bool, lazy, lazy and
// the result void it starts with lazy -> void, then i = 1 gives lazy -> (lazy -> void) and i = 0
// gives bool -> (lazy -> (lazy -> void)). The parameters must not be empty: back() would be
// undefined.
FunctionTypePtr FunctionType(const std::vector<TypePtr>& parameters, const TypePtr& result)
{
    FunctionTypePtr type = FunTypeRep::Create(parameters.back(), result);
    for (size_t i = parameters.size() - 1; i-- > 0;)
    {
        type = FunTypeRep::Create(parameters[i], type);
    }
    return type;
}

/// A function that collects its arguments one by one.
ValuePtr Curried(const FunctionTypePtr& type, const Body& body, const Values& taken = {})
{
    // The type tells when to stop: while the result is itself a function, another one is returned
    // that remembers the arguments so far. With int -> int -> bool the first call gives a function
    // holding [a], the second runs the body with [a, b]. The list is copied at each step, so a
    // half-applied function can be used again with another argument. A body's own result can't be
    // a function, as it would be taken for one more parameter.
    return VFun::Create(type,
                        [type, body, taken](const ValuePtr& argument)
                        {
                            Values arguments = taken;
                            arguments.push_back(argument);
                            return type->resultType->isFun()
                                       ? Curried(std::static_pointer_cast<const FunTypeRep>(type->resultType), body,
                                                 arguments)
                                       : body(arguments);
                        });
}

void PutValue(IntpContext& ctx, const std::string& name, const TypePtr& type, const ValuePtr& value)
{
    // The name stands for this one value; the closure ignores the host, so every evaluation gets
    // the same object.
    ctx.put(name, type, Closure([value](const HostObject*) { return value; }));
}

/// Gives the texts a function of the client's. One without parameters is called with a unit, which nobody reads.
template <class Result, class... Parameters>
void Put(IntpContext& ctx, const std::string& name, const std::function<Result(Parameters...)>& function)
{
    const Body body = [function](const Values& arguments)
    {
        // Without parameters the pack below is empty and the iterator is never read, which would
        // otherwise give a warning.
        [[maybe_unused]] auto next = arguments.begin();
        // The braces matter: they fix the evaluation from left to right, so each *next++ meets its
        // own parameter. With parentheses the order would be unspecified and arguments could be
        // swapped. Decayed types make the tuple own its strings, even where the function takes a
        // reference.
        const std::tuple<std::decay_t<Parameters>...> read{
            Given(*next++).template GetValueType<std::decay_t<Parameters>>()...};
        if constexpr (std::is_void_v<Result>)
        {
            std::apply(function, read);
            return VUnit::Create();
        }
        else
        {
            return SemanticValue::Create(std::apply(function, read));
        }
    };
    std::vector<TypePtr> parameters{TypeOf<std::decay_t<Parameters>>()...};
    // Even a function without parameters needs one step in its type, or FunctionType would get an
    // empty list. It becomes void -> result, and the body leaves the unit alone.
    if (parameters.empty())
    {
        parameters = {TypeOf<void>()};
    }
    const FunctionTypePtr type = FunctionType(parameters, TypeOf<Result>());
    PutValue(ctx, name, type, Curried(type, body));
}

// Binds a const method of AllPlayData; the parameter and result types are deduced from the method
// pointer, so changing its signature also changes the type the texts see. The instance is fetched
// at each call.
template <class Result, class... Parameters>
void PutQuery(IntpContext& ctx, const std::string& name, Result (AllPlayData::*query)(Parameters...) const)
{
    Put(ctx, name,
        std::function([query](Parameters... arguments) { return (AllPlayData::Instance().*query)(arguments...); }));
}

// Turns an action without a result into a function that gives takesClick, so to the texts a
// command has the type bool.
template <class... Parameters>
void PutAction(IntpContext& ctx, const std::string& name, const std::function<void(Parameters...)>& action,
               bool takesClick)
{
    Put(ctx, name,
        std::function(
            [action, takesClick](Parameters... arguments)
            {
                action(arguments...);
                return takesClick;
            }));
}

/// A command gives true when it has taken over the player's click: his target then doesn't get it. Only those do that
/// bring up the main screen.
template <class Action>
void PutCommand(IntpContext& ctx, const std::string& name, Action action, bool takesClick = false)
{
    // The signature is deduced from the callable, which therefore can't be overloaded or generic.
    // It must return void, since PutAction accepts nothing else.
    PutAction(ctx, name, std::function(std::move(action)), takesClick);
}

/// Only the branch that was chosen is ever read.
void PutConditional(IntpContext& ctx)
{
    const TypePtr lazy = LazyTypeRep::instance;
    const FunctionTypePtr type = FunctionType({TypeOf<bool>(), lazy, lazy}, TypeOf<void>());
    // Argument 0 is the condition; true picks index 1, the first branch, and false index 2. The
    // branches have the lazy type, so choosing one and calling getValue on it happens here and not
    // before the call.
    PutValue(ctx, "if_then_else", type,
             Curried(type, [](const Values& arguments)
                     { return Given(arguments[Given(arguments[0]).getBool() ? 1 : 2]).getValue(); }));
}

// The pointer is made with the aliasing constructor from an empty shared_ptr: it points to the
// singleton but has no control block, so dropping the last copy deletes nothing.
void PutPlayer(IntpContext& ctx)
{
    // It lives as long as the process, so nobody has to own it.
    const std::shared_ptr<const HostObject> player(std::shared_ptr<void>(), &AllPlayData::Instance());
    const auto type = ObjectTypeRep::Create(player->Type());
    PutValue(ctx, "player", type, VObject::Create(type, player));
}

void ShowMainView(MainViewNewOpenStateEnum state)
{
    MainViewNewLogic::Instance().ShowMainView(state);
}

} // namespace

// The strings are the names that the texts use, so renaming one breaks the texts that mention it,
// and the compiler won't notice. Whatever is added here is available to commands too, since
// CreateEffectCtx starts from this context.
std::shared_ptr<IntpContext> InterpreterUtil::CreatePureCtx()
{
    const auto ctx = std::make_shared<IntpContext>();
    PutPlayer(*ctx);
    PutConditional(*ctx);

    PutQuery(*ctx, "hasMagicItem", &AllPlayData::hasMagicItem);
    PutQuery(*ctx, "hasItem", &AllPlayData::hasItem);
    PutQuery(*ctx, "isAllWear", &AllPlayData::isAllWear);
    PutQuery(*ctx, "isPlotComplete", &AllPlayData::isPlotComplete);
    PutQuery(*ctx, "isTaskComplete", &AllPlayData::isTaskComplete);
    PutQuery(*ctx, "isGuideComplete", &AllPlayData::isGuideComplete);
    PutQuery(*ctx, "isCheckpointComplete", &AllPlayData::isCheckpointComplete);
    // PutQuery only takes methods of AllPlayData, so this one goes through Put. The lambda also
    // picks the overload for a view's name.
    Put(*ctx, "IsVisible",
        std::function([](const std::string& view) { return GuideSupporter::Instance().IsVisible(view); }));

    PutQuery(*ctx, "isEliteOpen", &AllPlayData::isEliteOpen);
    PutQuery(*ctx, "isNormalAutoBattle", &AllPlayData::isNormalAutoBattle);
    // The text's name and the method's differ in the first letter; the texts depend on the former.
    PutQuery(*ctx, "isBossDie", &AllPlayData::IsBossDie);
    PutQuery(*ctx, "isCareerSelected", &AllPlayData::isCareerSelected);
    PutQuery(*ctx, "isEliteMap", &AllPlayData::isEliteMap);
    PutQuery(*ctx, "isBattling", &AllPlayData::isBattling);

    PutQuery(*ctx, "getItemCount", &AllPlayData::getItemCount);
    PutQuery(*ctx, "getSoulCount", &AllPlayData::getSoulCount);
    PutQuery(*ctx, "getBattleState", &AllPlayData::getBattleState);
    PutQuery(*ctx, "getCheckpointStarNum", &AllPlayData::getCheckpointStarNum);
    PutQuery(*ctx, "getHeroLevel", &AllPlayData::getHeroLevel);
    PutQuery(*ctx, "getGuideProgress", &AllPlayData::getGuideProgress);
    PutQuery(*ctx, "getFixNormalEquip", &AllPlayData::getFixNormalEquip);
    PutQuery(*ctx, "GetRoleQuality", &AllPlayData::GetRoleQuality);

    PutQuery(*ctx, "isEquipWith", &AllPlayData::isEquipWith);
    PutQuery(*ctx, "getSkillLevel", &AllPlayData::getSkillLevel);
    PutQuery(*ctx, "canWearEquip", &AllPlayData::canWearEquip);
    PutQuery(*ctx, "isCurrentCheckpoint", &AllPlayData::isCurrentCheckpoint);
    PutQuery(*ctx, "isPlotTrigger", &AllPlayData::isPlotTrigger);
    PutQuery(*ctx, "isInBattle", &AllPlayData::isInBattle);
    PutQuery(*ctx, "hasHero", &AllPlayData::hasHero);

    PutQuery(*ctx, "isBattleLose", &AllPlayData::isBattleLose);
    PutQuery(*ctx, "isBattleWin", &AllPlayData::isBattleWin);
    PutQuery(*ctx, "isPeakArenaHasTeamInfo", &AllPlayData::isPeakArenaHasTeamInfo);
    PutQuery(*ctx, "isInAPeriodOfTime", &AllPlayData::isInAPeriodOfTime);
    return ctx;
}

// Starts from a context of its own, so the commands never get into one that CreatePureCtx has
// given to somebody else.
std::shared_ptr<IntpContext> InterpreterUtil::CreateEffectCtx()
{
    const auto ctx = CreatePureCtx();
    // The hook is read when the command runs, not when the context is built, so it may be set or
    // replaced in between.
    PutCommand(*ctx, "startPlot", [](const std::string& plot) { BattleHooks::Instance().startPlot(plot); });
    PutCommand(*ctx, "FullCharacterEnergyMe",
               [](int32_t model) { BattlePlotUtil::FullCharacterEnergy(model, ePlayerCamp::Me); });
    PutCommand(*ctx, "giveItem", GuidanceNet::GiveItem);
    PutCommand(*ctx, "ShowGuidePic", GuidePicView::Show);
    PutCommand(*ctx, "FullMagicEnergy", [] { BattlePlotUtil::FullMagicEnergy(); });
    // The last argument, true, says that the command takes over the click; the two below do the
    // same.
    PutCommand(
        *ctx, "JumpBackFromBattle", [] { MainCityOpenWindow::BackMainSceenNoRecoverView({}); }, true);
    PutCommand(
        *ctx, "ShowMainView", [] { ShowMainView(MainViewNewOpenStateEnum::Normal); }, true);
    PutCommand(
        *ctx, "ShowMainViewSmallGrid", [] { ShowMainView(MainViewNewOpenStateEnum::OpenSmallGrid); }, true);
    PutCommand(*ctx, "HitTarget", [] { AllPlayData::Instance().HitTarget(); });
    Put(*ctx, "HideBattlePauseButton", std::function([] { UIBattleMgr::Instance().HidePauseButton(); }));
    PutCommand(*ctx, "ContinueBattling", [] { UIBattleMgr::Instance().RecoverGame(); });
    PutCommand(*ctx, "OpenMapReward", MainCopyLogic::OpenChapterRewardWhenPlot);
    // The lambda drops the bool of updateProgress: a command must return void, and an unknown
    // guide goes unnoticed by the text.
    PutCommand(*ctx, "SetGuideProgress",
               [](int32_t guide, int32_t progress) { Guides::Instance().updateProgress(guide, progress); });
    PutCommand(*ctx, "UpdateProgressByActId",
               [](int32_t guide, int32_t action) { Guides::Instance().updateProgressByActId(guide, action); });
    PutCommand(*ctx, "AddTeamBattleRobot", [] { TBTeamItemHolder::Instance().GuildAddRobot(); });
    return ctx;
}

// Can only ask: a text that uses a command's name finds no such name in this context.
Interpreter InterpreterUtil::CreateGuideIntp()
{
    return {CreatePureCtx(), &AllPlayData::Instance()};
}
// Knows the questions as well as the commands, so a command's text can choose with if_then_else
// what to do.
Interpreter InterpreterUtil::CreateGuideCmdIntp()
{
    return {CreateEffectCtx(), &AllPlayData::Instance()};
}
