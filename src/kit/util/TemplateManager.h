#pragma once

#include <memory>
#include <string_view>

namespace engine {

class Template;

}

namespace CorvexSDK {

class TemplateManager
{
public:
    // Null, with a line in the log, when it is missing.
    std::shared_ptr<const engine::Template> FindTemplate(std::string_view assetName) const;
};

}
