#pragma once

#include "core/Message.h"
#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>

/// How the main screen opens.
enum class MainViewNewOpenStateEnum : int32_t
{
    Normal,
    OpenSmallGrid,
};
ENUM_NAMES(MainViewNewOpenStateEnum, Normal, OpenSmallGrid)

/// Opens the main screen, and tells the stage behind it what has changed.
class MainViewNewLogic : public Singleton<MainViewNewLogic>
{
public:
    /// Registers the command below.
    MainViewNewLogic();

    void ShowMainView(MainViewNewOpenStateEnum state);
    /// Shows whether scripts can replace the client's methods.
    void TestClientToLuaFunction(const std::string& text, int32_t number);

    // Set until the stage has taken note.
    bool fashionHaveChanged = false;
    bool magicHaveChanged = false;

private:
    RemovalActions m_registrations;
};

/// "MainViewNewCommand": opens what a button of the main screen leads to. The body is the name of the button's handler.
class MainViewNewCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};
