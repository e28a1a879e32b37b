#pragma once

namespace CorvexSDK::Legacy {

// Reserved for helpers of transforms; it has none.
class TransformUtility
{
};

}
