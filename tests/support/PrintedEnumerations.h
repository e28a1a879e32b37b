#pragma once

#include "engine/Enumeration.h"

#include <gtest/gtest.h>

// A failed comparison names enumerators instead of showing their bytes. The build includes this in all test files.
template <class E>
    requires requires(engine::TypeTag<E> type) { DescribeEnumeration(type); }
class testing::internal::UniversalPrinter<E>
{
public:
    static void Print(E value, std::ostream* stream) { *stream << engine::EnumerationText(value); }
};
