#pragma once

#include "util/EnumNames.h"

/// The game-wide events; their names are the events' names on the bus.
enum class GameMainEvent : int32_t
{
    OnAwake,
    OnDestroy,
    OnQuit,
    OnLogout,
    OnLogin,
    WillEnterMainCity,
    PrologueEnded,
    Msg_Rec,
    SocketConnected,
    GameServerLoginSuccess,
    CreateRoleSuccess,
    Reconnected,
    Disconnected,
    LoginServerConnectTimeOut,
    UICamRecover,
    ChatViewChangeState,
    NewDay, // at the server: counts of the day that it doesn't push begin anew
};
ENUM_NAMES(GameMainEvent, OnAwake, OnDestroy, OnQuit, OnLogout, OnLogin, WillEnterMainCity, PrologueEnded, Msg_Rec,
           SocketConnected, GameServerLoginSuccess, CreateRoleSuccess, Reconnected, Disconnected,
           LoginServerConnectTimeOut, UICamRecover, ChatViewChangeState, NewDay)
