#pragma once

#include "support/EngineTest.h"
#include "support/LogLines.h"
#include "support/UiDriver.h"
#include "ui/UIManager.h"

#include <string>

/// The client with its real content and no server, ready to show views. What views log as an error fails the test:
/// above all a path that their template lacks.
class ViewTest : public EngineTest
{
public:
    /// With SHOTS=folder in the environment, writes what is on the screen as folder/name.png and, for a 4:3 screen, as
    /// folder/name-4x3.png.
    static void Picture(const std::string& name);

protected:
    ViewTest();
    ~ViewTest() override;

    static UIManager& Views() { return UIManager::Instance(); }

    LogLines log;
};
