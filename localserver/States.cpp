/*
 * Keeps one record for each state name, made when it is first asked for and filled from the saved
 * JSON then.
 */
#include "localserver/States.h"

#include "util/JsonRecord.h"

#include <stdexcept>

namespace localserver
{

void* States::Find(const RecordType& type)
{
    const auto [found, isNew] = m_states.try_emplace(type.Name(), State{&type, nullptr});
    State& state = found->second;
    if (isNew)
    {
        state.record = type.New();
        if (const Json::Value* saved = m_saved.if_contains(type.Name()))
        {
            JsonRecord::Update(type, state.record.get(), saved->as_object());
        }
    }
    // Get casts the record to its type unchecked, so a second struct of the same name must be
    // stopped here.
    if (state.type != &type)
    {
        throw std::logic_error("two services have a state named " + type.Name());
    }
    return state.record.get();
}

void States::Load(const Json::Object& saved)
{
    m_states.clear();
    m_saved = saved;
}

Json::Object States::Save() const
{
    // Begins with what was loaded, so that states nobody has asked for aren't lost.
    Json::Object saved = m_saved;
    for (const auto& [name, state] : m_states)
    {
        saved[name] = JsonRecord::WriteValues(*state.type, state.record.get());
    }
    return saved;
}

} // namespace localserver
