/*
 * Keeps a bounded history of the views that were shown and hidden, fed by two event subscriptions,
 * and turns it into one line of text on request.
 */
#include "maincity/MainCityDebugger.h"

#include "ui/UIManager.h"

COMPONENT_TYPE(MainCityDebugger) {}

void MainCityDebugger::OnWake()
{
    m_cancel += View::OnShowEventStream.Subscribe([](ViewID view) { addHistory(ViewOp::Show, view); });
    m_cancel += View::OnHideEventStream.Subscribe([](ViewID view) { addHistory(ViewOp::Hide, view); });
}

void MainCityDebugger::addHistory(ViewOp operation, ViewID view)
{
    // The oldest entry goes before the new one comes, so the list never holds more than 200.
    if (s_history.size() >= historyMaxCount)
    {
        s_history.pop_front();
    }
    s_history.emplace_back(operation, view);
}

std::string MainCityDebugger::showHistory()
{
    std::string text = "history: ";
    for (const auto& [operation, view] : s_history)
    {
        text += EnumName(operation) + ":" + EnumName(view) + "; ";
    }
    return text;
}

bool MainCityDebugger::isMainCityShowing()
{
    return UIManager::Instance().IsOnShowing(ViewID::MainView);
}
