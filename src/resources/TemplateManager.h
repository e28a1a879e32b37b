/*
 * Declares the template service that implements ITemplateHandler with the asset loader.
 */
#pragma once

#include "resources/ITemplateHandler.h"

namespace Tarnwick {

class TemplateManager final : public ITemplateHandler
{
public:
    std::shared_ptr<const engine::Template> FindTemplate(std::string_view assetName) override;
};

}
