#pragma once

#include "resources/lookups/IUtilFunction.h"

#include <memory>

namespace CorvexSDK {

class IGameDesignHandler;

}

namespace Tarnwick {

class IConstantsHandler;
class IJsonDataHandler;
class ISpriteHandler;
class ITemplateHandler;
class ITextHandler;
class IUIAssetHandler;

// The services that the facade unites, as the start of the program fills them in.
struct ResourceHandlerSource
{
    std::shared_ptr<CorvexSDK::IGameDesignHandler> gameDesign;
    std::shared_ptr<IJsonDataHandler> json;
    std::shared_ptr<ITextHandler> text;
    std::shared_ptr<IUIAssetHandler> UIAsset;
    std::shared_ptr<IConstantsHandler> constants;
    std::shared_ptr<ISpriteHandler> sprite;
    std::shared_ptr<ITemplateHandler> templates;
};

// The one way to everything authored: design rows, timelines, tuning assets, sprites, screens, templates and texts.
class ResourceHandler final : public IUtilFunction
{
public:
    // Null until the first one is assembled.
    static ResourceHandler* Instance();
    // The new one takes the place of the present instance.
    static std::shared_ptr<ResourceHandler> Assembly(ResourceHandlerSource source);

    ITemplateHandler& Template() const { return *m_source.templates; }
    IConstantsHandler& Constants() const { return *m_source.constants; }
    IUIAssetHandler& UI() const { return *m_source.UIAsset; }
    ISpriteHandler& Sprite() const { return *m_source.sprite; }
    ITextHandler& Text() const { return *m_source.text; }
    CorvexSDK::IGameDesignHandler& GameDesign() const { return *m_source.gameDesign; }
    IJsonDataHandler& Json() const { return *m_source.json; }
    const IUtilFunction& UtilFunction() const { return *this; }

private:
    explicit ResourceHandler(ResourceHandlerSource source) : m_source(std::move(source)) {}

    ResourceHandlerSource m_source;
};

}
