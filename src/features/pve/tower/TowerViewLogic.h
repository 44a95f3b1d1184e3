#pragma once

#include <memory>

class View;
namespace TowerService
{
class TagTowerData;
}

/// The way into the tower once its record has come; NetMsg_Tower::SendMsgGetTowerPanel asks for it.
class TowerViewLogic
{
public:
    using Data = std::shared_ptr<const TowerService::TagTowerData>;

    /// Opens the tower, or shows the new record where it is open.
    static void Show(const Data& data);
    /// For the view manager, which has made the view again on the way back from a fight.
    static void ShowView(View& view);
    static void refreshTowerCoin();
    /// Shows the kept record again, if the tower is open.
    static void Refresh();
};
