/*
 * Declares the single call that registers the components of mail.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterMailViews();

}
