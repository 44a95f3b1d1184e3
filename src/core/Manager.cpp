/*
 * Gives managers and views short ways to the facade and the timer manager. Registering and
 * removing names, singly or as a list, ends in one facade call for each name, with this component
 * as the receiver; no list of names is kept here.
 */
#include "core/Manager.h"

#include "core/AppFacade.h"
#include "core/TimerManager.h"

namespace GameFramework
{

COMPONENT_TYPE(Base) {}
COMPONENT_TYPE(Manager)
{
    type.Group(engine::FrameGroup::Services);
}

void Base::RegisterMessages(const std::vector<std::string>& names)
{
    for (const std::string& name : names)
    {
        RegisterMessage(name);
    }
}

void Base::RegisterMessage(std::string_view name)
{
    appFacade().RegisterViewCommand(*this, name);
}

void Base::RemoveMessages(const std::vector<std::string>& names)
{
    for (const std::string& name : names)
    {
        RemoveMessage(name);
    }
}

void Base::RemoveMessage(std::string_view name)
{
    appFacade().RemoveViewCommand(*this, name);
}

AppFacade& Base::appFacade()
{
    return AppFacade::Instance();
}

TimerManager* Base::timerManager()
{
    return TimerManager::Instance();
}

} // namespace GameFramework
