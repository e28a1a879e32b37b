#pragma once

#include <memory>

namespace CorvexSDK {

class ActionDataManager;
class DownloadManager;
class GameDesignDataManager;
class TemplateManager;

// The kit's own holder of the services around assets, made together at first use. The game has managers of its own and
// reaches them through its facade.
class ResourceHandler
{
public:
    static std::shared_ptr<ActionDataManager>& ActionData(); // null until somebody sets it
    static std::shared_ptr<GameDesignDataManager>& GameDesign();
    static std::shared_ptr<DownloadManager>& Download();
    static std::shared_ptr<TemplateManager>& Template();
};

}
