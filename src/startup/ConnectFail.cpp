#include "startup/ConnectFail.h"

#include "startup/ResourceUpdateManager.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "ui/UIMsgBox.h"

void ConnectFail::UnvalidNetwork()
{
    UIFixMsgBox::Show(CodeChineseHelper::Text("1166"), CodeChineseHelper::Text("100"), eMsgBoxType::MB_OK,
                      [](eMsgBoxType) { ResourceUpdateManager::Instance().ProcessResUpdate(); });
}

void ConnectFail::FailToConnectServer()
{
    UnvalidNetwork();
}
