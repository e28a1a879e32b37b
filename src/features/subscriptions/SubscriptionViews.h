#pragma once

namespace Tarnwick::UI {

// Lets templates name the views and widgets of the subscriptions.
void RegisterSubscriptionViews();

}
