#pragma once

#include <memory>
#include <string_view>

namespace engine {

class Template;

}

namespace Tarnwick {

// The object templates that rows and code name.
class ITemplateHandler
{
public:
    virtual ~ITemplateHandler() = default;

    // Null, with a line in the log, when it is missing.
    virtual std::shared_ptr<const engine::Template> FindTemplate(std::string_view assetName) = 0;
};

}
