/*
 * Builds the facade and keeps it in a global shared pointer, from which Instance hands out a plain
 * pointer.
 */
#include "resources/ResourceHandler.h"

#include "engine/Global.h"
#include "gamedesign/manager/IGameDesignHandler.h"

#include <utility>

namespace Tarnwick {

namespace {

engine::Global<std::shared_ptr<ResourceHandler>> instance;

}

ResourceHandler* ResourceHandler::Instance()
{
    return instance->get();
}

std::shared_ptr<ResourceHandler> ResourceHandler::Assembly(ResourceHandlerSource source)
{
    *instance = std::shared_ptr<ResourceHandler>(new ResourceHandler(std::move(source)));
    // Not an owning pointer: the facade's m_source keeps the handler alive.
    CorvexSDK::IGameDesignHandler::Current() = (*instance)->m_source.gameDesign.get();
    return *instance;
}

}
