#pragma once

#include "gamedesign/manager/IGameDesignHandler.h"

namespace CorvexSDK {

// The game's design tables. A name that ends with "/" is a folder of files, whose names "CSV/CsvList" gives.
class GDDMLoadInfoRegister final : public IGDDMLoadInfoRegister
{
public:
    void Register(IGameDesignHandler& handler) override;
};

}
