/*
 * Hands out the shared services by reference to the stored pointers, so an assignment through an
 * accessor replaces that service for later callers.
 */
#include "resources/kit/ResourceHandler.h"

#include "engine/Global.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "kit/util/TemplateManager.h"
#include "resources/download/DownloadManager.h"

namespace CorvexSDK {

namespace {

struct Services
{
    // Has no initialiser, unlike its neighbours; assigning through ActionData() fills it.
    std::shared_ptr<ActionDataManager> actionData;
    std::shared_ptr<GameDesignDataManager> gameDesign = std::make_shared<GameDesignDataManager>();
    std::shared_ptr<DownloadManager> download = std::make_shared<DownloadManager>();
    std::shared_ptr<TemplateManager> templates = std::make_shared<TemplateManager>();
};
engine::Global<Services> g_services;

}

std::shared_ptr<ActionDataManager>& ResourceHandler::ActionData()
{
    return g_services->actionData;
}

std::shared_ptr<GameDesignDataManager>& ResourceHandler::GameDesign()
{
    return g_services->gameDesign;
}

std::shared_ptr<DownloadManager>& ResourceHandler::Download()
{
    return g_services->download;
}

std::shared_ptr<TemplateManager>& ResourceHandler::Template()
{
    // A copied pointer keeps its instance alive after a replacement, while a held reference sees
    // the new one.
    return g_services->templates;
}

}
