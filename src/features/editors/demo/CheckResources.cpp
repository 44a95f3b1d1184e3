/*
 * Keeps a list of checks and runs them in a looping task, once the client has started and the
 * tables are loaded. Each entry is a shared pointer, held by the list, by the removal and by a
 * running loop, so a removal reaches a check that still waits for its turn.
 */
#include "editors/demo/CheckResources.h"

#include "core/SafeRun.h"
#include "core/StartClientFor.h"
#include "functional/AsynUITask.h"
#include "tables/AutoConfigMgr.h"

#include <memory>
#include <utility>
#include <vector>

namespace
{

using Checker = std::shared_ptr<std::function<void()>>;

// Made on first use, so a check registered by a static object of another file finds the list
// ready.
std::vector<Checker>& Checkers()
{
    static std::vector<Checker> checkers;
    return checkers;
}

} // namespace

RemovalAction AutoCheckResource::AddResourceChecker(std::function<void()> checker)
{
    // The pointer also gives the checker an identity for std::erase, as two std::function can't be
    // compared.
    const auto kept = std::make_shared<std::function<void()>>(std::move(checker));
    Checkers().push_back(kept);
    return RemovalAction(
        [kept]
        {
            std::erase(Checkers(), kept);
            *kept = nullptr; // it may be about to run
        });
}

void AutoCheckResource::Check()
{
    // The loop reads an entry before it compares the count, so it needs at least one.
    if (Checkers().empty())
    {
        return;
    }
    // The loop has its own copy of the list, so additions and removals meanwhile don't shift its
    // places. With three checkers it ends on the third call, when done reaches 3.
    MultiTasks::AsynUITask::RunLoop(
        [checkers = Checkers(), done = std::make_shared<size_t>(0)]
        {
            // A copy of the function, so a check that removes itself while it runs doesn't destroy
            // what is running. A removed one is empty and is passed over.
            if (const std::function<void()> check = *checkers[*done])
            {
                SafeRun("checking the resources", check);
            }
            return ++*done == checkers.size();
        });
}

COMPONENT_TYPE(CheckResources) {}

void CheckResources::OnWake()
{
    StartClientFor(*this,
                   []
                   {
                       ConfigHelper::AutoConfigMgr::Instance().LoadAll();
                       AutoCheckResource::Check();
                   });
}
