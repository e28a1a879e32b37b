#pragma once

#include "net/packets/EPacketID.h"

#include <span>
#include <string_view>
#include <vector>

// What a press asks of the server, and the buttons that lead there from the home screen: the last one asks.
struct PressedOrder
{
    Ostrafell::Wirestead::NetworkCommon::EPacketID request{};
    std::vector<std::string_view> way;
};

struct OrderTopic
{
    std::string_view name;
    std::vector<PressedOrder> orders;
};

// Every feature's, for a player who has all that a TouredGame's has.
std::span<const OrderTopic> OrderTopics();
